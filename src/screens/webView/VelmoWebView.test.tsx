import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {act, render} from '@testing-library/react-native';
import {settings} from '@/platform/settings';
import {WebView} from '@/platform/webView';
import {navigationRef} from '@/services/navigation/navigationRef';
import {rootStore} from '@/stores/useStore';
import {VelmoWebView} from './VelmoWebView';

jest.mock('@/platform/webView', () => ({WebView: jest.fn(() => null)}));
jest.mock('@/stores/user/getRemoteUser', () => ({getRemoteUser: async () => ({})}));

const MainTabs = () => null;
const Root = createTestStack();
const {userStore} = rootStore;

beforeEach(async () => {
  jest.useFakeTimers();
  await userStore.setUser({features: ['MSK', 'PST']});
  await render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={MainTabs} name="MainStack" />
        <Root.Screen component={VelmoWebView} name="VelmoWebView" />
      </Root.Navigator>
    </NavigationContainer>,
  );
  await act(async () => navigationRef.navigate('VelmoWebView', {url: settings.ZNT_ONBOARDING_URL}));
});

/** A message from the page at the web view's current address. */
const post = (data: string, url: string = settings.ZNT_ONBOARDING_URL) =>
  act(async () => jest.mocked(WebView).mock.lastCall?.[0].onMessage?.({data, url}));

test.each([
  ['vexa_onboarding_done', {isSetupDone: true}, undefined],
  ['{"event":"vexa_onboarding_done","a":1}', {isSetupDone: true}, undefined],
  ['setup_complete', {isPostureOnboardingDone: true}, {screen: 'Posture'}],
])('the page says %s: the user is %j and back on the main tabs', async (message, user, params) => {
  await post(message);
  expect(userStore.currentUser).toMatchObject(user);
  expect(navigationRef.getCurrentRoute()).toMatchObject({name: 'MainStack', params});
});

test.each([
  ["a stranger's page", 'vexa_onboarding_done', 'https://elsewhere.example/'],
  ['an unknown name', 'toString', undefined],
  ['a broken message', '{"event":', undefined],
])('%s changes nothing', async (_, message, url) => {
  await post(message, url);
  expect(userStore.currentUser).toEqual({features: ['MSK', 'PST']});
  expect(navigationRef.getCurrentRoute()?.name).toBe('VelmoWebView');
});
