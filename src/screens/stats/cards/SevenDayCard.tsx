import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {BAR_BOTTOM_MARGIN} from '@/constants/statsConstants';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import type {AverageChartState} from '@/stores/stats/averageCharts';
import {useStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {addDays, type DayId, parseDate} from '@/utils/dateUtils';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';
import {AverageLine} from './AverageLine';
import {BarItem} from './BarItem';
import {StatsCard} from './StatsCard';
import {StatsCardHeader} from './StatsCardHeader';
import {WeekNameItem} from './WeekNameItem';

interface SevenDayCardProps {
  title: TextKey;
  subtitle: TextKey;
  /** Two lines in place of a chart without data. */
  emptyTexts: readonly [TextKey, TextKey];
  chart: AverageChartState;
  lastSevenDaysStats: readonly DailyRecord[];
  selectedDayId: DayId;
  isToday: boolean;
  toggleInfoPopup: () => void;
}

/** A bar for the chosen day and for each of the six before it, and their average. */
export function SevenDayCard({
  title,
  subtitle,
  emptyTexts,
  chart: {formattedStats, formattedAverageTime, averageLineHeight, hasData},
  lastSevenDaysStats,
  selectedDayId,
  isToday,
  toggleInfoPopup,
}: SevenDayCardProps) {
  const {t} = useTranslation();
  const {language} = useStore();
  const hours = formattedStats.map(({formattedUpTime}, index) => {
    const day = addDays(selectedDayId, index + 1 - formattedStats.length);
    return `${parseDate(day, 'EEEE', language)}: ${formattedUpTime || 0} h`;
  });
  const [emptyTitle, emptyText] = emptyTexts;
  return (
    <StatsCard>
      <StatsCardHeader onPress={toggleInfoPopup} title={title} />
      <Text style={typography.body_small.DarkGreyMedium}>{subtitle}</Text>
      {hasData ? (
        <View
          accessibilityLabel={[
            `${t('daily_average_line_subtitle')}: ${formattedAverageTime}`,
            ...hours,
          ].join('. ')}
          accessibilityRole="image"
          accessible
          style={styles.chart}
        >
          <AverageLine
            averageLineHeight={averageLineHeight}
            formattedAverageTime={formattedAverageTime}
            lastSevenDaysStats={lastSevenDaysStats}
          />
          <View style={styles.days}>
            {formattedStats.map((bar, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a day is its place
              <BarItem bar={bar} index={index} key={index} />
            ))}
          </View>
          <View style={styles.rule} />
          <View style={styles.days}>
            {formattedStats.map((bar, index) => (
              <WeekNameItem
                bar={bar}
                bars={formattedStats}
                index={index}
                isToday={isToday}
                // biome-ignore lint/suspicious/noArrayIndexKey: a day is its place
                key={index}
              />
            ))}
          </View>
        </View>
      ) : (
        <View style={styles.empty}>
          <Text style={typography.body_large.DarkSemiBold}>{emptyTitle}</Text>
          <Text style={styles.emptyText}>{emptyText}</Text>
        </View>
      )}
    </StatsCard>
  );
}

const CHART_HEIGHT = Math.max(116, calcHeight(116));

const styles = StyleSheet.create({
  chart: {height: CHART_HEIGHT, justifyContent: 'flex-end', marginTop: 12},
  // At the right, so that the line's texts have room beside the bars.
  days: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    alignSelf: 'flex-end',
    justifyContent: 'space-between',
    width: calcWidth(197),
    paddingHorizontal: calcWidth(11),
  },
  rule: {
    alignSelf: 'flex-end',
    width: calcWidth(197),
    height: 1,
    // The bars stand where the average line is at 0.
    marginBottom: calcHeight(BAR_BOTTOM_MARGIN) - 1,
    backgroundColor: colors.grey,
  },
  empty: {height: CHART_HEIGHT, alignItems: 'center', justifyContent: 'center', gap: 4},
  emptyText: {...typography.body_medium.DarkGreyMedium, textAlign: 'center'},
});
