export {BarProgressIndicator} from './BarProgressIndicator';
export {CircleProgressIndicator} from './CircleProgressIndicator';
export {DotsProgressIndicator} from './DotsProgressIndicator';
export {ProgressIndicator} from './ProgressIndicator';
export {ProgressText} from './ProgressText';
export {ProgressTextFontSize} from './progressTextFontSize';
export {VibrationText} from './VibrationText';
