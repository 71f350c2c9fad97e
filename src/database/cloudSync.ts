import {
  boolean,
  fallback,
  type GenericSchema,
  type InferOutput,
  looseObject,
  nullable,
  number,
  object,
  optional,
  parse,
  pipe,
  record,
  string,
  transform,
  union,
  unknown,
} from 'valibot';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {type CloudWrite, firestore, MAX_BATCH_SIZE} from '@/platform/firestore';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {asDayId} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {listOf, orMissing} from '@/utils/shapes';
import {withTimeout} from '@/utils/withTimeout';
import type {CloudPush} from './CloudPush';
import type {ConfigurationsOld} from './Configurations';
import type {Goals} from './Goals';
import type {Intervals} from './Intervals';
import {createDateRanges, findDateRange} from './resolutions/dateRanges';
import {getWithdrawal} from './resolutions/intervalData';
import type {Resolutions} from './resolutions/Resolutions';
import {type PassTotals, sumUpIntervals} from './resolutions/sumUpIntervals';
import type {UserConfigsOld} from './UserConfigs';

/** The stores that have a copy in the cloud, and the intervals that their totals are made of. */
export interface SyncedStores {
  resolutions: Resolutions;
  goals: Goals;
  configurations: ConfigurationsOld;
  userConfigs: UserConfigsOld;
  intervals: Intervals;
  cloudPush: CloudPush;
  transaction<Result>(work: () => Result): Result;
}

/** ms */
const ANSWER_TIMEOUT = 15_000;

const getPath = (userId: string, collection: string) => `users/${userId}/${collection}`;
const getUserConfigsPath = (userId: string) => `${getPath(userId, 'user_configs')}/current`;

/** Rejects once the person has signed out, so no step follows. */
const ask = <Answer>(request: Promise<Answer>): Promise<Answer> =>
  session.keep(withTimeout(request, ANSWER_TIMEOUT, 'The cloud'));

const log = (severity: LogSeverity, event: QAEvent, message: string): void =>
  Logger.log(severity, LogTag.DATBASE, event, message);

// What documents hold. They may have more fields; what can't be read counts as missing.

const dayId = pipe(number(), transform(asDayId));
const total = fallback(pipe(number(), transform(Math.round)), 0);
const hours = record(
  string(),
  union([
    string(),
    pipe(
      looseObject({}),
      transform(value => JSON.stringify(value)),
    ),
  ]),
);
const totals = {
  upTimeInSec: total,
  slouchTimeInSec: total,
  vibrationCounter: total,
  idleTimeInSec: total,
  movingTimeInSec: total,
};
const HourlyDocument = object({dayId, intervals: hours});
const DailyDocument = object({dayId, ...totals});
const WeeklyDocument = object({weekId: number(), year: number(), ...totals});
const MonthlyDocument = object({monthId: number(), year: number(), ...totals});
const GoalDocument = object({dayId, goal: pipe(number(), transform(Math.round))});
const ConfigurationDocument = object({
  name: string(),
  value: string(),
  date_added: optional(unknown()),
  date_updated: optional(unknown()),
});
const UserConfigsDocument = object({
  PostureGoalTraining: orMissing(
    object({
      goalInMin: orMissing(number()),
      upTimeInSec: orMissing(number()),
      slouchTimeInSec: orMissing(number()),
      vibEnableInSec: orMissing(number()),
      timeStampGoal: orMissing(string()),
      timeStampUptime: orMissing(nullable(string())),
      firstDailyGoalAchieved: orMissing(boolean()),
    }),
  ),
  LastSyncedAt: orMissing(string()),
  LastPurgedAt: orMissing(string()),
  /** The stamp of each phone's latest push. */
  LastPushes: fallback(record(string(), string()), {}),
});
export type CloudConfigs = InferOutput<typeof UserConfigsDocument>;

