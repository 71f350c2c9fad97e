import {runInAction} from 'mobx';
import {Database} from '@/database/Database';
import {ApiService} from '@/services/api/ApiService';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import {RootStore} from '@/stores/RootStore';
import {UserStore} from '@/stores/user/UserStore';
import {formatLocalDate, getStartOfDay, MS_IN_DAY} from '@/utils/dateUtils';
import {applyTodayGoal, LegacyDataImport} from './LegacyDataImport';

const get = jest.spyOn(ApiService, 'get');
const updateUser = jest.spyOn(UserStore.prototype, 'updateUser').mockResolvedValue();

const answer = (status: string) => ({
  status,
  data: {data: {hour: [], day: [], week: [], month: [], goals: []}},
});

const startFor = async (user: {legacyOrvelloDataMigrationStatus?: 'FAILED'} = {}) => {
  const store = new RootStore();
  // It finds out that nobody has left a session here.
  await jest.advanceTimersByTimeAsync(100);
  runInAction(() => {
    store.userStore.currentUser = {userId: 7, migratedAt: '2026-01-05', ...user};
  });
  const legacyData = new LegacyDataImport(store);
  legacyData.startIfDue();
  legacyData.startIfDue();
};

const remembered = () =>
  updateUser.mock.calls.map(([fields]) => fields.legacyOrvelloDataMigrationStatus);

beforeEach(async () => {
  await Database.openLocalConnection();
  jest.useFakeTimers();
  MobileDevice.start();
  get.mockReset();
  updateUser.mockClear();
});
afterEach(() => {
  MobileDevice.stop();
  jest.useRealTimers();
});

test('asks again while the server is away or collects, five times at most', async () => {
  const askedAt: number[] = [];
  get.mockImplementation(async () => {
    askedAt.push(Date.now());
    if (askedAt.length === 1) {
      throw new Error('Network Error');
    }
    return answer('INITIATED');
  });
  await startFor();
  await jest.advanceTimersByTimeAsync(600_000);
  expect(askedAt.map(time => time - (askedAt[0] ?? 0))).toEqual([
    0, 10_000, 30_000, 60_000, 105_000,
  ]);
  expect(remembered()).toEqual([]);
});

test.each([
  ['COMPLETED', 'SUCCESS'],
  ['FAILED', 'FAILED'],
])('an export that is %s is remembered as %s', async (exported, status) => {
  get.mockResolvedValue(answer(exported));
  await startFor();
  await jest.advanceTimersByTimeAsync(0);
  expect(remembered()).toEqual([status]);
});

test('a record that could not be taken over leaves the import due', async () => {
  get.mockResolvedValue({
    ...answer('COMPLETED'),
    data: {data: {...answer('').data.data, goals: [{date: 'soon', goal: 60}]}},
  });
  await startFor();
  await jest.advanceTimersByTimeAsync(0);
  expect(remembered()).toEqual([]);
});

test('the history of somebody who has signed out is not taken over', async () => {
  get.mockResolvedValue(answer('INITIATED'));
  await startFor();
  await jest.advanceTimersByTimeAsync(0);
  get.mockResolvedValue(answer('COMPLETED'));
  await session.end();
  await jest.advanceTimersByTimeAsync(600_000);
  expect(remembered()).toEqual([]);
});

test('a user whose import has ended is not asked about again', async () => {
  await startFor({legacyOrvelloDataMigrationStatus: 'FAILED'});
  expect(get).not.toHaveBeenCalled();
});

test("today's goal is the latest that is not older than today", () => {
  const updateGoalsData = jest.fn();
  const today = getStartOfDay();
  const days = {
    [today - MS_IN_DAY]: {goal: 300},
    [today]: {goal: 90},
    [today + MS_IN_DAY]: {upTimeInSec: 5},
  };
  applyTodayGoal(days, {updateGoalsData});
  expect(updateGoalsData).toHaveBeenCalledWith(90, formatLocalDate(today));
});
