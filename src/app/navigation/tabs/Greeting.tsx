import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {Sensor} from '@/components/sensorStatus';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import type {RootStackParams} from '@/services/navigation/routes';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {useStore} from '@/stores/useStore';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {isAutomationBuild} from '@/utils/testId';

interface GreetingProps {
  /** A catalogue key with a place for the name. */
  title?: TextKey;
  compactFooter?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Above the first tab: who is signed in, the way to the settings, and how the sensor is doing. */
export const Greeting = observer(function Greeting({
  title = 'welcome',
  compactFooter = false,
  style,
}: GreetingProps) {
  const navigation = useNavigation<NavigationProp<RootStackParams>>();
  const insets = useSafeAreaInsets();
  const {t} = useTranslation();
  const {currentUser, isZNTSensorless} = useStore().userStore;
  const greeted = {name: currentUser?.firstName || 'User'};

  const handleProfilePress = () => {
    void Analytics.sendEvent(AnalyticEvents.settings_tapped);
    navigation.navigate('SettingsStack');
  };
  const onOverviewPress = () => navigation.navigate('Overview');

  return (
    <View
      style={[
        styles.header,
        {paddingTop: Math.max(insets.top, 16) + 20, paddingBottom: compactFooter ? 0 : 12},
        style,
      ]}
    >
      <TouchableOpacity
        accessibilityLabel={`${t(title, greeted)}, ${t('settings_title')}`}
        accessibilityRole="button"
        // Test automation looks for the picture and the name by themselves.
        accessible={!isAutomationBuild()}
        onPress={handleProfilePress}
        style={styles.profile}
      >
        <SvgView svg={<SVG.IconWelcomeAvatar />} testID={automationIDs.profileImg} />
        <Text
          isPII
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          numberOfLines={2}
          options={greeted}
          style={[typography.body_large.TitleSemiBold, styles.name]}
          testID={automationIDs.greetingsMessage}
        >
          {title}
        </Text>
      </TouchableOpacity>
      {FirebaseRCService.getFeatureFlags().BREVIK_DEMO_OVERVIEW === true && (
        <TouchableOpacity
          accessibilityLabel={t('weekly_overview')}
          accessibilityRole="button"
          hitSlop={8}
          onPress={onOverviewPress}
        >
          <icons.IconOverview height={24} width={24} />
        </TouchableOpacity>
      )}
      {!isZNTSensorless && <Sensor />}
    </View>
  );
});

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 24,
  },
  // High enough for a thumb, without making the header higher.
  profile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    flexShrink: 1,
    minHeight: 44,
    marginVertical: -10,
  },
  name: {flexShrink: 1},
});
