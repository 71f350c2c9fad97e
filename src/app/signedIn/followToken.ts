import {CommonActions} from '@react-navigation/native';
import {compareShallow, reaction, when} from 'mobx';
import {SPLASH_ANIMATION_DURATION} from '@/constants/animationConstants';
import {IS_ORVELLO} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {ChatService} from '@/services/chat/ChatService';
import {Logger} from '@/services/logger/Logger';
import {navigationRef} from '@/services/navigation/navigationRef';
import {getCurrentRouteName} from '@/services/navigation/navigationUtils';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import {FirebaseSignInLog} from './FirebaseSignInLog';
import {finishAssessment} from './finishAssessment';
import {loadUser} from './loadUser';
import {openRemoteAndSync} from './openRemoteAndSync';
import {prepareApp} from './prepareApp';

/** How much longer the splash may cover a start that still looks for the last session, in ms. */
const LONGEST_SEARCH = 5000;

/** Loads the user whose token the phone holds, or shows the sign-in pages. Gives back how to stop. */
export function followToken(store: RootStore): () => void {
  const {authStore, userStore} = store;
  const firebaseSignInLog = new FirebaseSignInLog();
  const splashTimers = new Set<ReturnType<typeof setTimeout>>();
  let isOver = false;
  let isStart = true;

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
    // Only the programs with exercises have a coach. Unknown ones count as such.
    const hasCoach = !(userStore.isPostureStandaloneUser || userStore.isZNTSensorless);
    if (!IS_ORVELLO && hasCoach) {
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

  const end = reaction(
    () => [authStore.jwt, authStore.isSkippedPhoneAddition, userStore.userFeatures],
    handleTokenChange,
    {fireImmediately: true, equals: compareShallow},
  );

  return () => {
    isOver = true;
    end();
    for (const timer of splashTimers) {
      clearTimeout(timer);
    }
    firebaseSignInLog.stop();
  };
}
