import {Keyboard, StyleSheet, TouchableWithoutFeedback, View, type ViewProps} from 'react-native';

/** A tap beside the fields puts the keyboard away. */
export function DismissKeyboard({children, style, ...props}: ViewProps) {
  return (
    <TouchableWithoutFeedback accessible={false} onPress={Keyboard.dismiss}>
      <View style={[styles.screen, style]} {...props}>
        {children}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
