/*
 * Checks the onboarding screens inside a navigator, with a simulated phone and sensor. open()
 * renders the stack and then goes to the wanted page by name, while shownQuery() reads back the
 * last address that the mocked web view was given. The expectations rest on that address, the
 * stores, the recorded calls, the screen or the current route. getStep depends on nothing but its
 * arguments, so a plain table covers it without rendering.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {showPage} from '@simulator/testing/shownPage';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {settings} from '@/platform/settings';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {uxcamSdk} from '@/platform/uxcam/index.web';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {AppRoutes} from '@/services/navigation/routes';
import {Onboarding} from './Onboarding';
import {PostureOnboarding} from './PostureOnboarding';
import {PostureSAOnboarding} from './PostureSAOnboarding';
import {PtSchedule} from './PtSchedule';
import {getStep} from './usePostureSAOnboardingStep';

// Jest lifts this call above the imports, so the screens already load with the mocked web view.
jest.mock('@/platform/webView', () => jest.requireActual('@simulator/testing/shownPage'));
testWorld.renewForEachTest();
// The mock outlives a single test; without this, one could read the address that an earlier test
// has shown.
beforeEach(() => showPage.mockClear());

/**
 * Renders nothing: the routes that use it need only exist as places to go to.
 */
const Page = () => null;
const Root = createTestStack();

/**
 * The stack begins on MainStack and moves on from there, so that goBack() has a screen to return
 * to and the page is really left.
 */
const open = async (
  page: keyof AppRoutes | 'PtSchedule' | 'ZNTOnboarding' | 'QMBOnboarding',
  sensor: Parameters<typeof openWithSensor>[1] = {},
) => {
  const result = await openWithSensor(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={Page} name="MainStack" />
        <Root.Screen component={Onboarding} name="ZNTOnboarding" />
        <Root.Screen component={PtSchedule} name="PtSchedule" />
        <Root.Screen component={PostureOnboarding} name="PostureOnboarding" />
        <Root.Screen component={PostureSAOnboarding} name="QMBOnboarding" />
        <Root.Screen component={Page} name="QMBOnboardingConnection" />
        <Root.Screen component={Page} name="VelmoWebView" />
        <Root.Screen component={Page} name="ConnectionStack" />
        <Root.Screen component={Page} name="StandupReminderModal" />
        <Root.Screen component={Page} name="NoInternetModal" />
      </Root.Navigator>
    </NavigationContainer>,
    sensor,
  );
  // A plain action object can carry the names that are added to those of AppRoutes above. act
  // flushes the new screen's effects before the test goes on.
  await act(async () => navigationRef.dispatch({type: 'NAVIGATE', payload: {name: page}}));
  return result;
};

/**
 * Flattens the last address: what stands before the question mark becomes path, and each query
 * parameter a key of its own. An address ending in calibration.html?lang=en gives a path ending in
 * calibration.html, and lang 'en'.
 */
const shownQuery = () => {
  const url = new URL(showPage.mock.lastCall?.[0].url ?? '');
  return {path: url.href.split('?')[0], ...Object.fromEntries(url.searchParams)};
};

// Going back from ZNTOnboarding must drop the paired sensor; going back from PtSchedule must keep
// it.
test.each([
  ['ZNTOnboarding', 0],
  ['PtSchedule', 1],
] as const)('who leaves %s has %p paired sensors', async (page, count) => {
  const {store} = await open(page);
  // A sheet on top of the page takes the focus but doesn't count as leaving, so the sensor must
  // still be paired after both have come and gone.
  for (const sheet of ['StandupReminderModal', 'NoInternetModal'] as const) {
    await act(async () => navigationRef.navigate(sheet));
    await passTime(5000);
    await act(async () => navigationRef.goBack());
  }
  expect(store.userStore.pairedDevices).toHaveLength(1);
  await act(async () => navigationRef.goBack());
  // Leaves time for an unpairing that comes with a delay, and shows for PtSchedule that none
  // comes.
  await passTime(5000);
  expect(store.userStore.pairedDevices).toHaveLength(count);
});

