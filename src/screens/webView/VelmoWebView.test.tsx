import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {showPage} from '@simulator/testing/shownPage';
import {signIn} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {USER_STORAGE_KEY} from '@/constants/storageKeys';
import {settings} from '@/platform/settings';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {uxcam} from '@/platform/uxcam';
import type {WebViewHandle} from '@/platform/webView';
import {Analytics} from '@/services/analytics/Analytics';
import {navigationRef} from '@/services/navigation/navigationRef';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {VelmoWebView} from './VelmoWebView';

jest.mock('@/platform/webView', () => jest.requireActual('@simulator/testing/shownPage'));
testWorld.renewForEachTest();

const Page = () => null;
const Root = createTestStack();

const runScript = jest.fn<void, Parameters<WebViewHandle['runScript']>>();
beforeEach(() => {
  runScript.mockClear();
  showPage.mockImplementation(({ref}) => {
    if (ref && typeof ref === 'object') {
      ref.current = {runScript, goBack: () => {}};
    }
  });
});

/** A page that Paula, who also exercises, has opened from the main tabs. */
const open = async (sensor: Parameters<typeof openWithSensor>[1] = {}) => {
  const result = await openWithSensor(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={Page} name="MainStack" />
        <Root.Screen component={VelmoWebView} name="VelmoWebView" />
        <Root.Screen component={Page} name="QMBOnboardingConnection" />
        <Root.Screen component={Page} name="VexaAssessment" />
        <Root.Screen component={Page} name="MyPlanStack" />
        <Root.Screen component={Page} name="StandupReminderModal" />
      </Root.Navigator>
    </NavigationContainer>,
    sensor,
  );
  const {userStore} = result.store;
  await act(() => userStore.updateUser({features: ['MSK', 'PST']}, {updateServer: false}));
  const params = {url: settings.ZNT_ONBOARDING_URL, additionalURLParams: {sameJoint: 'yes'}};
  await act(async () => navigationRef.navigate('VelmoWebView', params));
  return result;
};

/** A message from the page at the web view's current address. */
const post = async (data: string, url: string = settings.ZNT_ONBOARDING_URL) => {
  await act(async () => showPage.mock.lastCall?.[0].onMessage?.({data, url}));
  await passTime(1000);
};

test('a page that says twice that it is done closes once', async () => {
  await open();
  await act(async () => navigationRef.navigate('MyPlanStack'));
  await act(async () => navigationRef.navigate('VelmoWebView', {url: settings.SCHEDULE_CALL}));
  const {onMessage} = showPage.mock.lastCall?.[0] ?? {};
  const message = {data: 'quit-to-home', url: settings.SCHEDULE_CALL};
  await act(async () => onMessage?.(message));
  await act(async () => onMessage?.(message));
  expect(navigationRef.getCurrentRoute()?.name).toBe('MyPlanStack');
});

test('a page stays open under the reminder to stand up, and under nothing else', async () => {
  await open();
  const isShown = async (above: 'StandupReminderModal' | 'MyPlanStack') => {
    showPage.mockClear();
    await act(async () => navigationRef.navigate(above));
    return showPage.mock.calls.length > 0;
  };
  expect(await isShown('StandupReminderModal')).toBe(true);
  expect(await isShown('MyPlanStack')).toBe(false);
});

test('a page that never loads locks the user in neither here nor elsewhere', async () => {
  await open();
  const countLoaders = () => screen.queryAllByLabelText('Loading').length;
  expect(countLoaders()).toBeGreaterThan(0);
  await act(async () => navigationRef.navigate('StandupReminderModal'));
  expect(countLoaders()).toBe(0);
  await act(async () => navigationRef.goBack());
  expect(countLoaders()).toBeGreaterThan(0);
  await passTime(10_000);
  expect(countLoaders()).toBe(0);
});

test('a page that could not be loaded opens anew at a tap, and by itself with the connection', async () => {
  await open();
  const fail = () => act(async () => showPage.mock.lastCall?.[0].onPageFailed?.());
  await fail();
  expect(screen.getByText('Something went wrong, please try again')).toBeTruthy();
  showPage.mockClear();
  await fireEvent.press(screen.getByRole('button', {name: 'Try again'}));
  expect(showPage).toHaveBeenCalled();

  await fail();
  await act(async () => simulatedPhone.turn({network: 'offline'}));
  showPage.mockClear();
  await act(async () => simulatedPhone.turn({network: 'online'}));
  expect(showPage).toHaveBeenCalled();
});

