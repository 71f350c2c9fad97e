import {IS_KINDRA} from '@/constants/appConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {FeatureType} from '@/constants/userConstants';
import {Database} from '@/database/Database';
import {VexaDatabase} from '@/database/VexaDatabase';
import {BluetoothService} from '@/device/BluetoothService';
import {Analytics} from '@/services/analytics/Analytics';
import {
  KafkaAnalyticsProvider,
  SegmentAnalyticsProvider,
} from '@/services/analytics/analyticsProviders';
import {AudioService} from '@/services/audio/AudioService';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import type {FirebaseSignInLog} from './FirebaseSignInLog';
import {openRemoteAndSync} from './openRemoteAndSync';
import {purgeOldIntervalsIfDue} from './purgeOldIntervals';

/** What the app needs before it takes in the signed-in user. A part that fails stops no other. */
export async function prepareApp(
  store: RootStore,
  firebaseSignInLog: FirebaseSignInLog,
): Promise<void> {
  // Remote configuration can take seconds, in which the user's record already loads.
  Analytics.waitForSetup(setUpAnalytics());
  await runAll([
    () => firebaseSignInLog.start(),
    () => Database.openLocalConnection(),
    ...(IS_KINDRA ? [() => AudioService.prepare()] : []),
    ...(store.userStore.userFeatures === FeatureType.ZNT
      ? [() => VexaDatabase.openConnection()]
      : []),
  ]);
  unawaited('Syncing with the cloud', openRemoteAndSync(store));
  unawaited(
    'Deleting old measurements',
    purgeOldIntervalsIfDue(store.postureStore.intervalManager),
  );
  await Logger.setExtraData(BluetoothService);
}

async function setUpAnalytics(): Promise<void> {
  await runAll([() => FirebaseRCService.waitForValues()]);
  await runAll([() => SegmentAnalyticsProvider.setup(), () => KafkaAnalyticsProvider.setup()]);
}

async function runAll(steps: readonly (() => unknown)[]): Promise<void> {
  const results = await Promise.allSettled(steps.map(async step => step()));
  for (const result of results) {
    if (result.status === 'rejected') {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.AUTH,
        QAEvents.AUTH_INIT,
        `${LogEventProps.ERROR}: Error in preparing app ${result.reason}`,
      );
    }
  }
}
