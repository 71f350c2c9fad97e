/*
 * Turns the network or the app state of a simulated phone and checks what the device service or
 * its subscribers make of it. The phone is reset before a new service starts on it. Stopping the
 * service after each test keeps its subscriptions out of the next one.
 */
import {reaction} from 'mobx';
import {phone} from '@/platform/phone';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {MobileDeviceService} from './MobileDevice';

let mobileDevice: MobileDeviceService;

beforeEach(async () => {
  simulatedPhone.reset();
  mobileDevice = new MobileDeviceService();
  mobileDevice.start();
  await Promise.resolve();
});

afterEach(() => {
  mobileDevice.stop();
  jest.restoreAllMocks();
});

test('the internet counts as there only once it is known to be reachable', () => {
  const changes: boolean[] = [];
  const stop = reaction(
    () => mobileDevice.isConnectedToInternet,
    value => changes.push(value),
  );
  expect(mobileDevice.isConnectedToInternet).toBe(true);
  simulatedPhone.turn({network: 'reachability unknown'});
  simulatedPhone.turn({network: 'offline'});
  simulatedPhone.turn({network: 'online'});
  simulatedPhone.turn({network: 'slow'});
  // Four turns give two entries, because a reaction runs only when the value differs: offline
  // keeps the false of unknown reachability, and slow keeps the true of online.
  expect(changes).toEqual([false, true]);
  stop();
});

test('a maker that cannot be read leaves the other facts in place', async () => {
  jest.spyOn(phone, 'getManufacturer').mockRejectedValue(new Error('denied'));
  await mobileDevice.initDeviceData();
  expect(mobileDevice.deviceModel).toBe(phone.model);
  // Never started, so its type can only come from this failed call: the other facts are set before
  // the manufacturer is awaited.
  const other = new MobileDeviceService();
  await other.initDeviceData();
  expect(other.deviceType).toBe('ios');
  expect(other.deviceManufacturer).toBe('Unknown Manufacturer');
});

test('each screen ends only its own subscription to the app state', () => {
  const first = jest.fn();
  const second = jest.fn();
  const cancelFirst = mobileDevice.monitorAppStateChanges(first);
  // The same callback twice is two subscriptions.
  mobileDevice.monitorAppStateChanges(first)();
  mobileDevice.monitorAppStateChanges(second);
  simulatedPhone.turn({appState: 'background'});
  cancelFirst();
  simulatedPhone.turn({appState: 'active'});
  // Ending the second subscription of the same callback left the first in place, and "background"
  // arrived once, not twice.
  expect(first.mock.calls).toEqual([['background']]);
  expect(second.mock.calls).toEqual([['background'], ['active']]);
  expect(mobileDevice.appState).toBe('active');
});

test('the screen stays on for as long as somebody asked for it', () => {
  mobileDevice.setIdleTimer(true);
  expect(simulatedPhone.switches.staysAwake).toBe(true);
  mobileDevice.setIdleTimer(false);
  expect(simulatedPhone.switches.staysAwake).toBe(false);
});
