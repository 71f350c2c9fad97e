import {signIn, startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {session} from '@/services/session';
import {addDays, getStartOfDay, getWeekOfYear} from '@/utils/dateUtils';
import {LegacyDataImport} from './LegacyDataImport';

// These tests run in UTC and in New York.

testWorld.renewForEachTest();

test("the former app's history arrives whole, for the second person on this phone, too", async () => {
  jest.setSystemTime(new Date('2027-01-06T12:00:00'));
  await Database.openLocalConnection();
  Database.clearDatabase();
  const store = await startAs('paula@example.com');
  const history = new LegacyDataImport(store);
  history.startIfDue();
  await inTime(session.end());
  Database.clearDatabase();

  await signIn(store, 'olivia@example.com');
  await inTime(store.userStore.initUser());
  // What this app has measured before counts as well.
  const measured = {postureState: 0, vibrationCounter: 0, movementStatus: 0};
  Database.intervals?.saveInterval2([{startDate: Date.now(), ...measured}]);
  await inTime(store.postureStore.intervalManager.countAll());
  history.startIfDue();
  await settle(5000);
  const {resolutions, goals} = Database;
  const today = getStartOfDay();
  const days = resolutions?.getAllDailyStats() ?? [];
  expect(days.map(({dayId}) => dayId)).toEqual(
    Array.from({length: 22}, (_, index) => addDays(today, index - 21)),
  );
  const sum = (rows: readonly {upTimeInSec: number}[] = []) =>
    rows.reduce((total, {upTimeInSec}) => total + upTimeInSec, 0);
  expect([sum(resolutions?.getWeeklyStats()), sum(resolutions?.getMonthlyStats())]).toEqual([
    sum(days),
    sum(days),
  ]);
  expect(resolutions?.getWeeklyStats()).toContainEqual(
    expect.objectContaining(getWeekOfYear(new Date())),
  );
  expect(goals?.getAll()).toHaveLength(22);
  // Also after the next look at it.
  await store.postureStore.uptimeGoalManager.init();
  expect(store.postureStore.uptimeGoalManager.uptimeData.goalInMin).toBe(120);
  expect(store.userStore.currentUser?.legacyOrvelloDataMigrationStatus).toBe('SUCCESS');
});
