export {CalibrationIncompleteDialog} from '@/components/dialogs/CalibrationIncompleteDialog';
export {Dialog} from '@/components/dialogs/Dialog';
export {CloseMethod} from '@/components/dialogs/list/CloseMethod';
export {List} from '@/components/dialogs/list/List';
export {ModalPopup} from '@/components/dialogs/ModalPopup';
export {Modal} from '@/components/dialogs/modal/Modal';
export {SomethingWrongDialog} from '@/components/dialogs/SomethingWrongDialog';
