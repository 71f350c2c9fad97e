export {FormError} from './FormError';
export {FormLabel} from './FormLabel';
export {LabeledSegmentToggle} from './LabeledSegmentToggle';
export {LinkText as Text} from './LinkText';
export {Loader} from './Loader';
export {OverlayModal} from './OverlayModal';
export {Pressable} from './Pressable';
export {ProgressBarAtom} from './ProgressBarAtom';
export {SvgView} from './SvgView';
