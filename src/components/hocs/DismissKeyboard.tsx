import {
  Keyboard,
  StyleSheet,
  TouchableWithoutFeedback,
  type TouchableWithoutFeedbackProps,
  View,
} from 'react-native';

// Public; the app itself doesn't use it.
/** A tap beside the fields puts the keyboard away. */
export function DismissKeyboard({children, style, ...props}: TouchableWithoutFeedbackProps) {
  return (
    <TouchableWithoutFeedback accessible={false} onPress={Keyboard.dismiss} {...props}>
      <View style={[styles.screen, style]}>{children}</View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
