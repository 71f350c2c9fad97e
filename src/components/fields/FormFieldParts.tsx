import {observer} from 'mobx-react-lite';
import {type StyleProp, StyleSheet, type TextInputProps, type ViewStyle} from 'react-native';
import {exists, t} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {FieldError} from './FieldError';
import {FieldLabel} from './FieldLabel';
import type {FieldModel} from './FieldModel';
import {type IAccessibility, type OmitTextFieldProps, TextField} from './TextField';
import {TextFieldModel} from './TextFieldModel';

export interface FormFieldPartsProps extends OmitTextFieldProps {
  field: FieldModel;
  accessibilityLabel?: IAccessibility;
  onSubmitEditing?: TextInputProps['onSubmitEditing'];
  /** Laid over the input's box while it has the focus, and while it shows an error. */
  focusedStyle?: StyleProp<ViewStyle>;
  errorStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  onTap?: () => void;
  /** Shows label and error as they are. */
  isNotTranslated?: boolean;
  hideError?: boolean;
  hideLabel?: boolean;
  /** Shows the error also while the user types, in grey. */
  alwaysShowError?: boolean;
}

/** Label, input and error line of a form field. */
export const FormFieldParts = observer(function FormFieldParts({
  field,
  accessibilityLabel,
  onSubmitEditing,
  focusedStyle,
  errorStyle,
  containerStyle,
  disabled = false,
  onTap,
  isNotTranslated = false,
  hideError = false,
  hideLabel = false,
  alwaysShowError = false,
  options,
  ...inputProps
}: FormFieldPartsProps) {
  useTranslation();
  const {isFocused, value, placeholder} = field;
  const label = field.label && !isNotTranslated ? t(field.label, options) : field.label;
  const error = shownError(field, alwaysShowError);
  const errorText = error && !isNotTranslated && exists(error) ? t(error, options) : error;

  return (
    <>
      {!hideLabel && FieldLabel(label, isFocused, field.error)}
      <TextField
        accessibilityLabel={accessibilityLabel?.input}
        aria-label={label ?? undefined}
        {...typeProps(field)}
        containerStyle={[
          isFocused && focusedStyle,
          errorText && [styles.faulty, errorStyle],
          containerStyle,
        ]}
        editable={!disabled}
        isFocused={isFocused}
        onBlur={field.clearFocus}
        onChangeText={text => field.setValue(field.readEdit(text))}
        onFocus={disabled ? undefined : field.setFocus}
        onPress={onTap}
        // A disabled field with a tap opens a list. The return key does the same.
        {...(disabled && onTap
          ? {
              accessibilityRole: 'combobox',
              'aria-expanded': false,
              blurOnSubmit: false,
              onSubmitEditing: onTap,
            }
          : {onSubmitEditing})}
        onTrailingPress={onTap}
        options={options}
        placeholder={placeholder ?? undefined}
        returnKeyType={onSubmitEditing ? 'next' : 'done'}
        style={isFocused && typography.body_medium.DarkMedium}
        value={value ?? ''}
        {...inputProps}
      />
      {!hideError && FieldError(errorText, accessibilityLabel, alwaysShowError && isFocused)}
    </>
  );
});

/** No error shows while the user is typing, or before they have edited the field. */
function shownError({error, dirty, isFocused}: FieldModel, alwaysShowError: boolean) {
  return dirty && (alwaysShowError || !isFocused) ? error : null;
}

function typeProps(field: FieldModel) {
  if (!(field instanceof TextFieldModel)) {
    return {};
  }
  const {leading, leadingColor, trailing, trailingColor, keyboardType, autoCapitalize} = field;
  return {leading, leadingColor, trailing, trailingColor, keyboardType, autoCapitalize};
}

const styles = StyleSheet.create({
  faulty: {
    borderWidth: 1,
    borderColor: colors.red_form,
    paddingHorizontal: 14,
    backgroundColor: colors.red_form_background,
  },
});
