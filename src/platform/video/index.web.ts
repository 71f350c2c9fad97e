export {SimulatedVideo as Video} from './SimulatedVideo';
export type {VideoHandle, VideoProps} from './types';
