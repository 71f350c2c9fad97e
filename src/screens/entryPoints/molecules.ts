export {FormTextField} from '@/components/fields/FormTextField';
export {FormTextFieldModal} from '@/components/fields/FormTextFieldModal';
export {PasswordTextField} from '@/components/fields/PasswordTextField';
export {SearchTextField} from '@/components/fields/SearchTextField';
export {
  type IAccessibility,
  type OmitTextFieldProps,
  TextField,
} from '@/components/fields/TextField';
export {BlockingLoader} from '@/components/molecules/BlockingLoader';
export {Button} from '@/components/molecules/Button';
export {HeaderLeft} from '@/components/molecules/HeaderLeft';
export {HeaderRight} from '@/components/molecules/HeaderRight';
export {HeaderTitle} from '@/components/molecules/HeaderTitle';
export {ProgressBarMolecule} from '@/components/molecules/ProgressBarMolecule';
export {TappableText as TextButton} from '@/components/molecules/TappableText';
