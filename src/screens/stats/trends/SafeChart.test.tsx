import {passTime} from '@simulator/testing/passTime';
import {render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {SafeChart} from './SafeChart';
import type {ChartProps} from './StableChart';

jest.mock('./StableChart', () => ({
  StableChart: ({formattedStatsData}: ChartProps) => {
    const {y} = formattedStatsData[0] ?? {};
    if (Number.isNaN(y)) {
      throw new Error('The chart can’t be drawn');
    }
    return y;
  },
}));
jest.mock('./FallbackChart', () => ({FallbackChart: () => 'fallback'}));

const chart = (y: number) => (
  <Text>
    <SafeChart
      formattedStatsData={[{x: 0, y}]}
      improvementCardInfo={{chartBaselinePercent: 70, avgVibrationCounter: undefined}}
      isAreaShown={false}
    />
  </Text>
);

test('shows the newest values soon, something else when they fail, and gives up at the third time', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});

  await render(chart(1));
  await screen.rerender(chart(2));
  await screen.rerender(chart(3));
  expect(screen.getByText('1')).toBeTruthy();
  await passTime(100);
  expect(screen.getByText('3')).toBeTruthy();

  jest.setSystemTime(Date.now() - 3_600_000);
  await screen.rerender(chart(4));
  await passTime(100);
  expect(screen.getByText('4')).toBeTruthy();

  await screen.rerender(chart(Number.NaN));
  await passTime(100);
  expect(screen.getByText('fallback')).toBeTruthy();
  await screen.rerender(chart(5));
  await passTime(100);
  expect(screen.getByText('5')).toBeTruthy();

  for (const value of [Number.NaN, Number.NaN, 6]) {
    await screen.rerender(chart(value));
    await passTime(100);
  }
  expect(screen.getByText('')).toBeTruthy();
  expect(warn).toHaveBeenCalledTimes(3);
});
