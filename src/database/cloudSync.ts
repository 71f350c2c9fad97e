import {
  boolean,
  type GenericSchema,
  type InferOutput,
  looseObject,
  nullable,
  number,
  object,
  optional,
  parse,
  partial,
  pipe,
  record,
  safeParse,
  string,
  transform,
  union,
  unknown,
} from 'valibot';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {type CloudWrite, firestore, MAX_BATCH_SIZE} from '@/platform/firestore';
import {Logger} from '@/services/logger/Logger';
import {asDayId} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {withTimeout} from '@/utils/withTimeout';
import type {ConfigurationsOld} from './Configurations';
import type {Goals} from './Goals';
import type {Intervals} from './Intervals';
import {createDateRanges, findDateRange} from './resolutions/dateRanges';
import {getWithdrawal} from './resolutions/intervalData';
import type {Resolutions} from './resolutions/Resolutions';
import {sumUpIntervals} from './resolutions/sumUpIntervals';
import type {UserConfigsOld} from './UserConfigs';

/** The stores that have a copy in the cloud, and the intervals that their totals are made of. */
export interface SyncedStores {
  resolutions: Resolutions;
  goals: Goals;
  configurations: ConfigurationsOld;
  userConfigs: UserConfigsOld;
  intervals: Intervals;
  transaction<Result>(work: () => Result): Result;
}

/** ms; the cloud answers a write that is made offline when the phone is online again. */
const ANSWER_TIMEOUT = 15_000;

const getPath = (userId: string, collection: string) => `users/${userId}/${collection}`;
const getUserConfigsPath = (userId: string) => `${getPath(userId, 'user_configs')}/current`;

const ask = <Answer>(request: Promise<Answer>): Promise<Answer> =>
  withTimeout(request, ANSWER_TIMEOUT, 'The cloud');

const log = (severity: LogSeverity, event: QAEvent, message: string): void =>
  Logger.log(severity, LogTag.DATBASE, event, message);

// What documents hold. They may have more fields, and older ones lack some.

const dayId = pipe(number(), transform(asDayId));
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
  upTimeInSec: optional(number()),
  slouchTimeInSec: optional(number()),
  vibrationCounter: optional(number()),
  idleTimeInSec: optional(number()),
  movingTimeInSec: optional(number()),
};
const HourlyDocument = object({dayId, intervals: hours});
const DailyDocument = object({dayId, ...totals});
const WeeklyDocument = object({weekId: number(), year: number(), ...totals});
const MonthlyDocument = object({monthId: number(), year: number(), ...totals});
const GoalDocument = object({dayId, goal: number()});
const ConfigurationDocument = object({
  name: string(),
  value: string(),
  date_added: optional(unknown()),
  date_updated: optional(unknown()),
});
const UserConfigsDocument = object({
  PostureGoalTraining: optional(
    partial(
      object({
        goalInMin: number(),
        upTimeInSec: number(),
        slouchTimeInSec: number(),
        vibEnableInSec: number(),
        timeStampGoal: string(),
        timeStampUptime: nullable(string()),
        firstDailyGoalAchieved: boolean(),
      }),
    ),
  ),
  LastSyncedAt: optional(string()),
  LastPurgedAt: optional(string()),
});

export async function readCloudConfigs(
  userId: string,
): Promise<InferOutput<typeof UserConfigsDocument> | undefined> {
  const fields = await ask(firestore.read(getUserConfigsPath(userId)));
  return fields && parse(UserConfigsDocument, fields);
}

export const writeCloudStamp = (userId: string, LastSyncedAt: string): Promise<void> =>
  ask(firestore.merge([{path: getUserConfigsPath(userId), fields: {LastSyncedAt}}]));

export async function readMigrationFlag(userId: string): Promise<boolean> {
  const flags = await ask(firestore.read(`migrations/${userId}`));
  return flags?.realmToFirestoreMigrationCompleted === true;
}

