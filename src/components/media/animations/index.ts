export {AnimationFlow} from './AnimationFlow';
export {AnimationSequence} from './AnimationSequence';
export {AnimationSequenceLoop} from './AnimationSequenceLoop';
export {AnimationSingle} from './AnimationSingle';
