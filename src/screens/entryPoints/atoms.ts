export {FormError} from '@/components/atoms/FormError';
export {FormLabel} from '@/components/atoms/FormLabel';
export {LabeledSegmentToggle} from '@/components/atoms/LabeledSegmentToggle';
export {LinkText as Text} from '@/components/atoms/LinkText';
export {Loader} from '@/components/atoms/Loader';
export {OverlayModal} from '@/components/atoms/OverlayModal';
export {Pressable} from '@/components/atoms/Pressable';
export {ProgressBarAtom} from '@/components/atoms/ProgressBarAtom';
export {SvgView} from '@/components/atoms/SvgView';
