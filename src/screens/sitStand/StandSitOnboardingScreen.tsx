import {useNavigation} from '@react-navigation/native';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

/** Introduces the stand-up reminders and opens their tab. */
export const StandSitOnboardingScreen = withStores(function StandSitOnboardingScreen() {
  const navigation = useNavigation();
  const {top, bottom} = useSafeAreaInsets();

  const close = () => {
    void Analytics.sendEvent(AnalyticEvents.kindra_welcome_dismissed);
    navigation.goBack();
  };

  const openTab = () =>
    navigation.reset({
      index: 0,
      routes: [{name: 'MainStack', state: {routes: [{name: 'SitStand'}]}}],
    });

  return (
    <View style={[styles.screen, {paddingTop: top + 12, paddingBottom: bottom + 24}]}>
      <IconButton mode={IconButtonModes.close} onPress={close} style={styles.close} />
      <ScrollView contentContainerStyle={styles.page}>
        <Text accessibilityRole="header" isNotTranslated style={typography.title.DarkSemiBold}>
          Welcome to Orvello Kindra!
        </Text>
        <Text isNotTranslated style={typography.body_large.DarkGreyRegular}>
          Our new Kindra feature reminds you it’s time to move when you’ve been inactive for a
          while.
        </Text>
        <View style={styles.hero}>
          <icons.OnboardingStandSitHero
            height="100%"
            style={StyleSheet.absoluteFill}
            width="100%"
          />
        </View>
      </ScrollView>
      <Button
        analyticsProps={{type: AnalyticEvents.kindra_get_started_tapped}}
        customButtonColor={colors.stats.chart_positive}
        customTextColor={colors.white}
        isNotTranslated
        onPress={openTab}
      >
        Get Started
      </Button>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, paddingHorizontal: 24, backgroundColor: colors.white},
  close: {alignSelf: 'flex-end'},
  page: {flexGrow: 1, gap: 12, paddingVertical: 16},
  hero: {flex: 1, minHeight: calcHeight(160)},
});
