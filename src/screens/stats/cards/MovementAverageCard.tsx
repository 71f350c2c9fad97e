/*
 * Turns the last seven days and the selected day's moving minutes into a chart state for the same
 * seven-day card that posture uses, with texts of its own.
 */
import {memo, useMemo} from 'react';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import {type AverageChartState, getMovementAverageState} from '@/stores/stats/averageCharts';
import type {DayId} from '@/utils/dateUtils';
import {SevenDayCard} from './SevenDayCard';

interface MovementAverageCardProps {
  lastSevenDaysStats: readonly DailyRecord[];
  selectedDayId: DayId;
  /** Of the selected day. */
  movingTimeInMin: number;
  isToday: boolean;
  toggleInfoPopup: () => void;
}

/**
 * The day flag and the info handler travel in the rest props. As memo compares shallowly, records
 * changed in place would not cause a redraw from here.
 */
export const MovementAverageCard = memo(function MovementAverageCard({
  lastSevenDaysStats,
  selectedDayId,
  movingTimeInMin,
  ...card
}: MovementAverageCardProps) {
  const chart = useMovementAverageCard(lastSevenDaysStats, selectedDayId, movingTimeInMin);
  return (
    <SevenDayCard
      {...card}
      chart={chart}
      emptyTexts={['movement_average_nothing_here', 'movement_average_any_data_yet']}
      lastSevenDaysStats={lastSevenDaysStats}
      selectedDayId={selectedDayId}
      subtitle="movement_average_subtitle"
      title="movement_average_title"
    />
  );
});

/**
 * Keeps the same chart object until the records, the selected day or its minutes change, so
 * unrelated redraws do not compute it again.
 */
const useMovementAverageCard = (
  lastSevenDaysStats: readonly DailyRecord[],
  selectedDayId: DayId,
  movingTimeInMin: number,
): AverageChartState =>
  useMemo(
    () => getMovementAverageState(lastSevenDaysStats, selectedDayId, movingTimeInMin),
    [lastSevenDaysStats, selectedDayId, movingTimeInMin],
  );
