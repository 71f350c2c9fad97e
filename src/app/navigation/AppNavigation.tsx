import {observer} from 'mobx-react-lite';
import {lazy, Suspense, useEffect} from 'react';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Splash} from '@/screens/auth/Splash';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {phoneVerificationPendingCalc} from '../signedIn/phoneVerification';

// Loaded when needed: a start shows either the signed-in app or the sign-in pages.
const loadRootStack = () => import('./RootStackScreen');
const loadAuthStack = () => import('./AuthStackScreen');
const RootStack = lazy(async () => ({default: (await loadRootStack()).RootStackScreen}));
const AuthStack = lazy(async () => ({default: (await loadAuthStack()).AuthStackScreen}));

/** ms; the splash screen is drawn first, then covers the loading */
const PRELOAD_DELAY = 500;

/** A record with no more fields belongs to nobody: a sign-out or a failed sign-up has left it. */
const FIELDS_OF_NOBODY = 5;

/** The splash screen, then the signed-in app or the sign-in pages. */
export const AppNavigation = observer(function AppNavigation() {
  const {authStore, userStore, language} = useStore();
  const {currentUser, userFeatures} = userStore;
  const isAuthorized = !!currentUser && Object.keys(currentUser).length > FIELDS_OF_NOBODY;
  const isSignedIn = isAuthorized && !phoneVerificationPendingCalc(authStore, currentUser);

  useEffect(() => {
    const load = isSignedIn ? loadRootStack : loadAuthStack;
    const timer = setTimeout(() => unawaited('Loading the first page', load()), PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, [isSignedIn]);

  if (authStore.showSplash) {
    return <Splash />;
  }
  return (
    <>
      <Suspense fallback={null}>
        {isSignedIn ? (
          <RootStack
            setupIsDone={currentUser.isSetupDone}
            features={userFeatures}
            language={language}
          />
        ) : (
          <AuthStack />
        )}
      </Suspense>
      <BlockingLoader visible={userStore.isLoggingOut} />
    </>
  );
});
