export {FieldError} from './FieldError';
export {FieldLabel} from './FieldLabel';
export {FieldModel} from './FieldModel';
export {FieldTypes} from './FieldTypes';
export {TextFieldModel} from './TextFieldModel';
