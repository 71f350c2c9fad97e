import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {useStore} from '@/stores/useStore';
import {lazyScreen} from '@/utils/lazyScreen';
import {unawaited} from '@/utils/unawaited';
import {phoneVerificationPendingCalc} from '../signedIn/phoneVerification';

// Loaded when needed: a start shows either the signed-in app or the sign-in pages.
const loadRootStack = () => import('./RootStackScreen');
const RootStack = lazyScreen(loadRootStack, 'RootStackScreen');
const AuthStack = lazyScreen(() => import('./AuthStackScreen'), 'AuthStackScreen');

/** ms; by then the app has read who was signed in */
const PRELOAD_DELAY = 500;

/** A record with no more fields belongs to nobody: a sign-out or a failed sign-up has left it. */
const FIELDS_OF_NOBODY = 5;

/** Nothing while the splash plays behind the app, then the signed-in app or the sign-in pages. */
export const AppNavigation = observer(function AppNavigation() {
  const {authStore, userStore, language} = useStore();
  const {currentUser, userFeatures} = userStore;
  const isAuthorized = !!currentUser && Object.keys(currentUser).length > FIELDS_OF_NOBODY;
  const isSignedIn = isAuthorized && !phoneVerificationPendingCalc(authStore, currentUser);
  const setupIsDone = currentUser?.isSetupDone;

  useEffect(() => {
    const preload = async () => {
      if (!isSignedIn) {
        return AuthStack.load();
      }
      // Before its second import, which would close the app if this one fails.
      await RootStack.load();
      const {loadFirstPage, loadNextPages} = await loadRootStack();
      await loadFirstPage({setupIsDone, features: userFeatures});
      // Once the user has a page to look at, this would hold them up.
      if (setupIsDone && authStore.showSplash) {
        await loadNextPages(userFeatures);
      }
    };
    const timer = setTimeout(() => unawaited('Loading the first pages', preload()), PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, [isSignedIn, setupIsDone, userFeatures, authStore]);

  if (authStore.showSplash) {
    return null;
  }
  return (
    <>
      {/* A phone can hold back the token for a while. Until then the user may also sign in by hand. */}
      {isSignedIn && authStore.jwt ? (
        <RootStack setupIsDone={setupIsDone} features={userFeatures} language={language} />
      ) : (
        <AuthStack />
      )}
      <BlockingLoader visible={userStore.isLoggingOut} />
    </>
  );
});
