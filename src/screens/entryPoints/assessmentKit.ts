export {Camera, type CameraRef} from '@/assessment/kit/Camera';
export {ComposedSvg} from '@/components/common/ComposedSvg';
export {VexaActionButton} from '@/components/common/VexaActionButton';
