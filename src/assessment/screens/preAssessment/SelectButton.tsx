/*
 * Draws a pressable answer with a drawing beside its text. The caller passes the drawing as a
 * component, which is rendered here without props. The press handler is called without the press
 * event. Because of `flex: 1`, buttons placed side by side in a row share its width, and a long
 * text shrinks instead of pushing the drawing out.
 */
import {Pressable, StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface SelectButtonProps {
  buttonIcon: Drawing;
  buttonText: string;
  onPress: () => void;
}

/** One of the answers to a question. */
export const SelectButton = ({buttonIcon: Icon, buttonText, onPress}: SelectButtonProps) => (
  <Pressable accessibilityRole="button" onPress={() => onPress()} style={styles.button}>
    <SvgView svg={<Icon />} />
    <Text isNotTranslated style={styles.text}>
      {buttonText}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 56,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  text: {...typography.body_large.DarkSemiBold, flexShrink: 1},
});
