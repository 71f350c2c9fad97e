export {TitledModal as Modal} from '@/components/dialogs/TitledModal';
export {ProgressBar} from '@/components/organisms/ProgressBar';
