import {observer} from 'mobx-react-lite';
import {useControlName} from '@/components/common/useControlName';
import {FormTextField, type FormTextFieldProps} from './FormTextField';
import type {TextFieldModel} from './TextFieldModel';

/** A field model that knows whether its text may be read. */
export interface HiddenTextFieldModel extends TextFieldModel {
  showPassword: boolean;
  passwordVisibilityIcon: string;
  toggleShowPassword: () => void;
}

interface PasswordTextFieldProps extends FormTextFieldProps {
  field: HiddenTextFieldModel;
}

export const PasswordTextField = observer(function PasswordTextField({
  field,
  ...fieldProps
}: PasswordTextFieldProps) {
  const toggleName = useControlName(field.showPassword ? 'hidePassword' : 'showPassword');
  return (
    <FormTextField
      alwaysShowError
      field={field}
      onTrailingPress={field.toggleShowPassword}
      secureTextEntry={!field.showPassword}
      trailing={field.passwordVisibilityIcon}
      trailingLabel={toggleName}
      {...fieldProps}
    />
  );
});
