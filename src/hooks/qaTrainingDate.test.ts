import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createElement} from 'react';
import type {QaStatsInput} from '@/database/resolutions/intervalData';
import {asDayId, type DayId} from '@/utils/dateUtils';
import {useQaTrainingGenerator} from './useQaTrainingGenerator';

const MAY_10 = asDayId(Date.UTC(2024, 4, 10));
const MAY_12 = asDayId(Date.UTC(2024, 4, 12));

const log: (QaStatsInput | string)[] = [];
let endSaving = () => {};
const save = async (stats: QaStatsInput) => {
  log.push(stats);
  await new Promise<void>(resolve => {
    endSaving = resolve;
  });
  log.push('saved');
};
const refresh = async () => {
  log.push('refreshed');
};

const Panel = ({day}: {day: DayId}) =>
  useQaTrainingGenerator(true, save, refresh, day).QaInputFields;

const submit = async (upTime: string, slouchTime: string, goal: string) => {
  log.length = 0;
  await fireEvent.changeText(screen.getByPlaceholderText('upTime'), upTime);
  await fireEvent.changeText(screen.getByPlaceholderText('slouchTime'), slouchTime);
  await fireEvent.changeText(screen.getByPlaceholderText('goal'), goal);
  await fireEvent.press(screen.getByText('submit'));
  // The second of two quick taps counts for nothing.
  await fireEvent.press(screen.getByText('submit'));
  await act(async () => endSaving());
};

it('writes the day that the tester sees', async () => {
  await render(createElement(Panel, {day: MAY_12}));
  await fireEvent.press(screen.getByText('Toggle QA Inputs'));
  await screen.rerender(createElement(Panel, {day: MAY_10}));
  expect(screen.getByText('10.05.2024')).toBeTruthy();

  await submit('12.5 min', '800', '361');
  expect(log).toEqual([
    {
      startDate: MAY_10,
      upTimeInSec: 750,
      slouchTimeInSec: 730 * 60,
      vibrationCounter: 0,
      goal: 420,
    },
    'saved',
    'refreshed',
  ]);
  expect(screen.getByPlaceholderText('goal').props.value).toBe('');

  await submit('a lot', '-5', '45.5');
  expect(log[0]).toMatchObject({upTimeInSec: 0, slouchTimeInSec: 0, goal: 60});
});
