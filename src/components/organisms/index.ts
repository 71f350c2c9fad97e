export {TitledModal as Modal} from '../dialogs/TitledModal';
export {ProgressBar} from './ProgressBar';
