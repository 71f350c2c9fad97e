import {POSTURE_GOAL_TRAINING} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {addDays, formatLocalDate, getStartOfDay} from '@/utils/dateUtils';
import {validateGoalSelection} from '@/utils/goalLadder';
import {StatsStore} from '../stats/StatsStore';
import {SyncManager} from '../user/SyncManager';
import {UptimeGoalManager} from './UptimeGoalManager';

// These tests run in UTC and in New York.

const daysAgo = (days: number) => formatLocalDate(addDays(getStartOfDay(), -days));

let stop = () => {};

/** The app as it starts for somebody who is signed in. */
const start = () => {
  const userStore = {currentUser: {userId: 7}, updateUser: async () => {}};
  const syncManager = new SyncManager(userStore);
  const manager = new UptimeGoalManager({
    statsStore: new StatsStore(),
    userStore: {...userStore, syncManager},
  });
  stop = manager.start();
  return manager;
};

beforeEach(async () => {
  jest.useFakeTimers({now: new Date('2027-03-17T21:30:00'), advanceTimers: true});
  await AsyncStorage.clear();
  await Database.openLocalConnection();
  Database.clearDatabase();
});
afterEach(async () => {
  stop();
  await session.end();
  jest.useRealTimers();
});

test.each([
  // After a day that met its goal.
  {goal: 60, met: true, next: 90},
  {goal: 330, met: true, next: 360},
  {goal: 360, met: true, next: 420},
  {goal: 690, met: true, next: 720},
  {goal: 720, met: true, next: 720},
  // After one that did not: the last day with posture lies so many days back.
  {goal: 300, away: 6, next: 300},
  {goal: 300, away: 7, next: 270},
  {goal: 300, away: 59, next: 270},
  {goal: 300, away: 60, next: 60},
  {goal: 300, away: null, next: 60},
  {goal: 60, away: 30, next: 60},
])('a goal of $goal is $next on the next day (met: $met, away: $away)', async day => {
  const {goal, met, away = 1, next} = day;
  const record = {
    goalInMin: goal,
    upTimeInSec: met ? goal * 60 : goal * 60 - 1,
    timeStampGoal: daysAgo(1),
    timeStampUptime: away === null ? null : daysAgo(away),
  };
  await AsyncStorage.set(POSTURE_GOAL_TRAINING, record);
  // Each start of the app looks at the goal again. It changes once a day.
  for (let starts = 0; starts < 3; starts += 1) {
    const manager = start();
    await manager.init();
    expect(manager.uptimeData).toMatchObject({
      goalInMin: next,
      upTimeInSec: 0,
      timeStampGoal: daysAgo(0),
    });
    stop();
  }
  expect(Database.goals?.getAll()).toEqual([{dayId: getStartOfDay(), goal: next}]);
  expect(Database.userConfigs?.get()?.PostureGoalTraining?.goalInMin).toBe(next);
});

test('a goal that is met stays for the day, however often the app starts', async () => {
  const record = {goalInMin: 60, upTimeInSec: 3600, timeStampGoal: daysAgo(0)};
  await AsyncStorage.set(POSTURE_GOAL_TRAINING, {...record, timeStampUptime: daysAgo(0)});
  for (let starts = 0; starts < 2; starts += 1) {
    const manager = start();
    await manager.init();
    expect(manager).toMatchObject({goalReached: true, uptimeData: record});
    stop();
  }
});

test('the higher goal counts, of this phone and of the cloud', async () => {
  const record = {timeStampGoal: daysAgo(0), timeStampUptime: daysAgo(0)};
  await AsyncStorage.set(POSTURE_GOAL_TRAINING, {...record, goalInMin: 90});
  Database.userConfigs?.save({...record, goalInMin: 120});
  const manager = start();
  // Midnight, or the sensor, may come before the stored record.
  manager.calculateGoal();
  await manager.init();
  expect(manager.uptimeData.goalInMin).toBe(120);
});

test('a new phone goes on where the other one stood the day before', async () => {
  const manager = start();
  await manager.init();
  Database.userConfigs?.save({
    goalInMin: 60,
    upTimeInSec: 3600,
    timeStampGoal: daysAgo(1),
    timeStampUptime: daysAgo(1),
  });
  await manager.init();
  expect(manager.uptimeData.goalInMin).toBe(90);
});

test('posture that comes after midnight counts for the new goal, and the old day for its rise', async () => {
  const manager = start();
  await manager.init();
  const today = getStartOfDay();
  manager.handleStatsSync({[today]: {goal: 60, upTimeInSec: 3600, slouchTimeInSec: 0}});
  expect(manager.goalReached).toBe(true);
  jest.setSystemTime(new Date('2027-03-18T00:00:05'));
  manager.handleStatsSync({[addDays(today, 1)]: {goal: 60, upTimeInSec: 10, slouchTimeInSec: 0}});
  expect(manager).toMatchObject({goalReached: false, uptimeData: {goalInMin: 90, upTimeInSec: 10}});
});

test('a day that comes back after a flight west keeps its goal', async () => {
  const manager = start();
  await manager.init();
  const day = getStartOfDay();
  const measure = () =>
    manager.handleStatsSync({[day]: {goal: 60, upTimeInSec: 3600, slouchTimeInSec: 0}});
  measure();
  for (const [time, goalInMin] of [
    ['2027-03-18T00:30:00', 90],
    ['2027-03-17T21:45:00', 60],
    ['2027-03-18T00:00:00', 90],
  ] as const) {
    jest.setSystemTime(new Date(time));
    manager.calculateGoal();
    expect(manager.uptimeData.goalInMin).toBe(goalInMin);
    if (getStartOfDay() === day) {
      measure();
    }
  }
  expect(Database.goals?.getAll().map(({goal}) => goal)).toEqual([60, 90]);
});

test('testers can choose any step of the ladder', () => {
  expect([-5, 0, 45.5, 61, 90, 361, 719, 1000, Number.NaN].map(validateGoalSelection)).toEqual([
    60, 60, 60, 90, 90, 420, 720, 720, 60,
  ]);
});
