import {
  type StyleProp,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';
import {FormFieldParts, type FormFieldPartsProps} from './FormFieldParts';

export interface FormTextFieldProps extends FormFieldPartsProps {
  /** Replaces the style of the whole, which fills the free space. */
  style?: StyleProp<ViewStyle>;
}

/** A field of a form, bound to its model. */
export function FormTextField({style = styles.field, ...parts}: FormTextFieldProps) {
  return (
    <TouchableWithoutFeedback accessible={false} focusable={false} onPress={parts.onTap}>
      <View style={style}>
        <FormFieldParts {...parts} />
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({field: {flex: 1}});
