import {AnalyticAttributes} from '@/constants/analyticProperties';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Database} from '@/database/Database';
import {BrazeAnalyticsProvider} from '@/services/analytics/BrazeAnalyticsProvider';
import {setAnalyticsAttribute} from '@/services/analytics/controlAnalytics';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';

/**
 * Brings the phone's posture records and their copy in the cloud together. `followUser` calls it again
 * when Firebase, which opens the cloud, has answered late.
 */
export async function openRemoteAndSync({
  authStore,
  userStore,
  postureStore,
}: RootStore): Promise<void> {
  if (!authStore.jwt) {
    return;
  }
  const userId = userStore.currentUser?.userId;
  if (!userId) {
    Logger.log(
      LogSeverity.WARN,
      LogTag.DATBASE,
      QAEvents.REMOTE_REALM_TO_FIRESTORE,
      'User ID is undefined, skipping realm connection',
    );
    return;
  }
  const id = String(userId);
  BrazeAnalyticsProvider.setInternalUserId(id);
  setAnalyticsAttribute(AnalyticAttributes.internalUserId, id);
  if (!FirebaseAuthService.isAuthenticated()) {
    return;
  }
  const isSessionOpen = session.track();
  const synchronise = async () => {
    await Database.migrateRemoteRealmToFirestore(id);
    // The records of somebody who has signed out must not come back to the phone.
    if (isSessionOpen()) {
      await Database.syncRemoteData(
        () => unawaited("Taking over the cloud's goal", postureStore.uptimeGoalManager.init()),
        id,
      );
    }
  };
  await Database.openRemoteConnection(authStore.jwt, id, () =>
    unawaited('Syncing with the cloud', synchronise()),
  );
}
