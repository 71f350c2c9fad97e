import {LAST_OLD_INTERVAL_PURGE} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {IntervalsManager} from '@/stores/posture/IntervalsManager';
import {isRecent} from '@/utils/isRecent';

/** ms; 48 hours */
const PURGE_INTERVAL = 172_800_000;

/** Every other day the phone lets go of the measurements that it has summed up long ago. */
export async function purgeOldIntervalsIfDue(
  intervalManager: Pick<IntervalsManager, 'countAll'>,
): Promise<void> {
  const lastPurge = await AsyncStorage.get<number>(LAST_OLD_INTERVAL_PURGE);
  if (lastPurge && isRecent(lastPurge, PURGE_INTERVAL)) {
    return;
  }
  // Without an open database there is nothing to purge from, and the next occasion tries again.
  if (Database.intervals) {
    // A sensor that was away for long may have brought some that are old already.
    await intervalManager.countAll();
    Database.intervals.deleteOldIntervals();
    await AsyncStorage.set(LAST_OLD_INTERVAL_PURGE, Date.now());
  }
}
