import {StyleSheet, View} from 'react-native';
import {FormFieldParts} from './FormFieldParts';
import type {FormTextFieldProps} from './FormTextField';

// Public; the app itself doesn't use it.
/** A form field for dialogs, as wide as the dialog. */
export const FormTextFieldModal = ({style, ...parts}: FormTextFieldProps) => (
  <View style={[styles.field, style]}>
    <FormFieldParts {...parts} />
  </View>
);

const styles = StyleSheet.create({field: {width: '100%'}});
