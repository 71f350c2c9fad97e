import {render, screen} from '@testing-library/react-native';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import type {ChartStats} from '@/stores/stats/StatsStore';
import {addDays, getStartOfDay} from '@/utils/dateUtils';
import {MovementImprovementCard} from './MovementImprovementCard';
import {UprightImprovementCard} from './UprightImprovementCard';

jest.useFakeTimers({now: new Date(2027, 0, 8, 12)});

const today = getStartOfDay();

/** Days that end yesterday, each with its percentage of good time. */
const createChart = (percentages: number[], vibrationCounter = 0): ChartStats => {
  const stats = percentages.map((percent, index): DailyRecord => {
    const [good, bad] = [percent * 60, (100 - percent) * 60];
    return {
      dayId: addDays(today, index - percentages.length),
      upTimeInSec: good,
      slouchTimeInSec: bad,
      movingTimeInSec: good,
      idleTimeInSec: bad,
      vibrationCounter,
    };
  });
  return {
    stats,
    firstTrainingDayId: addDays(today, -percentages.length),
    lastTrainingDayId: addDays(today, -1),
    lastTrainingDay: stats.at(-1),
    firstTrainingBeforeSixMonths: false,
  };
};

const live = {
  goalInMin: 60,
  upTimeInSec: 0,
  slouchTimeInSec: 0,
  vibEnableInSec: 0,
  timeStampGoal: '2027-01-08',
  timeStampUptime: null,
  firstDailyGoalAchieved: false,
};

const renderUpright = (
  chartStats: ChartStats,
  chartBaselinePercent: number,
  avgVibrationCounter?: number,
) =>
  render(
    <UprightImprovementCard
      chartStats={chartStats}
      improvementCardInfo={{chartBaselinePercent, avgVibrationCounter}}
      lang="en"
      postureGoalData={live}
      toggleInfoPopup={() => {}}
    />,
  );

test.each([
  [70, 82, '12% Improvement'],
  [70, 55, '-15% Improvement'],
  // A day without upright time counts as one without training.
  [70, 0, '0% Improvement'],
])('posture: from %i%% to %i%% is "%s"', async (baseline, last, text) => {
  await renderUpright(createChart([60, last]), baseline);
  expect(screen.getByText(text)).toBeTruthy();
  expect(
    screen.getByLabelText(`Jan 06 ’ 27: 60%. Jan 07 ’ 27: ${last}%. Your baseline: ${baseline}%`),
  ).toBeTruthy();
});

test.each([
  [9, '3 average vibrations less from day 1'],
  [15, '3 average vibrations more from day 1'],
])('%i vibrations after 12 at the start are "%s"', async (vibrations, text) => {
  await renderUpright(createChart([60, 70], vibrations), 70, 12);
  expect(screen.getByText(text)).toBeTruthy();
});

test.each([
  [20, 31, '11% more active than your baseline'],
  [20, 0, '20% less active than your baseline'],
])('movement: from %i%% to %i%% is "%s"', async (chartBaselinePercent, last, text) => {
  await render(
    <MovementImprovementCard
      chartStats={createChart([25, last])}
      improvementCardInfo={{chartBaselinePercent, avgVibrationCounter: 0}}
      lang="en"
      toggleInfoPopup={() => {}}
    />,
  );
  expect(screen.getByText(text)).toBeTruthy();
});

test('the chart of a long time names the month that it begins with', async () => {
  const totals = {vibrationCounter: 0, idleTimeInSec: 0, movingTimeInSec: 0};
  const months = [6, 7, 8].map(monthId => ({
    ...totals,
    monthId,
    year: 2026,
    upTimeInSec: 10 * monthId,
    slouchTimeInSec: 100 - 10 * monthId,
  }));
  const chart = createChart([60, 70]);
  await renderUpright({...chart, stats: months, firstTrainingBeforeSixMonths: true}, 70);
  expect(screen.getByText('Jul 01 ’ 26')).toBeTruthy();
});
