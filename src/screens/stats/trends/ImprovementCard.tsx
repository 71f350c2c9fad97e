import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {TextKey, TranslationOptions} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {type ChartPoint, getDayLabel} from '@/stores/stats/chartPoints';
import type {ChartBaseline, ChartStats} from '@/stores/stats/StatsStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {type DayId, getStartOfDay} from '@/utils/dateUtils';
import type {AppLanguage} from '@/utils/languages';
import {StatsCard} from '../cards/StatsCard';
import {StatsCardHeader} from '../cards/StatsCardHeader';
import {ChartLegend} from './ChartLegend';
import {BOX_HEIGHT, BOX_WIDTH, TICK_WIDTH} from './chartArea';
import {HealthyLine} from './HealthyLine';
import {SadSensorPlaceholder} from './SadSensorPlaceholder';
import {SafeChart} from './SafeChart';
import {SingleChartDot} from './SingleChartDot';
import {TickMap} from './TickMap';

interface ImprovementCardProps {
  title: TextKey;
  legendTitleKey?: TextKey;
  points: readonly ChartPoint[];
  chartStats: ChartStats;
  improvementCardInfo: ChartBaseline;
  lang: AppLanguage;
  toggleInfoPopup: () => void;
  /** What the chart means, in words. */
  children: ReactNode;
}

/** The user's latest days beside where they began. */
export function ImprovementCard({
  title,
  legendTitleKey,
  points,
  chartStats,
  improvementCardInfo,
  lang,
  toggleInfoPopup,
  children,
}: ImprovementCardProps) {
  const {t} = useTranslation();
  const {stats, lastTrainingDayId, firstTrainingBeforeSixMonths} = chartStats;
  const header = <StatsCardHeader onPress={toggleInfoPopup} title={title} />;
  const [firstRow] = stats;
  if (!firstRow) {
    return (
      <StatsCard>
        {header}
        <SadSensorPlaceholder />
      </StatsCard>
    );
  }

  const isSingle = stats.length === 1;
  const isAreaShown = !('dayId' in firstRow);
  const baseline = improvementCardInfo.chartBaselinePercent;
  const first = points[0]?.y ?? 0;
  const last = points.at(-1)?.y ?? 0;
  const days = getDayLabel(getFirstShownDay(chartStats), lastTrainingDayId, isSingle, lang);
  const ends = isSingle
    ? [`${days.dayOfFirstTraining}: ${first}%`]
    : [`${days.dayOfFirstTraining}: ${first}%`, `${days.dayOfLastTraining}: ${last}%`];

  return (
    <StatsCard>
      {header}
      <View style={styles.subtitles}>{children}</View>
      <View
        accessibilityLabel={[...ends, `${t('legend_baseline')}: ${baseline}%`].join('. ')}
        accessibilityRole="image"
        accessible
        style={styles.chart}
      >
        <View style={styles.box}>
          <HealthyLine percentage={baseline} />
          {!isSingle && (
            <SafeChart
              formattedStatsData={points}
              improvementCardInfo={improvementCardInfo}
              isAreaShown={isAreaShown}
            />
          )}
          {(isSingle || isAreaShown) && <SingleChartDot left={4} y={first} />}
          {!isSingle && isAreaShown && <SingleChartDot right={4} y={last} />}
        </View>
        <TickMap />
      </View>
      <ChartLegend
        {...days}
        firstTrainingBeforeSixMonths={firstTrainingBeforeSixMonths}
        legendTitleKey={legendTitleKey}
      />
    </StatsCard>
  );
}

/** The chart of somebody who has trained for longer begins with a month of the last half year. */
function getFirstShownDay({
  stats: [firstRow],
  firstTrainingDayId,
  firstTrainingBeforeSixMonths,
}: ChartStats): DayId {
  return firstTrainingBeforeSixMonths && firstRow && 'monthId' in firstRow
    ? getStartOfDay(new Date(firstRow.year, firstRow.monthId))
    : firstTrainingDayId;
}

interface ImprovementSubtitleProps {
  /** Percent; below 0 when it has got worse. */
  improvement: number;
  text: TextKey;
  options: TranslationOptions;
}

/** Says how far the user has come since they began. */
export const ImprovementSubtitle = ({improvement, options, text}: ImprovementSubtitleProps) => (
  <View style={styles.subtitle}>
    {improvement >= 0 ? (
      <icons.ArrowUpIcon color={colors.stats.chart_positive} />
    ) : (
      <icons.ArrowUpIcon color={colors.stats.chart_negative} style={styles.down} />
    )}
    <Text options={options} style={styles.subtitleText}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  subtitles: {gap: 4, marginTop: 4},
  subtitle: {flexDirection: 'row', alignItems: 'center', gap: 4},
  subtitleText: {...typography.body_small.DarkGreyMedium, flexShrink: 1},
  down: {transform: [{rotate: '180deg'}]},
  // On small phones it is a little wider than the texts of the card.
  chart: {
    alignSelf: 'center',
    width: TICK_WIDTH + BOX_WIDTH,
    height: BOX_HEIGHT + 8,
    marginTop: 12,
    paddingLeft: TICK_WIDTH,
  },
  box: {
    width: BOX_WIDTH,
    height: BOX_HEIGHT,
    borderRadius: 8,
    backgroundColor: colors.grey_shade1,
  },
});
