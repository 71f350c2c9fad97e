export {SimulatedAnimation as Animation} from './SimulatedAnimation';
export type {AnimationFile, AnimationHandle, AnimationMarker, AnimationProps} from './types';
