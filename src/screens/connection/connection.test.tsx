import {NavigationContainer, type NavigatorScreenParams} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startStores} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {ConnectionStackParams} from '@/services/navigation/routes';
import {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import {initializeFgScan} from '@/stores/peripheral/initializeFgScan';
import {StoreContext} from '@/stores/useStore';
import {Connect} from './Connect';
import {KitWaiting} from './KitWaiting';
import {PairAndConnect} from './PairAndConnect';

testWorld.renewForEachTest();
// What a lost sensor still owed.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => BluetoothService.stop());

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const MINE = '02:00:00:00:00:01';

const Root = createTestStack();
const Connection = createTestStack();
const Settings = createTestStack();

const Page = () => null;

const ConnectionStack = () => (
  <Connection.Navigator>
    <Connection.Screen component={PairAndConnect} name="PairAndConnect" />
    <Connection.Screen component={KitWaiting} name="KitWaiting" />
    <Connection.Screen component={Connect} name="Connect" />
  </Connection.Navigator>
);

const SetupStack = () => (
  <Connection.Navigator>
    <Connection.Screen
      component={Connect}
      initialParams={{startingPoint: StartingPoint.PostureSAOnboarding}}
      name="PostureSAConnect"
    />
    <Connection.Screen component={Page} name="QMBOnboarding" />
  </Connection.Navigator>
);

const SettingsStack = () => (
  <Settings.Navigator>
    <Settings.Screen component={Page} name="MySensor" />
    <Settings.Screen component={Page} name="ContactUs" />
  </Settings.Navigator>
);

const isPaired = {pairedDevices: [{[MINE]: {name: 'OrvelloTAVOS'}}]};

const start = async (user = {}) => {
  ModalQueueService.clear();
  const store = await startStores();
  await store.userStore.setSignedInUser({userId: 1, features: ['MSK'], withSensor: true, ...user});
  await inTime(BluetoothService.init(), 2 * SECOND);
  return store;
};

const open = async (
  store: Awaited<ReturnType<typeof start>>,
  page: NavigatorScreenParams<ConnectionStackParams>,
) => {
  await render(
    <StoreContext.Provider value={store}>
      <SheetLayer>
        <NavigationContainer ref={navigationRef}>
          <Root.Navigator>
            <Root.Screen component={Page} name="MainStack" />
            <Root.Screen component={ConnectionStack} name="ConnectionStack" />
            <Root.Screen component={SettingsStack} name="SettingsStack" />
            <Root.Screen component={Page} name="VelmoWebView" />
          </Root.Navigator>
        </NavigationContainer>
      </SheetLayer>
    </StoreContext.Provider>,
  );
  await act(async () => navigationRef.navigate('ConnectionStack', page));
};

/** What follows from a change on screen begins when it is drawn, which is once in each step. */
const pass = async (ms: number) => {
  for (let left = ms; left > 0; left -= SECOND) {
    await passTime(Math.min(left, SECOND));
  }
};

const press = (name: string) => fireEvent.press(screen.getByRole('button', {name}));
const currentPage = () => navigationRef.getCurrentRoute()?.name;

test.each([
  ['a newcomer', {}, {isCalibrated: false}],
  ['somebody who has exercised without a sensor', {withSensor: false}, {}],
  ["somebody whose sensor can't tell its battery", {}, {battery: null}],
])('%s pairs a sensor and comes home', async (_, user, setup) => {
  placeSensor(setup);
  const store = await start(user);
  await open(store, {screen: 'PairAndConnect'});
  await press('Pair my sensor');
  await pass(SECOND);
  expect(screen.getByText('Turn on your sensor')).toBeTruthy();
  await pass(6.5 * SECOND);
  expect(screen.getByText('Connecting...')).toBeTruthy();
  await pass(10 * SECOND);
  expect(currentPage()).toBe('MainStack');
  expect(store.userStore.pairedDevices).toEqual([{[MINE]: expect.anything()}]);
  expect(store.peripheralStore.currentDevice?.settings.connectionMode).toBe(ConnectionMode.MSK);
});

test('whoever is asked about a nearly empty battery has time to answer', async () => {
  placeSensor({battery: 5});
  await open(await start(), {screen: 'PairAndConnect'});
  await press('Pair my sensor');
  await pass(30 * SECOND);
  expect(screen.getByText('Low battery')).toBeTruthy();
  expect(currentPage()).toBe('PairAndConnect');
  await press('Continue anyway');
  await pass(SECOND);
  expect(currentPage()).toBe('MainStack');
});

test('in the set-up, which has no home yet, closing the question about the battery leads on', async () => {
  placeSensor({battery: 5});
  const store = await start(isPaired);
  await openPages(store, <Pages.Screen component={SetupStack} name="OnboardingStack" />);
  await pass(20 * SECOND);
  await press('Close');
  await pass(SECOND);
  expect(currentPage()).toBe('QMBOnboarding');
});

test('a new sensor takes the place of the old one, which is dropped first', async () => {
  const old = placeSensor();
  const store = await start(isPaired);
  await inTime(store.peripheralStore.connectWithRetries({retries: 1}), 20 * SECOND);
  const params = {startingPoint: StartingPoint.SettingsScreen, showLoader: true};
  await open(store, {screen: 'PairAndConnect', params});
  await pass(SECOND);
  expect(store.userStore.pairedDevices).toEqual([]);
  expect(old.isConnected).toBe(false);
  expect(screen.queryByText('Let’s pair your sensor')).toBeNull();
  await pass(10 * SECOND);
  // The old one did not pass for the new one.
  expect(screen.getByText('Let’s pair your sensor')).toBeTruthy();

  old.turn({place: 'away'});
  placeSensor({macAddress: '02:00:00:00:00:07'});
  await press('Pair my sensor');
  await pass(30 * SECOND);
  expect(currentPage()).toBe('MySensor');
  expect(store.userStore.pairedDevices).toEqual([{'02:00:00:00:00:07': expect.anything()}]);
});

test('from settings the search begins by itself, and can be begun again once it is allowed', async () => {
  placeSensor();
  simulatedPhone.turn({os: 'android', systemVersion: '14', grantsPermissions: false});
  const store = await start(isPaired);
  await open(store, {
    screen: 'PairAndConnect',
    params: {startingPoint: StartingPoint.SettingsSubItems},
  });
  await pass(SECOND);
  await press('Not now');
  simulatedPhone.turn({grantsPermissions: true});
  await pass(SECOND);
  await press('Pair my sensor');
  await pass(30 * SECOND);
  expect(currentPage()).toBe('MySensor');
});

test('whoever leaves during the search ends it', async () => {
  const store = await start();
  await open(store, {screen: 'PairAndConnect'});
  await press('Pair my sensor');
  await pass(10 * SECOND);
  expect(store.peripheralStore.isTryingToConnect).toBe(true);
  await act(async () => navigationRef.goBack());
  expect(store.peripheralStore.isTryingToConnect).toBe(false);
  await pass(MINUTE);
  expect(store.peripheralStore.connectAttempts).toBe(0);
});

test('after a failure the search goes on beside advice, also when Bluetooth is off by then', async () => {
  const sensor = placeSensor({place: 'away'});
  const store = await start();
  await open(store, {screen: 'PairAndConnect'});
  await press('Pair my sensor');
  await pass(2 * MINUTE);
  await act(async () => simulatedPhone.turn({bluetooth: 'PoweredOff'}));
  await press('Try again');
  await pass(2 * SECOND);
  expect(currentPage()).toBe('Connect');
  expect(screen.getByText('Turn on Bluetooth services')).toBeTruthy();

  sensor.turn({place: 'near'});
  await act(async () => simulatedPhone.turn({bluetooth: 'PoweredOn'}));
  await pass(20 * SECOND);
  expect(currentPage()).toBe('MainStack');
  expect(store.peripheralStore.currentDevice).toBeTruthy();
});

test('a search that Bluetooth holds up after a failure begins when it is back', async () => {
  const sensor = placeSensor({isOn: false});
  await open(await start(isPaired), {screen: 'Connect'});
  await pass(2 * MINUTE);
  await act(async () => simulatedPhone.turn({bluetooth: 'PoweredOff'}));
  await press('Try again');
  await pass(2 * SECOND);
  await press('Turn on');
  sensor.turn({isOn: true});
  await act(async () => simulatedPhone.turn({bluetooth: 'PoweredOn'}));
  await pass(20 * SECOND);
  expect(currentPage()).toBe('MainStack');
});

test('a paired sensor is found though a silent search has just missed it', async () => {
  const sensor = placeSensor({isOn: false});
  const store = await start(isPaired);
  initializeFgScan(store.userStore, store.peripheralStore, true);
  await open(store, {screen: 'Connect'});
  await pass(40 * SECOND);
  sensor.turn({isOn: true});
  await pass(20 * SECOND);
  expect(currentPage()).toBe('MainStack');
  expect(store.peripheralStore.currentDevice).toBeTruthy();
});

test.each([
  ['a moment after it was found', 80],
  ['while the user is asked about its battery', 5],
])('a sensor that is lost %s is looked for again', async (_, battery) => {
  const sensor = placeSensor({battery});
  await open(await start(isPaired), {screen: 'Connect'});
  await pass(2 * SECOND);
  expect(sensor.isConnected).toBe(true);
  await act(async () => sensor.turn({place: 'away'}));
  await pass(5 * SECOND);
  expect(screen.getByText('Searching your sensor')).toBeTruthy();
  expect(screen.queryByText('Low battery')).toBeNull();
  await act(async () => sensor.turn({place: 'near', battery: 80}));
  await pass(20 * SECOND);
  expect(currentPage()).toBe('MainStack');
});

test('a search that waits for a permission begins when the user comes back with it', async () => {
  placeSensor();
  simulatedPhone.turn({grantsPermissions: false});
  const store = await start(isPaired);
  await open(store, {
    screen: 'Connect',
    params: {startingPoint: StartingPoint.PostureOnboardingScreen},
  });
  await pass(SECOND);
  await press('Allow');
  await act(async () => simulatedPhone.turn({appState: 'background'}));
  await pass(SECOND);
  await act(async () => simulatedPhone.turn({appState: 'active', grantsPermissions: true}));
  await pass(20 * SECOND);
  expect(currentPage()).toBe('VelmoWebView');
  expect(store.peripheralStore.currentDevice?.settings.connectionMode).toBe(ConnectionMode.POSTURE);
});

test('exercises do without the sensor', async () => {
  const startNextWorkout = jest.spyOn(CarePlanStore.prototype, 'startNextWorkout');
  const store = await start();
  await open(store, {screen: 'KitWaiting'});
  const button = screen.getByRole('button', {name: 'Exercise without a sensor'});
  await act(async () => {
    button.props.onClick({});
    button.props.onClick({});
  });
  expect(startNextWorkout).toHaveBeenCalledTimes(1);
  expect(store.userStore.currentUser?.withSensor).toBe(false);
  expect(currentPage()).toBe('MainStack');
});
