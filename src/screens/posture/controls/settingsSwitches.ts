export {VexaSwitch} from './VexaSwitch';
export {VibrationSwitch} from './VibrationSwitch';
