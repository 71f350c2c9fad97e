import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {startStores} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {Analytics} from '@/services/analytics/Analytics';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import type {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {ConnectionDeviceWrapper} from './ConnectionDeviceWrapper';
import {ConnectionDeviceWrapperConnectFlow} from './ConnectionDeviceWrapperConnectFlow';

testWorld.renewForEachTest();

const Stack = createTestStack();

let store: RootStore;
beforeEach(async () => {
  ModalQueueService.clear();
  store = await startStores();
  await store.userStore.setSignedInUser({userId: 1, features: ['MSK'], withSensor: true});
});

const draw = (page: ReactNode) => (
  <StoreContext.Provider value={store}>
    <SheetLayer>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Page">{() => page}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </SheetLayer>
  </StoreContext.Provider>
);

const fail = async (times = 1) => {
  await act(async () => {
    for (let time = 0; time < times; time += 1) {
      store.peripheralStore.increaseConnectAttempts();
    }
  });
  await passTime(1000);
};

const press = async (name: string) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(1000);
};

const TITLES =
  /^(Sensor not connected|Still unable to connect\?|Sorry, we can't connect the sensor)$/;
const readDialog = () => [
  ...screen.queryAllByText(TITLES).map(({props}) => props.children),
  ...screen.queryAllByRole('button').map(({props}) => props.accessibilityLabel),
];

describe('an exercise', () => {
  const handlers = {
    handleConnection: jest.fn(async () => {}),
    withoutSensorPressed: jest.fn(),
    onPopupVisible: jest.fn(),
    onContactSupport: jest.fn(),
  };
  const createPage = (isConnected: boolean, exerciseIsWithoutSensor = false) =>
    draw(
      <ConnectionDeviceWrapper
        {...handlers}
        exerciseIsWithoutSensor={exerciseIsWithoutSensor}
        isConnected={isConnected}
        screenName="Sensor Demo"
      >
        {null}
      </ConnectionDeviceWrapper>,
    );
  beforeEach(() => jest.clearAllMocks());

  test('asks for its sensor, more urgently with each failure, and goes on without it', async () => {
    await render(createPage(false));
    await passTime(1000);
    const ways = ['Close', 'Try again', 'Exercise without a sensor'];
    expect(readDialog()).toEqual(['Sensor not connected', ...ways]);
    await press('Try again');
    expect(handlers.handleConnection).toHaveBeenCalledTimes(1);
    await fail();
    expect(readDialog()).toEqual(['Still unable to connect?', ...ways]);
    await press('Close');
    expect(handlers.handleConnection).toHaveBeenCalledTimes(2);
    await fail(2);
    expect(readDialog()).toEqual([
      "Sorry, we can't connect the sensor",
      'Close',
      'Exercise without a sensor',
      'Contact support',
    ]);
    await press('Contact support');
    expect(handlers.onContactSupport).toHaveBeenCalled();
    expect(handlers.handleConnection).toHaveBeenCalledTimes(2);
    await fail();
    await press('Exercise without a sensor');
    expect(handlers.withoutSensorPressed).toHaveBeenCalledTimes(1);
    expect(store.userStore.currentUser?.withSensor).toBe(false);
    await fail();
    expect(readDialog()).toEqual([]);
    expect(handlers.onPopupVisible).toHaveBeenCalledTimes(4);
  });

  test('says nothing when the sensor comes in time, and takes the dialog back when it comes', async () => {
    const {rerender} = await render(createPage(false));
    await passTime(400);
    await rerender(createPage(true));
    await passTime(1000);
    expect(handlers.onPopupVisible).not.toHaveBeenCalled();
    await rerender(createPage(false));
    await passTime(1000);
    expect(readDialog()).toContain('Sensor not connected');
    await rerender(createPage(true));
    await passTime(1000);
    expect(readDialog()).toEqual([]);
  });

  test('asks again when no search came of it', async () => {
    await render(createPage(false));
    await passTime(1000);
    await press('Try again');
    expect(readDialog()).toEqual([]);
    // The missing permission is what the user is asked about first.
    ModalQueueService.add('LocationError');
    await passTime(10_000);
    expect(readDialog()).toEqual([]);
    ModalQueueService.remove('LocationError');
    await passTime(3000);
    await passTime(1000);
    expect(readDialog()).toContain('Sensor not connected');
  });

  test('asks nobody who has no sensor, and for none that it doesn’t need', async () => {
    await render(createPage(false, true));
    await passTime(1000);
    expect(readDialog()).toEqual([]);
    await act(async () => store.userStore.setIsExercisingWithSensor(false));
    await render(createPage(false));
    await passTime(1000);
    expect(readDialog()).toEqual([]);
    expect(handlers.withoutSensorPressed).toHaveBeenCalledTimes(1);
  });
});

describe('a page that connects the sensor', () => {
  const handlers = {
    connectionHandler: jest.fn(async () => {}),
    onContactSupport: jest.fn(),
    navigateToHome: jest.fn(),
    resetToHome: jest.fn(),
    navigateToPostureSAOnboarding: jest.fn(),
    withoutSensorPressed: jest.fn(),
    onGotIt: jest.fn(),
    attemptConnectionPressed: jest.fn(),
  };
  const open = (screenName: string, startingPoint?: StartingPoint, isSecondTry = false) =>
    render(
      draw(
        <ConnectionDeviceWrapperConnectFlow
          {...handlers}
          isConnected={false}
          isSecondTry={isSecondTry}
          screenName={screenName}
          startingPoint={startingPoint}
        >
          {null}
        </ConnectionDeviceWrapperConnectFlow>,
      ),
    );
  beforeEach(() => jest.clearAllMocks());
  const takenWays = () =>
    Object.entries(handlers).flatMap(([name, handler]) => (handler.mock.calls.length ? name : []));

  const PAIRING = 'Sensor Not Paired Connecting';
  const RECONNECTING = 'Sensor Paired Connecting';
  const HAND_OVER = ['connectionHandler', 'attemptConnectionPressed'];

  test.each([
    [PAIRING, 'PairAndConnectScreen', 1, 'Exercise without a sensor', ['withoutSensorPressed']],
    [PAIRING, 'PairAndConnectScreen', 1, 'Close', HAND_OVER],
    [PAIRING, 'SettingsSubItems', 1, 'Try again', HAND_OVER],
    [PAIRING, 'PIKOnboarding', 1, 'Try again', ['connectionHandler']],
    [PAIRING, 'PIKOnboarding', 1, 'Skip', ['navigateToHome']],
    [PAIRING, 'PIKOnboarding', 3, 'Skip', ['resetToHome']],
    [PAIRING, 'PostureSAOnboarding', 2, 'Skip', ['navigateToPostureSAOnboarding']],
    [RECONNECTING, 'PostureSAOnboarding', 3, 'Got it', ['navigateToPostureSAOnboarding']],
    [RECONNECTING, 'SettingsScreen', 2, 'Contact support', ['onContactSupport']],
    [RECONNECTING, 'SettingsScreen', 3, 'Got it', ['onGotIt']],
    [RECONNECTING, 'ConnectScreen', 3, 'Close', ['connectionHandler']],
    ['Posture', undefined, 1, 'Close', ['withoutSensorPressed']],
    ['Posture', undefined, 3, 'Got it', ['navigateToHome']],
    ['Posture Home', undefined, 3, 'Close', ['withoutSensorPressed']],
  ] as const)(
    '%s from %s, failure %i: "%s" leads to %j',
    async (page, from, failures, name, ways) => {
      await open(page, from);
      await fail(failures);
      await press(name);
      expect(takenWays()).toEqual(ways);
      expect(readDialog()).toEqual([]);
    },
  );

  test('does not repeat what the page before it has said', async () => {
    await open(RECONNECTING, StartingPoint.SettingsScreen, true);
    await fail();
    expect(readDialog()).toEqual([]);
  });

  test('tells analytics what the user saw and pressed', async () => {
    const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
    await open('Posture Home');
    await fail(3);
    await press('Close');
    const popup = {screenName: RECONNECTING, popupName: 'Restart App'};
    expect(sendEvent.mock.calls).toEqual([
      ['popup_shown', popup],
      ['error_restart_app'],
      ['popup_closed', {...popup, source: 'X'}],
    ]);
    expect(store.peripheralStore.connectAttempts).toBe(0);
  });
});
