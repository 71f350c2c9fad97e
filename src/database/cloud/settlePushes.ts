import type {Stores} from '../DatabaseFile';
import {sumUpAll} from '../resolutions/sumUpIntervals';
import {type CloudConfigs, readStamp} from './documents';

/**
 * Finds out which pushes have arrived that this phone got no answer to. One that it has given up can still
 * arrive, until the cloud has another one's stamp.
 */
export function settlePushes(stores: Stores, cloud: CloudConfigs | undefined): void {
  const {database, cloudChanges, intervals, userConfigs} = stores;
  const arrived = getArrivedStamp(stores, cloud);
  if (arrived === undefined) {
    return;
  }
  database.transaction(() => {
    intervals.endPush(arrived);
    cloudChanges.endPush(arrived);
    // Only a phone with all of the cloud's records can push, and nobody has pushed since.
    if (cloud?.LastSyncedAt === String(arrived)) {
      userConfigs.setLastSync(String(arrived));
    }
  });
}

/**
 * Decides about measurements that this phone had when nobody knew any more whose they were: they are this
 * person's if the cloud knows the pushes of the phone that took them.
 */
export function settleUnclaimed(stores: Stores, cloud: CloudConfigs | undefined): void {
  const {database, cloudPush, intervals, resolutions} = stores;
  if (intervals.getUnclaimed().length === 0) {
    return;
  }
  const arrived = getArrivedStamp(stores, cloud);
  database.transaction(() => {
    intervals.deleteUnclaimed(arrived);
    resolutions.add(sumUpAll(intervals.getUnclaimed()));
    intervals.claim();
    // They may be a copy, and the phone that took them still in use.
    cloudPush.forget();
  });
}

/** Of the latest push from this phone that the cloud has. */
function getArrivedStamp({cloudPush}: Stores, cloud: CloudConfigs | undefined): number | undefined {
  const last = cloudPush.get();
  const arrived = last && cloud?.LastPushes[last.phone];
  return arrived ? readStamp(arrived) : undefined;
}
