import {placeSensor} from '@simulator/testing/placeSensor';
import {startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {LogTag} from '@/constants/logVocabulary';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {Logger} from '@/services/logger/Logger';

testWorld.renewForEachTest();
afterEach(() => BluetoothService.stop());

test('after posture training the next exercise asks again where the sensor is', async () => {
  const {carePlanStore, peripheralStore} = await startAs('paula@example.com');
  placeSensor();
  const connecting = peripheralStore.connectWithRetries({retries: 1, mode: ConnectionMode.MSK});
  await inTime(connecting, 10_000);
  const sensor = peripheralStore.currentDevice;
  carePlanStore.setPlacement('leftThigh');
  // Only a look at the posture page: nobody has moved the sensor.
  await inTime(sensor?.setMode(ConnectionMode.POSTURE) ?? Promise.reject(), 60_000);
  expect(carePlanStore.placement).toBe('leftThigh');
  await inTime(sensor?.session.calibrate() ?? Promise.reject(), 60_000);
  expect(carePlanStore.placement).toBeNull();
});

test('the log hears of a worn sensor only when its wearer moves', async () => {
  const {peripheralStore} = await startAs('paula@example.com');
  const sensor = placeSensor();
  await inTime(
    peripheralStore.connectWithRetries({retries: 1, mode: ConnectionMode.POSTURE}),
    60_000,
  );
  const log = jest.mocked(Logger.log).mockClear();
  const getLogged = () =>
    log.mock.calls.filter(([, tag]) => tag !== LogTag.ANALYTICS).map(([, , event]) => event);
  await settle(300_000);
  expect(getLogged()).toEqual([]);
  sensor.turn({posture: 'slouching'});
  await settle(60_000);
  expect(getLogged()).toEqual(['online_interval', 'online_interval']);
});
