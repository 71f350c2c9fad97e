import {CommonActions} from '@react-navigation/native';
import {IS_KINDRA} from '@/constants/appConstants';
import {navigationRef} from '@/services/navigation/navigationRef';
import {waitForNavigationToBeReady} from '@/services/navigation/navigationUtils';
import {LOGIN_AUTH_TYPE} from '@/stores/auth/AuthStore';
import type {RootStore} from '@/stores/RootStore';

/** Pages on which the user is giving or verifying the phone number already. */
const PHONE_PAGES = ['VerificationCode', 'Signup', 'Login'];

/** The message that there is no network, and the policies that those pages link to. */
const PAGES_ABOVE = ['NoInternetModal', 'VelmoWebView'];

/** The page that the user is on, also while it lies beneath one of these. */
const getOpenPage = (): string | undefined =>
  navigationRef.current?.getRootState()?.routes.findLast(({name}) => !PAGES_ABOVE.includes(name))
    ?.name;

/** True when the user still has to give a phone number, or the code that was sent to it. */
export function phoneVerificationPendingCalc(
  {isSkippedPhoneAddition}: {readonly isSkippedPhoneAddition: boolean},
  user: {readonly phone?: string | null; readonly phoneStatus?: string | null} | null | undefined,
): boolean {
  if (IS_KINDRA || user?.phoneStatus === 'VERIFIED' || isSkippedPhoneAddition) {
    return false;
  }
  return !user?.phone || user.phoneStatus === 'PENDING';
}

/** Without a session these pages lead nowhere; a forgotten password has a token of its own. */
const needsSession = ({name, params = {}}: {name: string; params?: object}): boolean =>
  name === 'Login' || (name === 'VerificationCode' && !('token' in params));

/** Takes somebody whose session has ended meanwhile back to the first page. */
export function leavePhoneVerification(): void {
  if (navigationRef.isReady() && navigationRef.getRootState()?.routes.some(needsSession)) {
    navigationRef.dispatch(CommonActions.reset({index: 0, routes: [{name: 'Landing'}]}));
  }
}

/** Takes a user whose phone is not verified to the page on which they left off. */
export async function redirectToPhoneVerification({
  authStore,
  userStore,
}: RootStore): Promise<void> {
  await waitForNavigationToBeReady();
  const {currentUser} = userStore;
  const {authType, isSkippedPhoneAddition} = authStore;
  if (!currentUser?.userId || !authType || isSkippedPhoneAddition) {
    return;
  }
  const page = getOpenPage();
  // Without a page, Android is drawing the app anew. The new drawing asks by itself.
  if (!page || PHONE_PAGES.includes(page)) {
    return;
  }
  if (!phoneVerificationPendingCalc(authStore, currentUser)) {
    return;
  }
  if (authType === LOGIN_AUTH_TYPE) {
    navigationRef.dispatch(CommonActions.navigate('Login', undefined, {pop: true}));
    return;
  }
  // The page takes the number from the record. This one may still be that of the last run, with a number that
  // the user has corrected since.
  const params = {email: currentUser.emailVisible};
  navigationRef.dispatch(
    CommonActions.reset({index: 0, routes: [{name: 'VerificationCode', params}]}),
  );
}
