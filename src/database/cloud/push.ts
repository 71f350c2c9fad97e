import {QAEvents} from '@/constants/logEvents';
import {type CloudWrite, firestore, MAX_BATCH_SIZE} from '@/platform/firestore';
import type {Stores} from '../DatabaseFile';
import {logStep} from '../log';
import {type PassTotals, sumUpAll} from '../resolutions/sumUpIntervals';
import {nameRecord} from './CloudChanges';
import {COPIED_RECORDS} from './copiedRecords';
import {ask, getUserConfigsPath, readStamp} from './documents';

/**
 * Copies the records to the cloud that it lacks. Every batch brings its own stamp, so that each leaves both
 * sides equal as far as it goes. The first one takes all measurements that the cloud doesn't know, and the
 * totals with them.
 */
export async function push(
  stores: Stores,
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
  stores: Stores,
  userId: string,
  cloudStamp: string | undefined,
): Promise<string> {
  const {database, userConfigs, intervals, cloudPush, cloudChanges} = stores;
  const {LastSyncedAt: _, ...userConfig} = userConfigs.get() ?? {};
  const path = getUserConfigsPath(userId);
  // All is read in one step. The stamp is later than each before it, even if a clock was set back.
  const stamp = Math.max(
    Date.now(),
    readStamp(cloudStamp) + 1,
    readStamp(cloudPush.get()?.stamp) + 1,
  );
  const names = selectChanges(stores);
  // Some may be gone: the cloud keeps its copy.
  const copies = readCopies(stores, names, userId);
  const {phone} = database.transaction(() => {
    cloudChanges.beginPush(names, stamp);
    intervals.beginPush(stamp);
    return cloudPush.begin(String(stamp));
  });
  const stamps = {LastSyncedAt: String(stamp), LastPushes: {[phone]: String(stamp)}};
  const writes = [...copies, {path, fields: {...userConfig, ...stamps}}];
  // Another phone that pushes meanwhile has the newer days.
  await ask(firestore.merge(writes, {path, fields: {LastSyncedAt: cloudStamp ?? null}}));
  database.transaction(() => {
    intervals.endPush(stamp);
    cloudChanges.endPush(stamp);
    userConfigs.setLastSync(String(stamp));
  });
  return String(stamp);
}

/** The names of the records for the next batch, which also has to hold the stamp. */
function selectChanges({cloudChanges, intervals}: Stores): string[] {
  const changed = cloudChanges.getNames();
  if (changed.length < MAX_BATCH_SIZE) {
    return changed;
  }
  // Only now, as it takes long after weeks offline.
  const measured = nameTotals(sumUpAll(intervals.getUnpushedIntervals()));
  return [
    ...changed.filter(name => measured.has(name)),
    ...changed.filter(name => !measured.has(name)),
  ].slice(0, MAX_BATCH_SIZE - 1);
}

/** The records with these names as the cloud is to have them. */
const readCopies = (stores: Stores, names: readonly string[], userId: string): CloudWrite[] =>
  COPIED_RECORDS.flatMap(({title, read}) => {
    logStep(QAEvents.LOCAL_SYNC_FIRESTORE, `Starting local to Firestore Sync ${title}`);
    return read(stores, names, userId);
  });

/** The names of the records that hold these totals. */
const nameTotals = ({days, weeks, months}: PassTotals): ReadonlySet<string> =>
  new Set([
    ...Object.keys(days).flatMap(id => [
      nameRecord('HourlyResolution', id),
      nameRecord('DailyResolution', id),
    ]),
    ...Object.keys(weeks).map(id => nameRecord('WeeklyResolution', id)),
    ...Object.keys(months).map(id => nameRecord('MonthlyResolution', id)),
  ]);
