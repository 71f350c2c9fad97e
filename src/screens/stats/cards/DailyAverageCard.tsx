/*
 * Turns the last seven days and the selected day's upright minutes into a chart state, and shows
 * it in the shared seven-day card with the texts for posture.
 */
import {memo, useMemo} from 'react';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import {type AverageChartState, getDailyAverageState} from '@/stores/stats/averageCharts';
import type {DayId} from '@/utils/dateUtils';
import {SevenDayCard} from './SevenDayCard';

interface DailyAverageCardProps {
  lastSevenDaysStats: readonly DailyRecord[];
  selectedDayId: DayId;
  /** Of the selected day. */
  upTimeInMin: number;
  isToday: boolean;
  toggleInfoPopup: () => void;
}

/**
 * The props not named here pass straight to the card. Since memo compares by identity, a changed
 * week has to come as a new array.
 */
export const DailyAverageCard = memo(function DailyAverageCard({
  lastSevenDaysStats,
  selectedDayId,
  upTimeInMin,
  ...card
}: DailyAverageCardProps) {
  const chart = useDailyAverageCard(lastSevenDaysStats, selectedDayId, upTimeInMin);
  return (
    <SevenDayCard
      {...card}
      chart={chart}
      emptyTexts={['daily_average_nothing_here', 'daily_average_any_data_yet']}
      lastSevenDaysStats={lastSevenDaysStats}
      selectedDayId={selectedDayId}
      subtitle="daily_average_subtitle"
      title="daily_average_title"
    />
  );
});

/**
 * The selected day's minutes are a dependency of their own, so the chart follows them even while
 * the array of records is still the same.
 */
const useDailyAverageCard = (
  lastSevenDaysStats: readonly DailyRecord[],
  selectedDayId: DayId,
  upTimeInMin: number,
): AverageChartState =>
  useMemo(
    () => getDailyAverageState(lastSevenDaysStats, selectedDayId, upTimeInMin),
    [lastSevenDaysStats, selectedDayId, upTimeInMin],
  );
