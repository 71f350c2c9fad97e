export {MSKHomeWrapper} from './MSKHomeWrapper';
export {QAModeContainer} from './QAModeContainer';
