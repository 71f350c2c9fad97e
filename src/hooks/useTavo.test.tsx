import {passTime} from '@simulator/testing/passTime';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startStores} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, render} from '@testing-library/react-native';
import {observer} from 'mobx-react-lite';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionMode} from '@/device/sensorCodes';
import {StoreContext} from '@/stores/useStore';
import {type TavoStatus, useTavo} from './useTavo';

testWorld.renewForEachTest();
afterEach(() => BluetoothService.stop());

let status: TavoStatus;
const Page = observer(function Page() {
  status = useTavo();
  return null;
});

test('a page follows its sensor from the search to the charger and out of reach', async () => {
  const sensor = placeSensor({battery: 80});
  const store = await startStores();
  await render(
    <StoreContext.Provider value={store}>
      <Page />
    </StoreContext.Provider>,
  );
  expect(status).toMatchObject({tavoDeviceState: 'DISCONNECTED', deviceAmount: 0});

  await act(async () => {
    void store.peripheralStore.connectWithRetries({retries: 1, mode: ConnectionMode.POSTURE});
  });
  await passTime(100);
  expect(status).toMatchObject({tavoDeviceState: 'SEARCHING', isConnected: false});
  await passTime(10_000);
  expect(status).toMatchObject({
    tavoDeviceState: 'CONNECTED',
    currentDeviceBatteryLevel: 80,
    isPostureActive: true,
  });

  await act(async () => sensor.turn({charger: 'charging'}));
  await passTime(1000);
  expect(status.tavoDeviceState).toBe('CHARGING');

  await act(async () => sensor.turn({place: 'away'}));
  await passTime(10_000);
  expect(status).toMatchObject({tavoDeviceState: 'DISCONNECTED', isPostureActive: false});
  expect(status.currentDeviceBatteryLevel).toBeUndefined();
});
