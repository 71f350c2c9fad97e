/*
 * Shows a caption and a text field in one row. The parent holds the text: `value` comes down, and
 * each edit goes up through `onInputChange`. The caption doubles as the accessibility label of the
 * field, so changing it also changes how tests find the field.
 */
import {StyleSheet, TextInput, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface VexaModeTextInputProps {
  description: string;
  value: string;
  onInputChange: (value: string) => void;
}

export const VexaModeTextInput = ({description, value, onInputChange}: VexaModeTextInputProps) => (
  <View style={styles.row}>
    <Text isNotTranslated>{description}</Text>
    <TextInput
      aria-label={description}
      onChangeText={onInputChange}
      style={styles.input}
      value={value}
    />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  input: {
    ...typography.body_medium.DarkRegular,
    flex: 1,
    height: 40,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 8,
  },
});
