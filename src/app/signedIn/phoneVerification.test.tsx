import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';

import {act, render} from '@testing-library/react-native';
import {runInAction} from 'mobx';
import * as constants from '@/constants/appConstants';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {AuthType} from '@/stores/auth/AuthStore';
import {RootStore} from '@/stores/RootStore';
import {FirebaseDLService} from '../links/FirebaseDLService';
import {
  leavePhoneVerification,
  phoneVerificationPendingCalc,
  redirectToPhoneVerification,
} from './phoneVerification';

const Page = () => null;
const Auth = createTestStack();

const showSignIn = () =>
  render(
    <NavigationContainer ref={navigationRef}>
      <Auth.Navigator>
        <Auth.Screen name="Landing" component={Page} />
        <Auth.Screen name="Login" component={Page} />
        <Auth.Screen name="VerificationCode" component={Page} />
        <Auth.Screen name="NoInternetModal" component={Page} />
        <Auth.Screen name="VelmoWebView" component={Page} />
      </Auth.Navigator>
    </NavigationContainer>,
  );

const openPages = () => navigationRef.getRootState()?.routes.map(({name}) => name);

test.each([
  [{phone: '+34600000000'}, false, false],
  [{phone: '+34600000000', phoneStatus: 'PENDING'}, false, true],
  [{phone: '+34600000000', phoneStatus: 'PENDING'}, true, false],
  [{phoneStatus: 'VERIFIED'}, false, false],
  [{}, false, true],
  [{}, true, false],
])('%j, skipped: %p, still has to verify a phone: %p', (user, isSkipped, isPending) => {
  const authStore = {isSkippedPhoneAddition: isSkipped};
  expect(phoneVerificationPendingCalc(authStore, user)).toBe(isPending);
});

const createStore = async (authType: AuthType) => {
  const store = new RootStore();
  runInAction(() => {
    store.authStore.authType = authType;
    store.userStore.currentUser = {userId: 7, emailVisible: 'ana@example.com'};
  });
  return store;
};

test('a new user without a verified phone has only the code page, a returning one may go back', async () => {
  await showSignIn();
  await act(async () => redirectToPhoneVerification(await createStore('login')));
  expect(openPages()).toEqual(['Landing', 'Login']);

  await showSignIn();
  await act(async () => redirectToPhoneVerification(await createStore('signup')));
  expect(openPages()).toEqual(['VerificationCode']);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({email: 'ana@example.com'});
});

test.each(['NoInternetModal', 'VelmoWebView'])(
  'whoever is at the code already stays there, also with %s above it',
  async above => {
    await showSignIn();
    const routes = [{name: 'VerificationCode', params: {number: '1'}}, {name: above}];
    await act(async () => navigationRef.reset({index: 1, routes}));
    await act(async () => redirectToPhoneVerification(await createStore('signup')));
    expect(openPages()).toEqual(['VerificationCode', above]);
  },
);

test.each([
  ['Login', undefined, 'Landing'],
  ['VerificationCode', {number: '+34600000000'}, 'Landing'],
  ['VerificationCode', {email: 'ana@example.com', token: 'secret'}, 'VerificationCode'],
])('when the session ends on %s with %j, %s is open', async (name, params, left) => {
  await showSignIn();
  await act(async () => navigationRef.reset({index: 0, routes: [{name, params}]}));
  await act(async () => leavePhoneVerification());
  expect(openPages()).toEqual([left]);
});

test.each([
  ['https://app.example/reset-password?token=secret&email=ana%40example.com', null, true],
  ['https://app.example/reset-password?token=secret&email=', null, false],
  ['https://app.example/reset-password?token=secret&email=ana%40example.com', {userId: 7}, false],
  // All that the app has when it could not load the user.
  [
    'https://app.example/reset-password?token=secret&email=ana%40example.com',
    {isSetupDone: false},
    true,
  ],
  ['not a link', null, false],
])(
  'the link %s, opened while %j is signed in, resets a password: %p',
  async (link, user, opens) => {
    const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
    await showSignIn();
    const {userStore} = new RootStore();
    runInAction(() => {
      userStore.currentUser = user;
    });
    await act(async () => new FirebaseDLService(userStore).handleDeepLink(link));
    const params = {email: 'ana@example.com', token: 'secret'};
    expect(navigationRef.getCurrentRoute()).toMatchObject(
      opens ? {name: 'VerificationCode', params} : {name: 'Landing'},
    );
    expect(JSON.stringify(warn.mock.calls)).not.toContain('secret');
  },
);

test('the brand without passwords ignores a link to reset one', async () => {
  const brand = jest.replaceProperty(constants, 'IS_ORVELLO', false);
  await showSignIn();
  const link = 'https://app.example/reset-password?token=secret&email=ana%40example.com';
  await act(async () => new FirebaseDLService(new RootStore().userStore).handleDeepLink(link));
  brand.restore();
  expect(openPages()).toEqual(['Landing']);
});
