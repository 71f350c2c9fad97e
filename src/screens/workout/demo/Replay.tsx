import {StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {typography} from '@/theme/typography';

export const Replay = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity accessibilityRole="button" hitSlop={12} onPress={onPress} style={styles.button}>
    <SvgView svg={<icons.IconRestartBlue />} />
    <Text style={typography.body_medium.BlueShade1SemiBold}>replay</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', gap: 8},
});
