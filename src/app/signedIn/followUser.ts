import {CommonActions} from '@react-navigation/native';
import {compareShallow, reaction, when} from 'mobx';
import {SPLASH_ANIMATION_DURATION} from '@/constants/animationConstants';
import {IS_ORVELLO} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Database} from '@/database/Database';
import {changeLanguage} from '@/i18n/i18n';
import {type AppStateName, appState} from '@/platform/appState';
import type {FirebaseUser} from '@/platform/firebaseAuth';
import {ChatService} from '@/services/chat/ChatService';
import {CoachNotes} from '@/services/chat/CoachNotes';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {Logger} from '@/services/logger/Logger';
import {navigationRef} from '@/services/navigation/navigationRef';
import {getCurrentRouteName} from '@/services/navigation/navigationUtils';
import {
  clearCrashlyticsUserDetails,
  setCrashlyticsUserDetails,
} from '@/services/remoteConfig/setCrashlyticsUserDetails';
import {session} from '@/services/session';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import {FirebaseDLService} from '../links/FirebaseDLService';
import {FirebaseSignInLog} from './FirebaseSignInLog';
import {finishAssessment} from './finishAssessment';
import {LegacyDataImport} from './LegacyDataImport';
import {loadUser} from './loadUser';
import {openRemoteAndSync} from './openRemoteAndSync';
import {leavePhoneVerification, redirectToPhoneVerification} from './phoneVerification';
import {prepareApp} from './prepareApp';
import {purgeOldIntervalsIfDue} from './purgeOldIntervals';

/** How much longer the splash may cover a start that still looks for the last session, in ms. */
const LONGEST_SEARCH = 5000;

/**
 * Does what depends on who is signed in, for as long as the app is on show. Gives back how to stop.
 * Every `whenever` runs at once and again after each change; their order is the order of the work.
 */
export function followUser(store: RootStore): () => void {
  const {authStore, userStore, postureStore} = store;
  const firebaseSignInLog = new FirebaseSignInLog();
  const linkHandler = new FirebaseDLService(userStore);
  const legacyData = new LegacyDataImport(store);
  const splashTimers = new Set<ReturnType<typeof setTimeout>>();
  const ends: (() => void)[] = [];
  let isOver = false;
  let isStart = true;

  const whenever = (read: () => unknown[], react: () => void): void => {
    ends.push(reaction(read, react, {fireImmediately: true, equals: compareShallow}));
  };

  /** The splash animation plays to its end, whatever was ready before. */
  const afterSplash = (next: () => void): void => {
    if (!isOver) {
      splashTimers.add(setTimeout(next, SPLASH_ANIMATION_DURATION));
    }
  };

  const hideSplash = (): void => authStore.setShowSplash(false);

  const loadSignedInUser = async (): Promise<void> => {
    const isKnown = Boolean(userStore.currentUser?.userId);
    const isFirstLoad = isStart;
    isStart = false;
    await prepareApp(store, firebaseSignInLog);
    afterSplash(hideSplash);
    // They may have signed out meanwhile.
    if (!authStore.jwt) {
      return;
    }
    await loadUser(store).finally(() => {
      if (isFirstLoad) {
        unawaited('Finishing the last assessment', finishAssessment(store));
      }
    });
    if (!isKnown) {
      // Whose documents to fetch is known only now.
      unawaited('Syncing with the cloud', openRemoteAndSync(store));
    }
    Logger.log(LogSeverity.INFO, LogTag.AUTH, QAEvents.AUTH_INIT);
    // Only the programs with exercises have a coach.
    if (!IS_ORVELLO && userStore.hasKindraFeature) {
      unawaited('Starting the chat', ChatService.init());
    }
  };

  const showSignIn = async (): Promise<void> => {
    // On a slow phone the user's record can be there before their token. Their pages need both.
    await when(() => authStore.isSettled, {timeout: LONGEST_SEARCH}).catch(() => {});
    if (isOver) {
      return;
    }
    hideSplash();
    if (IS_ORVELLO && getCurrentRouteName() === 'Splash') {
      navigationRef.dispatch(CommonActions.reset({index: 0, routes: [{name: 'Landing'}]}));
    }
  };

  const handleTokenChange = (): void => {
    if (authStore.jwt) {
      unawaited('Loading the user', loadSignedInUser());
    } else {
      afterSplash(() => void showSignIn());
    }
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
    if (currentUser?.userId) {
      unawaited('Checking whose records the phone holds', Database.verifyUser(currentUser.userId));
    }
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
  postureStore.uptimeGoalManager.startSyncing();
  whenever(
    () => [authStore.jwt, authStore.isSkippedPhoneAddition, userStore.userFeatures],
    handleTokenChange,
  );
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
    isOver = true;
    for (const end of ends) {
      end();
    }
    for (const timer of splashTimers) {
      clearTimeout(timer);
    }
    firebaseSignInLog.stop();
    legacyData.stop();
  };
}
