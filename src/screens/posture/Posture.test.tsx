/*
 * Runs the posture page against a simulated phone and sensor, and checks the change of mode, the
 * moment the goal completes, and a search without Bluetooth.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {ConnectionMode} from '@/device/sensorCodes';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {formatLocalDate} from '@/utils/dateUtils';
import {Posture} from './Posture';

// Called once while the module loads, before the tests are declared, so that it covers them all.
testWorld.renewForEachTest();

const Tabs = createTestStack();

/**
 * Posture uses navigation hooks, which need a container and a navigator around it.
 */
const page = (
  <NavigationContainer>
    <Tabs.Navigator>
      <Tabs.Screen component={Posture} name="Posture" />
    </Tabs.Navigator>
  </NavigationContainer>
);

test('a sensor that was used for exercises turns to posture', async () => {
  // The sensor starts in exercise mode, and nothing is pressed: opening the page has to be enough
  // to turn it.
  const {store} = await openWithSensor(page, {mode: ConnectionMode.MSK});
  expect(store.peripheralStore.currentDevice?.settings.connectionMode).toBe(ConnectionMode.POSTURE);
  expect(screen.queryByText('Connect')).toBeNull();
});

test('the goal is complete with its last full minute', async () => {
  const {store} = await openWithSensor(page);
  // The change to the store is wrapped in act, so the page has been drawn again before the next
  // check.
  const sitUpright = (upTimeInSec: number) =>
    act(() =>
      store.postureStore.uptimeGoalManager.setPostureGoalsData({
        upTimeInSec,
        slouchTimeInSec: 0,
        goalInMin: 60,
        timeStampUptime: formatLocalDate(new Date()),
      }),
    );
  // 3599 seconds are 59 full minutes, one short of the goal of 60; the next second makes it 60.
  await sitUpright(3599);
  expect(screen.getByText('Posture Goal')).toBeTruthy();
  await sitUpright(3600);
  expect(screen.getByText('Daily goal complete')).toBeTruthy();
});

test('nobody searches while Bluetooth is off', async () => {
  const {store} = await openWithSensor(page, {place: 'away', time: 25_000});
  // Bluetooth goes off before the press, so the retry meets the missing radio at its very start.
  await act(() => simulatedPhone.turn({bluetooth: 'PoweredOff'}));
  await fireEvent.press(screen.getByText('Try again'));
  await passTime(1000);
  expect(screen.getByText(/Bluetooth/)).toBeTruthy();
  expect(store.peripheralStore.isTryingToConnect).toBe(false);
});
