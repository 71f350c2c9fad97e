export {DevTools} from './DevTools';
export {MSKHomeWrapper} from './MSKHomeWrapper';
export {QAModeContainer} from './QAModeContainer';
