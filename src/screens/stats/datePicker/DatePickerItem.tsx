import {memo} from 'react';
import {StyleSheet, TouchableWithoutFeedback, View} from 'react-native';
import {CircleProgressIndicator} from '@/components/common/progressIndicators';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {findAutomationID} from '@/constants/findAutomationID';
import {useToday} from '@/hooks/useToday';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {type DayId, parseDate} from '@/utils/dateUtils';
import {type AppLanguage, getFormat} from '@/utils/languages';
import {testId} from '@/utils/testId';

interface DatePickerItemProps {
  dayId: DayId;
  uptimeInMin: number;
  /** Minutes. */
  dailyGoal: number;
  onPress?: (dayId: DayId) => void;
  disabled: boolean;
  isFocused: boolean;
  lang: AppLanguage;
}

/** The strip leaves room for an arrow on each side. */
export const DAY_WIDTH = (SCREEN_WIDTH - 60) / 7;

/** One day of the strip: how far its goal was reached. */
export const DatePickerItem = memo(function DatePickerItem({
  dayId,
  uptimeInMin,
  dailyGoal,
  onPress,
  disabled,
  isFocused,
  lang,
}: DatePickerItemProps) {
  const {t} = useTranslation();
  const today = useToday();
  const isToday = dayId === today;
  const isFuture = dayId > today;
  const name = parseDate(dayId, 'iii', lang);

  const handlePress = () => {
    void Analytics.sendEvent(AnalyticEvents.stats_day_circle_tapped, {
      [AnalyticProperties.state]: getFill(uptimeInMin, dailyGoal),
    });
    onPress?.(dayId);
  };

  const date = parseDate(dayId, `EEEE, ${getFormat(lang)}`, lang);
  const progress = t('minutes_of_goal', {value: uptimeInMin, goal: dailyGoal});
  return (
    <TouchableWithoutFeedback
      accessibilityLabel={isFuture ? date : `${date}: ${progress}`}
      accessibilityRole={onPress ? 'button' : undefined}
      accessibilityState={{disabled, selected: isFocused}}
      {...testId(findAutomationID(`miniStats${name}`))}
      disabled={disabled || !onPress}
      onPress={handlePress}
    >
      <View style={styles.day}>
        <View style={styles.ring}>
          {isFuture ? (
            <View style={styles.dot} />
          ) : (
            <CircleProgressIndicator
              backgroundColor={colors.athens_grey}
              counterSize={RING_SIZE}
              currentValue={uptimeInMin}
              fillColor={colors.primary}
              targetValue={dailyGoal}
            >
              <icons.IconUptime
                color={uptimeInMin > 0 ? colors.primary : colors.grey}
                height={10}
                width={8}
              />
            </CircleProgressIndicator>
          )}
        </View>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
          style={[
            isFocused ? typography.body_small.DarkSemiBold : typography.body_small.DarkMedium,
            isToday && {color: colors.primary},
          ]}
        >
          {name}
        </Text>
        <View
          style={[
            styles.underline,
            isFocused && {backgroundColor: isToday ? colors.todayBorderColor : colors.iconColor},
          ]}
        />
      </View>
    </TouchableWithoutFeedback>
  );
});

const getFill = (minutes: number, goal: number): 'full' | 'partial' | 'empty' => {
  if (minutes >= goal) {
    return 'full';
  }
  return minutes > 0 ? 'partial' : 'empty';
};

const RING_SIZE = 28;

const styles = StyleSheet.create({
  day: {width: DAY_WIDTH, alignItems: 'center', gap: 4, paddingTop: 4},
  ring: {height: RING_SIZE, alignItems: 'center', justifyContent: 'center'},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: colors.grey},
  underline: {width: 24, height: 3, borderRadius: 1.5},
});