/** Commits as many at a time as one batch can hold. */
async function writeAll(writes: readonly CloudWrite[]): Promise<void> {
  for (let start = 0; start < writes.length; start += MAX_BATCH_SIZE) {
    await ask(firestore.merge(writes.slice(start, start + MAX_BATCH_SIZE)));
  }
}

/** Copies all of this phone's records to the cloud as they are now. */
export async function push(
  {resolutions, goals, configurations, userConfigs, intervals}: SyncedStores,
  userId: string,
): Promise<void> {
  const path = (collection: string, id: string | number) => `${getPath(userId, collection)}/${id}`;
  const thisYear = new Date().getFullYear();
  // Read together: what is counted while the cloud answers belongs to the next push.
  const pushed = intervals.getUnpushedIntervals();
  const steps = {
    'hourly resolutions': resolutions
      .getHours()
      .map(fields => ({path: path('hourly_resolutions', fields.dayId), fields: {...fields}})),
    'daily resolutions': resolutions
      .getAllDailyStats()
      .map(fields => ({path: path('daily_resolutions', fields.dayId), fields: {...fields}})),
    'weekly resolutions': resolutions.getWeeklyStats().map(fields => ({
      path: path('weekly_resolutions', `${fields.weekId}_${fields.year || thisYear}`),
      fields: {...fields},
    })),
    'monthly resolutions': resolutions.getMonthlyStats().map(fields => ({
      path: path('monthly_resolutions', `${fields.monthId}_${fields.year || thisYear}`),
      fields: {...fields},
    })),
  };
  const userConfig = userConfigs.get();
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
  for (const [name, writes] of Object.entries(steps)) {
    logStep(name);
    waiting.push(...writes);
    const full = waiting.length - (waiting.length % MAX_BATCH_SIZE);
    await writeAll(waiting.slice(0, full));
    waiting = waiting.slice(full);
  }
  logStep('user configs');
  if (userConfig) {
    await writeAll([{path: getUserConfigsPath(userId), fields: {...userConfig}}]);
  }
  logStep('configurations');
  await writeAll(configurationWrites);
  logStep('goals');
  await writeAll(goalWrites);
  await writeAll(waiting);
  intervals.markAsPushed(pushed);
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
 * Brings the cloud's records to this phone, in place of its own. Measurements that the cloud doesn't
 * know yet are taken out of the totals first and are to be counted again, on top of the cloud's.
 */
export async function pull(
  stores: SyncedStores,
  userId: string,
  isWanted: () => boolean,
): Promise<void> {
  /** Skips what is no such document: it must not keep the others from coming back. */
  const readAll = async <Schema extends GenericSchema>(
    collection: string,
    schema: Schema,
  ): Promise<InferOutput<Schema>[]> => {
    const documents = await ask(firestore.readAll(getPath(userId, collection)));
    return documents.flatMap(fields => {
      const {success, output} = safeParse(schema, fields);
      return success ? [output] : [];
    });
  };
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
  if (!isWanted()) {
    return;
  }
  stores.transaction(() => {
    takeBackUnpushed(stores);
    stores.resolutions.syncHours(hourly);
    stores.resolutions.syncDaily(daily);
    stores.resolutions.syncWeekly(weekly);
    stores.resolutions.syncMonthly(monthly);
    if (userConfigs) {
      stores.userConfigs.fetchRemote(userConfigs);
    }
    stores.configurations.fetchRemote(configurations);
    stores.goals.fetchRemote(goals);
  });
}

function takeBackUnpushed({intervals, resolutions}: SyncedStores): void {
  const unpushed = intervals.getUnpushedIntervals();
  const dateRanges = createDateRanges();
  const locate = (moment: number) => findDateRange(dateRanges, moment);
  resolutions.add(sumUpIntervals(unpushed, locate, getWithdrawal));
  intervals.countAgain(unpushed);
}
