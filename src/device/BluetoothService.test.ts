/*
 * Drives `SensorBluetooth` against the simulated phone, under fake timers so that timeouts and
 * scan limits take no real time. The tests cover which missing requirement is reported first, what
 * a scan returns and when it may begin. The last table checks how a sensor's address is read from
 * advertising data.
 */
import {placeSensor} from '@simulator/testing/placeSensor';
import {inTime, settle} from '@simulator/testing/testWorld';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {SensorBluetooth} from './BluetoothService';
import {extractMacAddressFromManufacturerData} from './macAddress';

let service: SensorBluetooth;

beforeEach(() => {
  jest.useFakeTimers();
  simulatedPhone.reset();
  service = new SensorBluetooth();
});
// Ends the subscriptions and any scan, so that nothing of this service reacts to the next test's
// phone.
afterEach(() => {
  service.stop();
  jest.restoreAllMocks();
});

/**
 * Android 12 brought separate Bluetooth permissions, so version 14 is tested for them and version
 * 11 only for location and for Bluetooth being on.
 */
const ANDROID = {os: 'android', systemVersion: '14'} as const;
const OLD_ANDROID = {os: 'android', systemVersion: '11'} as const;
const IPHONE = {os: 'ios'} as const;

test.each([
  ['an iPhone without permission', {...IPHONE, grantsPermissions: false}, 'bluetooth', 'denied'],
  [
    'an iPhone with Bluetooth off',
    {...IPHONE, bluetooth: 'PoweredOff'},
    'bluetooth',
    'unavailable',
  ],
  ['an Android without permission', {...ANDROID, grantsPermissions: false}, 'location', 'denied'],
  [
    'an Android with its location off',
    {...ANDROID, isLocationOn: false},
    'location',
    'unavailable',
  ],
  [
    'an old Android with Bluetooth off',
    {...OLD_ANDROID, bluetooth: 'PoweredOff'},
    'bluetooth',
    'unavailable',
  ],
] as const)('%s names the first thing that is missing', async (_, phone, errorType, message) => {
  simulatedPhone.turn(phone);
  await expect(inTime(service.checkAllRequirements(), 5000)).rejects.toMatchObject({
    errorType,
    message,
  });
  // Unlike the check above, `init` goes through all requirements without rejecting, so the refusal
  // shows only in `hasPermissions`.
  await inTime(service.init(), 5000);
  expect(service.hasPermissions).toBe(false);
  simulatedPhone.reset();
  simulatedPhone.turn({os: phone.os});
  // The manager still runs, but as something was missing `init` starts it anew and asks again.
  await inTime(service.init(), 5000);
  expect(service.hasPermissions).toBe(true);
});

test('a scan lists each sensor once, and nothing else', async () => {
  const first = placeSensor({macAddress: '66:55:44:33:22:11'});
  placeSensor({macAddress: '66:55:44:33:22:12'});
  // Three sensors are wanted and two are there, so the scan lasts its full 4000 ms and resolves
  // with those two.
  const scan = service.startScan({numberOfDevices: 3, timeout: 4000});
  expect(await inTime(scan, 6000)).toMatchObject([
    {id: first.id, macAddress: '66:55:44:33:22:11'},
    {macAddress: '66:55:44:33:22:12'},
  ]);
});

// Android allows an app five scan starts within 30 seconds.
test('a sixth scan waits until Android allows it, and scans that were given up delay none', async () => {
  simulatedPhone.turn(ANDROID);
  placeSensor();
  for (let scan = 1; scan <= 5; scan += 1) {
    expect(await inTime(service.startScan(), 2000)).toHaveLength(1);
  }
  // Each call stops the scan before it, which is still waiting for its turn. If these counted as
  // starts, the last scan would have to wait longer than the 20 seconds it is given.
  for (let scan = 1; scan <= 5; scan += 1) {
    void service.startScan();
    await settle(1000);
  }
  expect(await inTime(service.startScan(), 20_000)).toHaveLength(1);
});

// An address of null means that the data must be refused with an error that quotes it; absent data
// is refused in the same way.
test.each([
  ['NQcRIjNEVWY=', '66:55:44:33:22:11'],
  ['AAA1BxEiM0RVZg==', '66:55:44:33:22:11'],
  ['NQcRIjNEVQ==', null],
  ['NQcRIjNEVWZ3', null],
  ['ESIzRFVm', null],
  [null, null],
])('the address in the advertising data %s is %s', (data, address) => {
  const extract = () => extractMacAddressFromManufacturerData(data);
  if (address) {
    expect(extract()).toBe(address);
  } else {
    expect(extract).toThrow(`invalid manufacturer data ${data}`);
  }
});
