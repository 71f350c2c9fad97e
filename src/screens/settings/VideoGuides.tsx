import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {withStores} from '@/components/hocs/withStores';
import {SVG} from '@/components/icons/SVG';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

export const VideoGuides = withStores(function VideoGuides() {
  return (
    <View style={styles.screen}>
      <SvgView svg={<SVG.IconComingSoonCat />} testID={automationIDs.settingsComingSoonIcon} />
      <Text style={styles.text} testID={automationIDs.settingsComingSoonText}>
        coming_soon
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    paddingTop: SCREEN_HEIGHT / 5,
    backgroundColor: colors.white,
  },
  text: {...typography.title.DarkSemiBold, marginTop: 24},
});