test('without a network, pages without a header have a way back', async () => {
  await open();
  await act(async () => simulatedPhone.turn({network: 'offline'}));
  expect(screen.queryByRole('button', {name: 'Back'})).toBeNull();
  await act(async () => navigationRef.setParams({isHeaderShown: false}));
  await fireEvent.press(screen.getByRole('button', {name: 'Back'}));
  expect(navigationRef.getCurrentRoute()?.name).toBe('MainStack');
});

test('a page that the phone has cut off with the app opens anew by itself', async () => {
  await open();
  const {onAddressChange, onPageFailed} = showPage.mock.lastCall?.[0] ?? {};
  await act(async () => simulatedPhone.turn({appState: 'background'}));
  await act(async () => simulatedPhone.turn({appState: 'active'}));
  showPage.mockClear();
  // Android first says that the page has loaded.
  await act(async () => onAddressChange?.(settings.ZNT_ONBOARDING_URL));
  await act(async () => onPageFailed?.());
  expect(showPage).toHaveBeenCalled();
  await act(async () => showPage.mock.lastCall?.[0].onPageFailed?.());
  expect(screen.getByRole('button', {name: 'Try again'})).toBeTruthy();
});

test('a page that the phone has ended behind the app opens anew once the user is back', async () => {
  await open();
  await passTime(60_000);
  await act(async () => simulatedPhone.turn({appState: 'background'}));
  const {onPageLost} = showPage.mock.lastCall?.[0] ?? {};
  showPage.mockClear();
  await act(async () => onPageLost?.());
  expect(showPage).not.toHaveBeenCalled();
  await act(async () => simulatedPhone.turn({appState: 'active'}));
  expect(showPage).toHaveBeenCalled();

  // One that the phone can't hold would come and go for ever.
  await act(async () => showPage.mock.lastCall?.[0].onPageLost?.());
  expect(screen.getByRole('button', {name: 'Try again'})).toBeTruthy();
});

const assessment = {activityLevel: 'LOW', questionnaireData: {data: [1]}};

test.each([
  ['vexa_onboarding_done', {isSetupDone: true}, {name: 'MainStack'}],
  ['{"event":"vexa_onboarding_done","a":1}', {isSetupDone: true}, {name: 'MainStack'}],
  [
    'setup_complete',
    {isPostureOnboardingDone: true},
    {name: 'MainStack', params: {screen: 'Posture'}},
  ],
  ['questionnaire_complete', {postureScreeningDone: true}, {name: 'QMBOnboardingConnection'}],
  [
    JSON.stringify({event: 'open_vexa_assessment', ...assessment}),
    {activityLevel: 'LOW'},
    {name: 'VexaAssessment', params: {...assessment, sameJoint: 'yes'}},
  ],
  ['vexa_myplan_switch', {}, {name: 'MyPlanStack', params: {screen: 'MyPlanSwitch'}}],
  ['quit-to-home', {}, {name: 'MainStack'}],
])('the page says %s: the record has %j, and %j is open', async (message, user, route) => {
  const {store} = await open();
  await act(() => store.userStore.updateUser({isSetupDone: false}, {updateServer: false}));
  await post(message);
  expect(store.userStore.currentUser).toMatchObject(user);
  expect(navigationRef.getCurrentRoute()).toMatchObject(route);
});

test.each([
  ['questionnaire_complete', {postureScreeningDone: true}],
  ['vexa_onboarding_done', {isSetupDone: true}],
  [JSON.stringify({event: 'open_vexa_assessment', ...assessment}), {activityLevel: 'LOW'}],
])('%s counts, also when the server was away at that moment', async (message, user) => {
  const {store} = await open();
  await act(() => store.userStore.updateUser({isSetupDone: false}, {updateServer: false}));
  testWorld.faults['GET /user'] = {status: 503};
  await post(message);
  expect(store.userStore.currentUser).toMatchObject(user);
  expect(navigationRef.getCurrentRoute()?.name).not.toBe('VelmoWebView');
});

test('what a page has said of somebody who has signed out changes nothing for the next person', async () => {
  const {store} = await open();
  testWorld.faults['GET /user'] = {delay: 5000, isOnce: true};
  await post('vexa_onboarding_done');
  await act(() => store.userStore.clearUserdata());
  await act(() => signIn(store, 'nora@example.com'));
  await act(() => inTime(store.userStore.initUser()));
  await passTime(5000);
  expect(store.userStore.currentUser).toMatchObject({firstName: 'Nora', isSetupDone: false});
});

