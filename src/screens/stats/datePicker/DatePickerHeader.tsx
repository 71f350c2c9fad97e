import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useToday} from '@/hooks/useToday';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {useStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {type DayId, parseDate} from '@/utils/dateUtils';
import {getFormat} from '@/utils/languages';
import {testId} from '@/utils/testId';

interface DatePickerHeaderProps {
  date: DayId;
  isStatsScreen: boolean;
}

/** Names the day that the strip is about, and leads to its statistics. */
export const DatePickerHeader = observer(function DatePickerHeader({
  date,
  isStatsScreen,
}: DatePickerHeaderProps) {
  const {t} = useTranslation();
  const today = useToday();
  const {language} = useStore();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const isLinkShown =
    !isStatsScreen && FirebaseRCService.getFeature('posture_sa_is_stats_enabled').value === true;

  const openStats = () => {
    try {
      if (navigation.getState().routeNames.includes('StatsStack')) {
        navigation.navigate('StatsStack', {screen: 'Stats'});
      } else {
        navigation.navigate('Stats');
      }
    } catch (error) {
      console.warn('Navigation error in DatePickerHeader:', error);
    }
    void Analytics.sendEvent(AnalyticEvents.mini_stats_view_all_tapped, {
      [AnalyticProperties.screenName]: AnalyticScreens.PostureHome,
    });
  };

  const dayName = date === today ? t('today') : parseDate(date, 'EEEE', language);
  return (
    <View style={styles.header}>
      <Text isNotTranslated style={styles.date}>
        {`${dayName}, ${parseDate(date, getFormat(language), language)}`}
      </Text>
      {isLinkShown && (
        <TouchableOpacity
          {...testId(automationIDs.statsViewAll)}
          accessibilityRole="link"
          hitSlop={12}
          onPress={openStats}
          style={styles.link}
        >
          <Text style={styles.linkText}>view_all</Text>
          <icons.IconChevronRight color={colors.iconColor} />
        </TouchableOpacity>
      )}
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
  date: {...typography.body_medium.DarkSemiBold, flexShrink: 1},
  linkText: {...typography.body_small.DarkSemiBold, color: colors.iconColor},
  link: {flexDirection: 'row', alignItems: 'center', gap: 4},
});
