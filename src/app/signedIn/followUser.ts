import {compareShallow, reaction} from 'mobx';
import {IS_ORVELLO} from '@/constants/appConstants';
import {changeLanguage} from '@/i18n/i18n';
import {type AppStateName, appState} from '@/platform/appState';
import type {FirebaseUser} from '@/platform/firebaseAuth';
import {ChatService} from '@/services/chat/ChatService';
import {CoachNotes} from '@/services/chat/CoachNotes';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {
  clearCrashlyticsUserDetails,
  setCrashlyticsUserDetails,
} from '@/services/remoteConfig/setCrashlyticsUserDetails';
import {session} from '@/services/session';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import {FirebaseDLService} from '../links/FirebaseDLService';
import {followToken} from './followToken';
import {LegacyDataImport} from './LegacyDataImport';
import {openRemoteAndSync} from './openRemoteAndSync';
import {leavePhoneVerification, redirectToPhoneVerification} from './phoneVerification';
import {purgeOldIntervalsIfDue} from './purgeOldIntervals';

/**
 * Does what depends on who is signed in, for as long as the app is on show. Gives back how to stop.
 * Every `whenever` runs at once and again after each change; their order is the order of the work.
 */
export function followUser(store: RootStore): () => void {
  const {authStore, userStore, postureStore} = store;
  const linkHandler = new FirebaseDLService(userStore);
  const legacyData = new LegacyDataImport(store);
  const ends: (() => void)[] = [];

  const whenever = (read: () => unknown[], react: () => void): void => {
    ends.push(reaction(read, react, {fireImmediately: true, equals: compareShallow}));
  };

  const handleAppActivation = (state: AppStateName): void => {
    if (state === 'active') {
      // The user's record comes with what opens the cloud, if that has failed before.
      const isCloudClosed = userStore.currentUser?.userId && !FirebaseAuthService.isAuthenticated();
      const synced = isCloudClosed ? userStore.refreshUser() : openRemoteAndSync(store);
      unawaited('Syncing with the cloud', synced);
      postureStore.intervalManager.generateTimeStamps();
      unawaited('Deleting old measurements', purgeOldIntervalsIfDue(postureStore.intervalManager));
    }
  };

  const handleFirebaseUser = (user: FirebaseUser | null): void => {
    if (user && userStore.currentUser?.userId) {
      unawaited('Syncing with the cloud', openRemoteAndSync(store));
    }
  };

  const recogniseUser = (): void => {
    const {currentUser} = userStore;
    if (currentUser) {
      unawaited('Naming the user to crash reports', setCrashlyticsUserDetails(currentUser));
    }
  };

  const sendNotesToCoach = (): void => {
    const userId = userStore.currentUser?.userId;
    if (userId) {
      void CoachNotes.deliver(String(userId));
    }
  };

  const askForPhone = (): void => {
    if (userStore.currentUser) {
      unawaited('Asking for the phone number', redirectToPhoneVerification(store));
    }
  };

  ends.push(session.onEnd(clearCrashlyticsUserDetails));
  ends.push(appState.subscribe(handleAppActivation));
  if (FirebaseAuthService.isFirebaseAuthAvailable()) {
    ends.push(FirebaseAuthService.onAuthStateChanged(handleFirebaseUser));
  }
  // Shows what the phone holds as soon as it has found its user, however slow the server is.
  whenever(() => [userStore.currentUser?.userId], postureStore.uptimeGoalManager.startSyncing);
  ends.push(followToken(store));
  if (IS_ORVELLO) {
    whenever(
      () => [userStore.currentUser, authStore.authType, authStore.isSkippedPhoneAddition],
      askForPhone,
    );
    ends.push(
      reaction(
        () => Boolean(authStore.jwt),
        isSessionOpen => isSessionOpen || leavePhoneVerification(),
      ),
    );
  }
  whenever(() => [userStore.currentUser], recogniseUser);
  ends.push(linkHandler.subscribeForegroundEvents());
  void linkHandler.subscribeBackgroundEvents();
  whenever(
    () => [userStore.currentUser],
    () => legacyData.startIfDue(),
  );
  whenever(() => [userStore.currentUser?.userId, ChatService.listIsReady], sendNotesToCoach);
  whenever(
    () => [store.language],
    () => unawaited('Changing the language', changeLanguage(store.language)),
  );

  return () => {
    for (const end of ends) {
      end();
    }
    legacyData.stop();
  };
}
