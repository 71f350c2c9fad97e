import {act, render} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import type {ConnectionMode} from '@/device/sensorCodes';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {StoreContext} from '@/stores/useStore';
import type {SensorSetup} from '../sensor/SimulatedSensor';
import {passTime} from './passTime';
import {placeSensor} from './placeSensor';
import {startAs} from './startStores';

const CONNECTION = 20_000;

/** Draws a page for Paula of the posture program, then connects the sensor near her. */
export async function openWithSensor(
  page: ReactElement,
  {mode, ...setup}: SensorSetup & {mode?: ConnectionMode} = {},
) {
  ModalQueueService.clear();
  const sensor = placeSensor(setup);
  const store = await startAs('paula@example.com');
  await render(<StoreContext value={store}>{page}</StoreContext>);
  await act(() => void store.peripheralStore.connectWithRetries({retries: 1, mode}));
  await passTime(CONNECTION);
  return {sensor, store};
}
