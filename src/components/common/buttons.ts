export {TextType} from '@/components/molecules/TappableText';
export {ActionButton} from './ActionButton';
export {ButtonTypes} from './actionButtonLooks';
export {IconButton} from './IconButton';
export {IconButtonModes} from './iconButtonModes';
export {LinkButton} from './LinkButton';
export {TextButton} from './TextButton';