test.each([
  ["a stranger's page", 'vexa_onboarding_done', 'https://elsewhere.example/'],
  ['a page without an address', 'vexa_onboarding_done', ''],
  ['an unknown name', 'toString', undefined],
  ['a name in other letters', 'quit_to_home', undefined],
  ['a broken message', '{"event":', undefined],
  ['a message without its content', 'open_vexa_assessment', undefined],
])('%s changes nothing', async (_, message, url) => {
  const {store} = await open();
  const before = store.userStore.currentUser;
  await post(message, url);
  expect(store.userStore.currentUser).toEqual(before);
  expect(navigationRef.getCurrentRoute()?.name).toBe('VelmoWebView');
});

test('a page whose session has expired signs the user out, and nothing of them comes back', async () => {
  const {store} = await open();
  // It has no token yet, so it can't know.
  await post('session_expired');
  expect(store.userStore.currentUser).not.toBeNull();

  await act(async () => navigationRef.setParams({provideToken: true}));
  await post('session_expired');
  expect(store.userStore.currentUser).toBeNull();
  expect(store.authStore.jwt).toBeFalsy();
  expect(await AsyncStorage.get(USER_STORAGE_KEY)).toBeNull();
  expect(testWorld.account('paula@example.com').config).toMatchObject({is_setup_done: true});
});

test('a page gets a token that still counts, keeps it, and gets another one when it has run out', async () => {
  const {store, sensor} = await open();
  const {userStore, authStore} = store;
  // It would tell of each minute of these days.
  await act(async () => sensor.turn({place: 'away'}));
  await passTime(10_000);
  const days = (count: number) => jest.setSystemTime(Date.now() + count * 86_400_000);
  const getToken = () => new URL(showPage.mock.lastCall?.[0].url ?? '').searchParams.get('token');
  const isGood = (token: string | null) => testWorld.world.tokens.readSession(token ?? '') === 1001;

  await act(async () => navigationRef.goBack());
  days(3);
  const params = {url: settings.VELMO_SITE_FAQ, provideToken: true};
  await act(async () => navigationRef.navigate('VelmoWebView', params));
  await passTime(1000);
  const token = getToken();
  expect(isGood(token)).toBe(true);

  days(3);
  await act(async () => void userStore.updateUser({weight: 50}));
  await passTime(1000);
  expect(authStore.jwt).not.toBe(token);
  expect(getToken()).toBe(token);

  testWorld.faults['POST /auth/refresh'] = {status: 500};
  days(3);
  const {onMessage} = showPage.mock.lastCall?.[0] ?? {};
  const message = {data: 'session_expired', url: settings.VELMO_SITE_FAQ};
  await act(async () => onMessage?.(message));
  await passTime(61_000);
  expect(userStore.currentUser?.weight).toBe(50);
  expect(screen.getByText('Something went wrong, please try again')).toBeTruthy();
  testWorld.faults = {};
  await fireEvent.press(screen.getByRole('button', {name: 'Try again'}));
  await passTime(1000);
  expect(isGood(getToken())).toBe(true);

  await post('session_expired');
  expect(userStore.currentUser).toBeNull();
});

test('pages report events, and open links outside the app', async () => {
  await open();
  const sendEvent = jest.spyOn(Analytics, 'sendEvent');
  const record = jest.spyOn(uxcam, 'logEvent');
  const metadata = {event: 'answered', properties: {question: 2}};
  await post(JSON.stringify({event: 'onboarding_analytics', metadata}));
  expect(sendEvent).toHaveBeenLastCalledWith('answered', {question: 2});

  const recorded = {analyticEventName: 'scrolled', properties: {to: 3}};
  await post(JSON.stringify({event: 'send_analytic_event_to_uxcam', ...recorded}));
  expect(record).toHaveBeenCalledWith('scrolled', {to: '3'});

  await post('webview://open?link=https%3A%2F%2Fhelp.example%2F%3Fa%3D1&title=Help%20Centre');
  expect(simulatedPhone.switches.openedLink).toBe('https://help.example/?a=1');
  expect(sendEvent.mock.calls.map(([name]) => name)).toContain('help_centre_link_tapped');

  await post(JSON.stringify({type: 'LINK_CLICK', url: 'mailto:help@example.com'}));
  expect(simulatedPhone.switches.openedLink).toBe('mailto:help@example.com');
});

test.each([
  ['complete', {}],
  ['failed', {place: 'away'} as const],
])('a page calibrates the sensor and hears: %s', async (outcome, sensor) => {
  const {store} = await open(sensor);
  await post('calibration_start');
  expect(runScript).not.toHaveBeenCalled();
  for (let second = 0; second < 8; second += 1) {
    await passTime(1000);
  }
  expect(runScript).toHaveBeenCalledTimes(1);
  expect(runScript.mock.lastCall?.[0]).toContain(`{data: "calibration_${outcome}"}`);
  expect(store.userStore.currentUser?.postureOnboardingDone).toBe(true);
});
