// Public names, gathered in one place. The app itself imports from the file that owns the thing.
export {FormError} from './atoms/FormError';
export {FormLabel} from './atoms/FormLabel';
export {LabeledSegmentToggle} from './atoms/LabeledSegmentToggle';
export {LinkText as Text} from './atoms/LinkText';
export {Loader} from './atoms/Loader';
export {OverlayModal} from './atoms/OverlayModal';
export {Pressable} from './atoms/Pressable';
export {ProgressBarAtom} from './atoms/ProgressBarAtom';
export {SvgView} from './atoms/SvgView';
export {TitledModal as Modal} from './dialogs/TitledModal';
export {FormTextField} from './fields/FormTextField';
export {FormTextFieldModal} from './fields/FormTextFieldModal';
export {PasswordTextField} from './fields/PasswordTextField';
export {SearchTextField} from './fields/SearchTextField';
export {
  type IAccessibility,
  type OmitTextFieldProps,
  TextField,
} from './fields/TextField';
export {BlockingLoader} from './molecules/BlockingLoader';
export {Button} from './molecules/Button';
export {HeaderLeft} from './molecules/HeaderLeft';
export {HeaderRight} from './molecules/HeaderRight';
export {HeaderTitle} from './molecules/HeaderTitle';
export {ProgressBarMolecule} from './molecules/ProgressBarMolecule';
export {TappableText as TextButton} from './molecules/TappableText';
export {ProgressBar} from './organisms/ProgressBar';
