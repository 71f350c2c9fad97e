import {BackgroundTimerAction, TimerIntervals} from '@/constants/backgroundTimerConstants';
import {BackgroundTimers} from './BackgroundTimerService';

const {OnSyncUserConfig, SyncIntervals} = BackgroundTimerAction;
const MINUTE = TimerIntervals.ONE_MINUTE;

let scheduler: BackgroundTimers;

beforeEach(() => {
  jest.useFakeTimers();
  scheduler = new BackgroundTimers();
});

afterEach(() => {
  scheduler.stopBackgroundTimer();
  jest.useRealTimers();
});

test('work runs at the first tick at which its own period has passed', () => {
  const everyMinute = jest.fn();
  const everyTenMinutes = jest.fn();
  scheduler.addBackgroundTimer(SyncIntervals, everyMinute, {interval: 0});
  jest.advanceTimersByTime(MINUTE / 2);
  scheduler.addBackgroundTimer(OnSyncUserConfig, everyTenMinutes, {interval: 10 * MINUTE});
  jest.advanceTimersByTime(10 * MINUTE - 1);
  expect(everyMinute).toHaveBeenCalledTimes(10);
  expect(everyTenMinutes).not.toHaveBeenCalled();
  jest.advanceTimersByTime(MINUTE);
  expect(everyTenMinutes).toHaveBeenCalledTimes(1);
});

test('a second registration of the same work is ignored', () => {
  const first = jest.fn();
  const second = jest.fn();
  scheduler.addBackgroundTimer(OnSyncUserConfig, first);
  scheduler.addBackgroundTimer(OnSyncUserConfig, second, {interval: 1});
  jest.advanceTimersByTime(2 * MINUTE);
  expect(first).toHaveBeenCalledTimes(2);
  expect(second).not.toHaveBeenCalled();
  expect(jest.getTimerCount()).toBe(1);
});

test('work that fails stops neither the rest nor its own next turn', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const failing = jest.fn(() => {
    throw new Error('no network');
  });
  const other = jest.fn();
  scheduler.addBackgroundTimer(SyncIntervals, failing, {interval: 2 * MINUTE});
  scheduler.addBackgroundTimer(OnSyncUserConfig, other);
  jest.advanceTimersByTime(4 * MINUTE);
  expect(failing).toHaveBeenCalledTimes(2);
  expect(other).toHaveBeenCalledTimes(4);
  scheduler.stopBackgroundTimer();
  expect(jest.getTimerCount()).toBe(0);
});
