export {MSKHomeWrapper} from '@/screens/home/MSKHomeWrapper';
export {DevTools} from './DevTools';
export {QAModeContainer} from './QAModeContainer';