export async function readCloudConfigs(userId: string): Promise<CloudConfigs | undefined> {
  const fields = await ask(firestore.read(getUserConfigsPath(userId)));
  return fields && parse(UserConfigsDocument, fields);
}

export async function readMigrationFlag(userId: string): Promise<boolean> {
  const flags = await ask(firestore.read(`migrations/${userId}`));
  return flags?.realmToFirestoreMigrationCompleted === true;
}

/** Finds out whether the push has arrived that this phone got no answer to. */
export function settleLastPush({cloudPush, intervals}: SyncedStores, cloud?: CloudConfigs): void {
  const last = cloudPush.get();
  intervals.endPush(last !== undefined && cloud?.LastPushes[last.phone] === last.stamp);
}

/**
 * Copies all of this phone's records to the cloud as they are now, and gives both sides the stamp.
 * Totals with measurements that the cloud doesn't know go in the last batch, together with the stamp:
 * whenever the push breaks off, the cloud has all of them or none.
 */
export async function push(
  stores: SyncedStores,
  userId: string,
  {stamp, cloudStamp = null}: {stamp: string; cloudStamp: string | null | undefined},
): Promise<void> {
  const {resolutions, goals, configurations, userConfigs, intervals, cloudPush} = stores;
  const path = (collection: string, id: string | number) => `${getPath(userId, collection)}/${id}`;
  const userConfigsPath = getUserConfigsPath(userId);
  const thisYear = new Date().getFullYear();
  const commit = async (writes: readonly CloudWrite[]) => {
    for (let start = 0; start < writes.length; start += MAX_BATCH_SIZE) {
      // Another phone that pushes meanwhile has the newer days.
      const basis = {path: userConfigsPath, fields: {LastSyncedAt: cloudStamp}};
      await ask(firestore.merge(writes.slice(start, start + MAX_BATCH_SIZE), basis));
    }
  };

  // All is read in one step: what is counted while the cloud answers belongs to the next push.
  const {days, weeks, months} = sumUpUnpushed(stores);
  const {phone} = stores.transaction(() => {
    intervals.beginPush();
    return cloudPush.begin(stamp);
  });
  const steps = {
    'hourly resolutions': resolutions.getHours().map(fields => ({
      isChanged: fields.dayId in days,
      write: {path: path('hourly_resolutions', fields.dayId), fields: {...fields}},
    })),
    'daily resolutions': resolutions.getAllDailyStats().map(fields => ({
      isChanged: fields.dayId in days,
      write: {path: path('daily_resolutions', fields.dayId), fields: {...fields}},
    })),
    'weekly resolutions': resolutions.getWeeklyStats().map(fields => ({
      isChanged: fields.weekId in weeks,
      write: {
        path: path('weekly_resolutions', `${fields.weekId}_${fields.year || thisYear}`),
        fields: {...fields},
      },
    })),
    'monthly resolutions': resolutions.getMonthlyStats().map(fields => ({
      isChanged: fields.monthId in months,
      write: {
        path: path('monthly_resolutions', `${fields.monthId}_${fields.year || thisYear}`),
        fields: {...fields},
      },
    })),
  };
  const {LastSyncedAt: _, ...userConfig} = userConfigs.get() ?? {};
  const configurationWrites = configurations.getAllData().map((fields, index) => ({
    path: path('configurations', fields.name || `config_${index}`),
    fields: {...fields},
  }));
  const goalWrites = goals
    .getAll()
    .map(fields => ({path: path('goals', fields.dayId), fields: {...fields}}));

  const logStep = (name: string) =>
    log(
      LogSeverity.INFO,
      QAEvents.LOCAL_SYNC_FIRESTORE,
      `Starting local to Firestore Sync ${name}`,
    );
  let waiting: CloudWrite[] = [];
  const last: CloudWrite[] = [
    {path: userConfigsPath, fields: {LastSyncedAt: stamp, LastPushes: {[phone]: stamp}}},
  ];
  for (const [name, records] of Object.entries(steps)) {
    logStep(name);
    for (const {isChanged, write} of records) {
      (isChanged ? last : waiting).push(write);
    }
    const full = waiting.length - (waiting.length % MAX_BATCH_SIZE);
    await commit(waiting.slice(0, full));
    waiting = waiting.slice(full);
  }
  logStep('user configs');
  if (Object.keys(userConfig).length > 0) {
    await commit([{path: userConfigsPath, fields: userConfig}]);
  }
  logStep('configurations');
  await commit(configurationWrites);
  logStep('goals');
  await commit(goalWrites);
  const room = MAX_BATCH_SIZE - last.length;
  await commit(waiting.slice(room));
  await commit([...waiting.slice(0, room), ...last]);
  stores.transaction(() => {
    intervals.endPush(true);
    userConfigs.setLastSync(stamp);
  });
}

