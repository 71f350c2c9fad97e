import {StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

export const Replay = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity accessibilityRole="button" hitSlop={12} onPress={onPress} style={styles.button}>
    <SvgView svg={<icons.IconRestartBlue />} />
    <Text style={typography.body_medium.BlueShade1SemiBold}>replay</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    // With the instructions open it lies over the figure.
    backgroundColor: colors.white,
  },
});
