import {act, render} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {IOS_BLUETOOTH_STATE_DELAY} from '@/device/connectionTimes';
import type {ConnectionMode} from '@/device/sensorCodes';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {StoreContext} from '@/stores/useStore';
import type {SensorSetup, SimulatedSensor} from '../sensor/SimulatedSensor';
import {passTime} from './passTime';
import {placeSensor} from './placeSensor';
import {startAs} from './startStores';

interface Setup extends SensorSetup {
  mode?: ConnectionMode;
  /** How much time passes after the search has begun, in ms. */
  time?: number;
  /** What happens to the sensor before it connects. */
  prepare?: (sensor: SimulatedSensor) => void;
}

/** Draws a page for Paula of the posture program, then connects the sensor near her. */
export async function openWithSensor(
  page: ReactElement,
  {mode, time = 20_000, prepare, ...setup}: Setup = {},
) {
  ModalQueueService.clear();
  const sensor = placeSensor(setup);
  prepare?.(sensor);
  const store = await startAs('paula@example.com');
  await render(<StoreContext value={store}>{page}</StoreContext>);
  await act(() => void store.peripheralStore.connectWithRetries({retries: 1, mode}));
  await passTime(time);
  return {sensor, store};
}

// Bluetooth may be starting anew. Without this test's clock that would never end, and the next test
// would wait for it.
afterEach(() => passTime(IOS_BLUETOOTH_STATE_DELAY));
