import {
  boolean,
  fallback,
  type GenericSchema,
  type InferOutput,
  nullable,
  number,
  object,
  optional,
  parse,
  pipe,
  record,
  string,
  transform,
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
import {type CloudChanges, nameRecord} from './CloudChanges';
import type {CloudPush} from './CloudPush';
import type {ConfigurationsOld} from './Configurations';
import type {Goals} from './Goals';
import type {Intervals, StoredInterval} from './Intervals';
import {createDateRanges, findDateRange} from './resolutions/dateRanges';
import {readHour, totalsShape} from './resolutions/hourShape';
import {getWithdrawal} from './resolutions/intervalData';
import type {Resolutions} from './resolutions/Resolutions';
import {getLocalStart, type PassTotals, sumUpIntervals} from './resolutions/sumUpIntervals';
import type {UserConfigsOld} from './UserConfigs';

/** The stores that have a copy in the cloud, and what the phone knows of it. */
export interface SyncedStores {
  resolutions: Resolutions;
  goals: Goals;
  configurations: ConfigurationsOld;
  userConfigs: UserConfigsOld;
  intervals: Intervals;
  cloudPush: CloudPush;
  cloudChanges: CloudChanges;
  transaction<Result>(work: () => Result): Result;
}

/** ms */
const ANSWER_TIMEOUT = 15_000;
/** ms; a collection can hold years. */
const COLLECTION_TIMEOUT = 60_000;

const getPath = (userId: string, collection: string) => `users/${userId}/${collection}`;
const getUserConfigsPath = (userId: string) => `${getPath(userId, 'user_configs')}/current`;

/** Rejects once the person has signed out, so no step follows. */
const ask = <Answer>(request: Promise<Answer>, timeout = ANSWER_TIMEOUT): Promise<Answer> =>
  session.keep(withTimeout(request, timeout, 'The cloud'));

const log = (severity: LogSeverity, event: QAEvent, message: string): void =>
  Logger.log(severity, LogTag.DATBASE, event, message);

/** Both stamps are times in ms as text. One that can't be read counts as 0. */
const readStamp = (stamp: string | undefined): number => Number.parseInt(stamp ?? '', 10) || 0;

// What documents hold. They may have more fields; what can't be read counts as missing.

const dayId = pipe(number(), transform(asDayId));
const HourlyDocument = object({
  dayId,
  intervals: pipe(
    record(string(), unknown()),
    transform(hours =>
      Object.fromEntries(
        Object.entries(hours).flatMap(([hour, value]) => {
          const data = readHour(value);
          return data ? [[hour, typeof value === 'string' ? value : JSON.stringify(data)]] : [];
        }),
      ),
    ),
  ),
});
const DailyDocument = object({dayId, ...totalsShape});
const WeeklyDocument = object({weekId: number(), year: number(), ...totalsShape});
const MonthlyDocument = object({monthId: number(), year: number(), ...totalsShape});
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

/**
 * Finds out which pushes have arrived that this phone got no answer to. One that it has given up can still
 * arrive, until the cloud has another one's stamp.
 */
export function settlePushes(stores: SyncedStores, cloud?: CloudConfigs): void {
  const {cloudPush, cloudChanges, intervals} = stores;
  const last = cloudPush.get();
  const arrived = last && cloud?.LastPushes[last.phone];
  if (!arrived) {
    return;
  }
  stores.transaction(() => {
    intervals.endPush(readStamp(arrived));
    cloudChanges.endPush(readStamp(arrived));
  });
}

/**
 * Decides about measurements that this phone had when nobody knew any more whose they were: they are this
 * person's if the cloud knows the pushes of the phone that took them.
 */
export function settleUnclaimed(stores: SyncedStores, cloud?: CloudConfigs): void {
  const {cloudPush, intervals, resolutions} = stores;
  if (intervals.getUnclaimed().length === 0) {
    return;
  }
  const last = cloudPush.get();
  const arrived = last && cloud?.LastPushes[last.phone];
  stores.transaction(() => {
    intervals.deleteUnclaimed(arrived ? readStamp(arrived) : undefined);
    resolutions.add(sumUp(intervals.getUnclaimed()));
    intervals.claim();
    // They may be a copy, and the phone that took them still in use.
    cloudPush.forget();
  });
}

/** A record on its way to the cloud. */
interface CloudCopy extends CloudWrite {
  /** As `CloudChanges` names it. */
  name: string;
}

/**
 * Copies the records to the cloud that it lacks. Every batch brings its own stamp, so that each leaves both
 * sides equal as far as it goes. The first one takes all measurements that the cloud doesn't know, and the
 * totals with them.
 */
export async function push(
  stores: SyncedStores,
  userId: string,
  cloudStamp: string | undefined,
): Promise<void> {
  const {userConfigs, cloudChanges} = stores;
  if (!cloudStamp || cloudStamp !== userConfigs.get()?.LastSyncedAt) {
    cloudChanges.noteAll();
  }
  let lastStamp = cloudStamp;
  do {
    lastStamp = await pushBatch(stores, userId, lastStamp);
    // What was counted while the cloud answered goes there, too.
  } while (cloudChanges.exist());
}

/** Returns the stamp that both sides have then. */
async function pushBatch(
  stores: SyncedStores,
  userId: string,
  cloudStamp: string | undefined,
): Promise<string> {
  const {userConfigs, intervals, cloudPush, cloudChanges} = stores;
  const {LastSyncedAt: _, ...userConfig} = userConfigs.get() ?? {};
  const path = getUserConfigsPath(userId);
  // All is read in one step. The stamp is later than each before it, even if a clock was set back.
  const stamp = Math.max(
    Date.now(),
    readStamp(cloudStamp) + 1,
    readStamp(cloudPush.get()?.stamp) + 1,
  );
  const changed = new Set(cloudChanges.getNames());
  const copies = readCopies(stores, userId).filter(({name}) => changed.has(name));
  const measured = nameTotals(sumUpUnpushed(stores));
  const batch = [
    ...copies.filter(({name}) => measured.has(name)),
    ...copies.filter(({name}) => !measured.has(name)),
  ].slice(0, MAX_BATCH_SIZE - 1);
  // The last batch ends all changes, also those of records that are gone: the cloud keeps its copy.
  const names = batch.length < copies.length ? batch.map(({name}) => name) : [...changed];
  const {phone} = stores.transaction(() => {
    cloudChanges.beginPush(names, stamp);
    intervals.beginPush(stamp);
    return cloudPush.begin(String(stamp));
  });
  const stamps = {LastSyncedAt: String(stamp), LastPushes: {[phone]: String(stamp)}};
  const writes = [
    ...batch.map(({name: __, ...write}) => write),
    {path, fields: {...userConfig, ...stamps}},
  ];
  // Another phone that pushes meanwhile has the newer days.
  await ask(firestore.merge(writes, {path, fields: {LastSyncedAt: cloudStamp ?? null}}));
  stores.transaction(() => {
    intervals.endPush(stamp);
    cloudChanges.endPush(stamp);
    userConfigs.setLastSync(String(stamp));
  });
  return String(stamp);
}

/** All records as the cloud is to have them. */
function readCopies({resolutions, goals, configurations}: SyncedStores, userId: string) {
  const thisYear = new Date().getFullYear();
  const copy = (
    name: string,
    collection: string,
    id: string | number,
    fields: object,
  ): CloudCopy => ({
    name,
    path: `${getPath(userId, collection)}/${id}`,
    fields: {...fields},
  });
  const steps: Record<string, () => CloudCopy[]> = {
    'hourly resolutions': () =>
      resolutions
        .getHours()
        .map(day =>
          copy(nameRecord('HourlyResolution', day.dayId), 'hourly_resolutions', day.dayId, day),
        ),
    'daily resolutions': () =>
      resolutions
        .getAllDailyStats()
        .map(day =>
          copy(nameRecord('DailyResolution', day.dayId), 'daily_resolutions', day.dayId, day),
        ),
    'weekly resolutions': () =>
      resolutions.getWeeklyStats().map(week => {
        const id = `${week.weekId}_${week.year || thisYear}`;
        return copy(nameRecord('WeeklyResolution', week.weekId), 'weekly_resolutions', id, week);
      }),
    'monthly resolutions': () =>
      resolutions.getMonthlyStats().map(month => {
        const id = `${month.monthId}_${month.year || thisYear}`;
        return copy(
          nameRecord('MonthlyResolution', month.monthId),
          'monthly_resolutions',
          id,
          month,
        );
      }),
    // They go with the stamp.
    'user configs': () => [],
    configurations: () =>
      configurations.getAllData().map((record, index) => {
        const id = record.name || `config_${index}`;
        return copy(nameRecord('Configurations', record.name), 'configurations', id, record);
      }),
    goals: () =>
      goals.getAll().map(goal => copy(nameRecord('Goals', goal.dayId), 'goals', goal.dayId, goal)),
  };
  return Object.entries(steps).flatMap(([title, read]) => {
    const text = `Starting local to Firestore Sync ${title}`;
    log(LogSeverity.INFO, QAEvents.LOCAL_SYNC_FIRESTORE, text);
    return read();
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
    parse(
      listOf(schema),
      await ask(firestore.readAll(getPath(userId, collection)), COLLECTION_TIMEOUT),
    );
  const [hourly, daily, weekly, monthly, userConfigs, configurations, goals] = await Promise.all([
    readStep('hourly resolutions', () => readAll('hourly_resolutions', HourlyDocument)),
    readStep('daily resolutions', () => readAll('daily_resolutions', DailyDocument)),
    readStep('weekly resolutions', () => readAll('weekly_resolutions', WeeklyDocument)),
    readStep('monthly resolutions', () => readAll('monthly_resolutions', MonthlyDocument)),
    readStep('user configs', () => readCloudConfigs(userId)),
    readStep('configurations', () => readAll('configurations', ConfigurationDocument)),
    readStep('goals', () => readAll('goals', GoalDocument)),
  ]);
  replaceTotals(stores, stores.intervals.getUnpushedIntervals(), () => {
    stores.resolutions.syncHours(hourly);
    stores.resolutions.syncDaily(daily);
    stores.resolutions.syncWeekly(weekly);
    stores.resolutions.syncMonthly(monthly);
    // If another phone has changed some records meanwhile, this stamp is too old for a push.
    stores.userConfigs.fetchRemote({...userConfigs, LastSyncedAt: cloudStamp});
    stores.configurations.fetchRemote(configurations);
    stores.goals.fetchRemote(goals);
    stores.cloudChanges.forget([
      ...hourly.map(({dayId: id}) => nameRecord('HourlyResolution', id)),
      ...daily.map(({dayId: id}) => nameRecord('DailyResolution', id)),
      ...weekly.map(({weekId}) => nameRecord('WeeklyResolution', weekId)),
      ...monthly.map(({monthId}) => nameRecord('MonthlyResolution', monthId)),
      ...configurations.map(({name}) => nameRecord('Configurations', name)),
      ...goals.map(({dayId: id}) => nameRecord('Goals', id)),
    ]);
  });
}

/** Lets others take the place of stored totals. These intervals, which they lack, are part of both. */
export const replaceTotals = <Result>(
  {resolutions, transaction}: Pick<SyncedStores, 'resolutions' | 'transaction'>,
  intervals: readonly StoredInterval[],
  replace: () => Result,
): Result =>
  transaction(() => {
    resolutions.add(sumUp(intervals, getWithdrawal));
    const result = replace();
    resolutions.add(sumUp(intervals));
    return result;
  });

type GetShare = Parameters<typeof sumUpIntervals>[2];

/** Takes them oldest first, however old they are. */
function sumUp(intervals: readonly StoredInterval[], getShare?: GetShare): PassTotals {
  const [oldest] = intervals;
  const dateRanges = createDateRanges(oldest && getLocalStart(oldest));
  return sumUpIntervals(intervals, moment => findDateRange(dateRanges, moment), getShare);
}

/** What this phone has added to its totals and the cloud's lack. */
export const sumUpUnpushed = ({intervals}: Pick<SyncedStores, 'intervals'>): PassTotals =>
  sumUp(intervals.getUnpushedIntervals());

/** The records that hold them. */
const nameTotals = ({days, weeks, months}: PassTotals): ReadonlySet<string> =>
  new Set([
    ...Object.keys(days).flatMap(id => [
      nameRecord('HourlyResolution', id),
      nameRecord('DailyResolution', id),
    ]),
    ...Object.keys(weeks).map(id => nameRecord('WeeklyResolution', id)),
    ...Object.keys(months).map(id => nameRecord('MonthlyResolution', id)),
  ]);
