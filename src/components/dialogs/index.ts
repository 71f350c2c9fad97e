export {CalibrationIncompleteDialog} from './CalibrationIncompleteDialog';
export {Dialog} from './Dialog';
export {CloseMethod} from './list/CloseMethod';
export {List} from './list/List';
export {ModalPopup} from './ModalPopup';
export {Modal} from './modal/Modal';
export {SomethingWrongDialog} from './SomethingWrongDialog';
