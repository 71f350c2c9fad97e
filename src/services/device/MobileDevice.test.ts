import {reaction} from 'mobx';
import {device} from '@/platform/device';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {MobileDeviceService} from './MobileDevice';

let phone: MobileDeviceService;

beforeEach(async () => {
  simulatedPhone.reset();
  phone = new MobileDeviceService();
  phone.start();
  await Promise.resolve();
});

afterEach(() => {
  phone.stop();
  jest.restoreAllMocks();
});

test('the internet counts as there only once it is known to be reachable', () => {
  const changes: boolean[] = [];
  const stop = reaction(
    () => phone.isConnectedToInternet,
    value => changes.push(value),
  );
  expect(phone.isConnectedToInternet).toBe(true);
  simulatedPhone.turn({network: 'reachability unknown'});
  simulatedPhone.turn({network: 'offline'});
  simulatedPhone.turn({network: 'online'});
  simulatedPhone.turn({network: 'slow'});
  expect(changes).toEqual([false, true]);
  stop();
});

test('a maker that cannot be read leaves the other facts in place', async () => {
  jest.spyOn(device, 'getManufacturer').mockRejectedValue(new Error('denied'));
  await phone.initDeviceData();
  expect(phone.deviceModel).toBe(device.model);
  const other = new MobileDeviceService();
  await other.initDeviceData();
  expect(other.deviceType).toBe('ios');
  expect(other.deviceManufacturer).toBe('Unknown Manufacturer');
});

test('each screen ends only its own subscription to the app state', () => {
  const first = jest.fn();
  const second = jest.fn();
  const cancelFirst = phone.monitorAppStateChanges(first);
  // The same callback twice is two subscriptions.
  phone.monitorAppStateChanges(first)();
  phone.monitorAppStateChanges(second);
  simulatedPhone.turn({appState: 'background'});
  cancelFirst();
  simulatedPhone.turn({appState: 'active'});
  expect(first.mock.calls).toEqual([['background']]);
  expect(second.mock.calls).toEqual([['background'], ['active']]);
  expect(phone.appState).toBe('active');
});

test('the screen stays on for as long as somebody asked for it', () => {
  phone.setIdleTimer(true);
  expect(simulatedPhone.switches.staysAwake).toBe(true);
  phone.setIdleTimer(false);
  expect(simulatedPhone.switches.staysAwake).toBe(false);
});