test('recordings of the session don’t show what the portal asks', async () => {
  // Emptied first, so that only calls made from here on count.
  uxcamSdk.calls = [];
  await open('ZNTOnboarding');
  expect(uxcamSdk.calls.map(({call}) => call)).toContain('occludeSensitiveView');
});

test('the portal learns who the user is, and what phone they have', async () => {
  const {store} = await open('ZNTOnboarding');
  // The whole object is compared, so an extra or a lost parameter fails too. The version and the
  // device's model and maker need only be strings.
  expect(shownQuery()).toEqual({
    path: settings.ZNT_ONBOARDING_URL,
    token: store.authStore.jwt,
    prefix: 'qmb',
    brand: 'orvello',
    statusBarHeight: '24px',
    lang: 'en',
    isKafkaEnabled: 'true',
    isSegmentEnabled: 'true',
    appVersion: expect.any(String),
    deviceModel: expect.any(String),
    deviceManufacturer: expect.any(String),
    deviceType: 'ios',
  });
});

const intro = {postureOnboardingIntroDone: true};
const screened = {...intro, postureScreeningDone: true};

// The later rows show what outranks progress: skipCalibration ends the steps without a sensor,
// linkToScreening repeats a finished screening, and linkToCalibration wins even over a finished
// onboarding with no sensor connected.
test.each([
  [{}, false, {}, 'intro'],
  [intro, true, {}, 'screening'],
  [screened, false, {}, 'pairing'],
  [screened, true, {}, 'calibration'],
  [{...screened, postureOnboardingDone: true}, true, {}, 'last words'],
  [screened, false, {skipCalibration: true}, 'last words'],
  [screened, true, {linkToScreening: true}, 'screening'],
  [{postureOnboardingDone: true}, false, {linkToCalibration: true}, 'calibration'],
])('with %j, a sensor: %p, and %j the next step is: %s', (user, isConnected, params, step) =>
  expect(getStep(user, isConnected, params)).toBe(step),
);

test('a sensor that is lost on the calibration page is looked for, and nobody is bothered', async () => {
  const {store, sensor} = await open('QMBOnboarding');
  await act(() =>
    store.userStore.updateUser({...screened, postureOnboardingDone: false}, {updateServer: false}),
  );
  // The step is chosen when the page mounts, so the new progress shows only after leaving and
  // opening it again.
  await act(async () => navigationRef.goBack());
  await act(async () =>
    navigationRef.dispatch({type: 'NAVIGATE', payload: {name: 'QMBOnboarding'}}),
  );
  expect(shownQuery().path).toBe(`${settings.POSTURE_SA_ONBOARDING_URL}calibration.orvello.html`);
  await act(() => sensor.turn({place: 'away'}));
  await passTime(1000);
  expect(store.peripheralStore.isTryingToConnect).toBe(true);
  await passTime(60_000);
  // A minute after the loss, the silent search must have left this count at 0.
  expect(store.peripheralStore.connectAttempts).toBe(0);
});

test('a page of the posture program gives way to a card while the phone is offline', async () => {
  await open('QMBOnboarding');
  await act(() => simulatedPhone.turn({network: 'offline'}));
  expect(screen.getByText('No internet connection')).toBeTruthy();
});

// The sensor's default state leads straight to the web view; one that is away leads to pairing
// first.
test.each([
  [{}, {name: 'VelmoWebView'}],
  [{place: 'away'} as const, {name: 'ConnectionStack', params: {screen: 'PairAndConnect'}}],
])('with the sensor %j, posture training is activated on %j', async (sensor, route) => {
  await open('PostureOnboarding', sensor);
  await fireEvent.press(screen.getByRole('button', {name: 'Activate Posture Mode'}));
  expect(navigationRef.getCurrentRoute()).toMatchObject(route);
});
