import {StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

export function StatsHeader() {
  const {top} = useSafeAreaInsets();
  return (
    <ShadowBox style={[styles.bar, {minHeight: calcHeight(64) + top, paddingTop: top}]}>
      <Text accessibilityRole="header" style={typography.subtitle.DarkSemiBold}>
        stats_title
      </Text>
    </ShadowBox>
  );
}

const styles = StyleSheet.create({
  bar: {alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white},
});