/** A step of the pull. */
async function readStep<Answer>(name: string, read: () => Promise<Answer>): Promise<Answer> {
  log(
    LogSeverity.INFO,
    QAEvents.FIRESTORE_TO_LOCAL_SYNCING,
    `Starting Firestore Sync ${name} to local`,
  );
  try {
    return await read();
  } catch (error) {
    log(
      LogSeverity.ERROR,
      QAEvents.FIRESTORE_FAILURE,
      `Failed to sync Firestore ${name} to local: ${getErrorMessage(error)}`,
    );
    throw error;
  }
}

/**
 * Brings the cloud's records to this phone, in place of its own, and their stamp. Measurements that
 * the cloud doesn't know yet are added to them again.
 */
export async function pull(
  stores: SyncedStores,
  userId: string,
  cloudStamp: string | undefined,
): Promise<void> {
  const readAll = async <Schema extends GenericSchema>(
    collection: string,
    schema: Schema,
  ): Promise<InferOutput<Schema>[]> =>
    parse(listOf(schema), await ask(firestore.readAll(getPath(userId, collection))));
  const hourly = await readStep('hourly resolutions', () =>
    readAll('hourly_resolutions', HourlyDocument),
  );
  const daily = await readStep('daily resolutions', () =>
    readAll('daily_resolutions', DailyDocument),
  );
  const weekly = await readStep('weekly resolutions', () =>
    readAll('weekly_resolutions', WeeklyDocument),
  );
  const monthly = await readStep('monthly resolutions', () =>
    readAll('monthly_resolutions', MonthlyDocument),
  );
  const userConfigs = await readStep('user configs', () => readCloudConfigs(userId));
  const configurations = await readStep('configurations', () =>
    readAll('configurations', ConfigurationDocument),
  );
  const goals = await readStep('goals', () => readAll('goals', GoalDocument));
  if ((await readCloudConfigs(userId))?.LastSyncedAt !== cloudStamp) {
    throw new Error('Another phone has changed the records meanwhile');
  }
  stores.transaction(() => {
    stores.resolutions.add(sumUpUnpushed(stores, getWithdrawal));
    stores.resolutions.syncHours(hourly);
    stores.resolutions.syncDaily(daily);
    stores.resolutions.syncWeekly(weekly);
    stores.resolutions.syncMonthly(monthly);
    if (userConfigs) {
      stores.userConfigs.fetchRemote(userConfigs);
    }
    stores.configurations.fetchRemote(configurations);
    stores.goals.fetchRemote(goals);
    stores.resolutions.add(sumUpUnpushed(stores));
  });
}

/** What this phone has added to its totals and the cloud's lack. */
function sumUpUnpushed(
  {intervals}: SyncedStores,
  getShare?: Parameters<typeof sumUpIntervals>[2],
): PassTotals {
  const dateRanges = createDateRanges();
  const locate = (moment: number) => findDateRange(dateRanges, moment);
  return sumUpIntervals(intervals.getUnpushedIntervals(), locate, getShare);
}
