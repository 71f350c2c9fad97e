/*
 * Draws a button of the wizard whose look follows its flags. Later styles win, so a submit button
 * keeps the primary background even when it is also selected. The selection is exposed through
 * `aria-selected` too, by which screen readers and tests can tell it. `disabled` blocks presses
 * and has no style of its own here. The handler is called without the press event.
 */
import {StyleSheet, TouchableOpacity} from 'react-native';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface VexaQAModeButtonProps {
  onBtnPress: () => void;
  title: string;
  selected?: boolean;
  disabled?: boolean;
  /** Leads to the next step. */
  isSubmit?: boolean;
}

/** A choice of the wizard, or its way on. */
export const VexaQAModeButton = ({
  onBtnPress,
  title,
  selected = false,
  disabled = false,
  isSubmit = false,
}: VexaQAModeButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    aria-selected={selected}
    disabled={disabled}
    onPress={() => onBtnPress()}
    style={[styles.button, selected && styles.selected, isSubmit && styles.submit]}
  >
    <Text
      isNotTranslated
      style={isSubmit ? typography.body_small.WhiteSemiBold : typography.body_small.DarkSemiBold}
    >
      {title}
    </Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: colors.athens_grey,
  },
  selected: {backgroundColor: colors.correct},
  submit: {marginVertical: 16, backgroundColor: colors.primary},
});
