import {openTestDatabase} from '@simulator/testing/openTestDatabase';
import {asDayId, toDayId} from '@/utils/dateUtils';
import {ConfigurationsOld} from './Configurations';
import {Goals} from './Goals';
import {UserConfigsOld} from './UserConfigs';

const NOW = new Date('2024-05-03T10:00:00.000Z');
const EARLIER = new Date('2024-01-01T00:00:00.000Z');

beforeEach(() => jest.useFakeTimers({now: NOW, doNotFake: ['setImmediate', 'nextTick']}));
afterEach(() => jest.useRealTimers());

describe('a configuration', () => {
  it('remembers when this phone got it', async () => {
    const configurations = new ConfigurationsOld(await openTestDatabase());
    configurations.save({name: '5', value: '70'});
    jest.setSystemTime(NOW.getTime() + 1000);
    configurations.save({name: '5', value: '80'});
    expect(configurations.get(5)).toEqual({
      name: '5',
      value: '80',
      date_added: NOW,
      date_updated: new Date(NOW.getTime() + 1000),
    });
  });

  it.each([
    ['a date', EARLIER, EARLIER],
    ["the cloud's kind of date", {toDate: () => EARLIER}, EARLIER],
    ['something else', '2024', NOW],
  ])('from the cloud with %s', async (_, date, stored) => {
    const configurations = new ConfigurationsOld(await openTestDatabase());
    const remote = {name: 'chart_baseline', value: '70', date_added: date, timestamp: 1};
    // It is new to this phone, then known.
    configurations.fetchRemote([remote]);
    expect(configurations.getAllData()).toMatchObject([{date_added: NOW, date_updated: NOW}]);
    configurations.fetchRemote([{...remote, date_updated: date}]);
    expect(configurations.getAllData()).toEqual([
      {name: 'chart_baseline', value: '70', date_added: stored, date_updated: stored},
    ]);
  });
});

it("the user's record changes field by field and holds none that was never set", async () => {
  const userConfigs = new UserConfigsOld(await openTestDatabase());
  expect(userConfigs.get()).toBeUndefined();
  userConfigs.setLastSync('100');
  userConfigs.save({goalInMin: 300});
  expect(userConfigs.get()).toEqual({
    _id: '1',
    LastSyncedAt: '100',
    PostureGoalTraining: {goalInMin: 300},
  });
  const remote = {_id: 'other', owner_id: '7', timestamp: 5, LastPurgedAt: '50'};
  userConfigs.fetchRemote(remote);
  expect(userConfigs.get()).toEqual({
    _id: '1',
    LastSyncedAt: '100',
    LastPurgedAt: '50',
    PostureGoalTraining: {goalInMin: 300},
  });
});

it('goals belong to days; one bad record of the former app keeps out no other', async () => {
  const goals = new Goals(await openTestDatabase());
  const dayId = asDayId(Date.UTC(2024, 4, 3));
  goals.save({dayId, goal: 60});
  goals.save({dayId, goal: 90});
  expect(goals.get({startDate: dayId, endDate: dayId})).toEqual([{dayId, goal: 90}]);

  expect(goals.migrateOrvelloToRealm({})).toBe(true);
  const goalRecords = [
    {date: 'soon', goal: 60},
    {date: '2024-05-02', goal: 120},
  ];
  expect(goals.migrateOrvelloToRealm({goalRecords})).toBe(false);
  goals.clearDayFromGoals(dayId);
  expect(goals.getAll()).toEqual([{dayId: toDayId('2024-05-02'), goal: 120}]);
});
