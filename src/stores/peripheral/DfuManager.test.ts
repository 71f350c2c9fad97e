import {createFirmwareImage} from '@simulator/sensor/firmwareImages';
import type {SimulatedSensor} from '@simulator/sensor/SimulatedSensor';
import {bringFirmware} from '@simulator/testing/bringFirmware';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startStores} from '@simulator/testing/startStores';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {HalControlCommand} from '@/device/gattProfile';
import {files} from '@/platform/files';
import {firmwareTransfer} from '@/platform/firmwareTransfer';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Analytics} from '@/services/analytics/Analytics';
import {session} from '@/services/session';
import {DFUState} from './DfuManager';
import {initializeFgScan} from './initializeFgScan';

const MINUTE = 60_000;
const IMAGE = 'STANDUP_IMG_B_DFU.zip';

testWorld.renewForEachTest();
// What a lost sensor still owed.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => BluetoothService.stop());

beforeEach(() => bringFirmware());

const connect = async (sensor: SimulatedSensor, time = 3500) => {
  const {userStore, peripheralStore} = await startStores();
  await userStore.setSignedInUser({userId: 1, pairedDevices: [{[sensor.macAddress]: {name: ''}}]});
  const sendEvent = jest.spyOn(Analytics, 'sendEvent');
  void peripheralStore.connectWithRetries({retries: 1});
  await settle(time);
  const {dfuManager} = peripheralStore;
  return {
    peripheralStore,
    dfuManager,
    fw: () => peripheralStore.currentDevice?.info.fw,
    comeToForeground: () => initializeFgScan(userStore, peripheralStore, true),
    events: () =>
      sendEvent.mock.calls.map(([name]) => name).filter(name => name.startsWith('fw_update')),
  };
};

describe.each(['android', 'ios'] as const)('on %s', os => {
  beforeEach(() => simulatedPhone.turn({os}));

  test.each(['B 2.6.7', 'B 2.1.0', 'A 2.6.8'])('%s becomes the new firmware', async firmware => {
    placeSensor({macAddress: '02:00:00:00:00:09'});
    const sensor = placeSensor({firmware});
    const {dfuManager, peripheralStore, fw, comeToForeground, events} = await connect(sensor);
    const shown: number[] = [];
    expect(dfuManager).toMatchObject({isInDfu: true, state: DFUState.Started});
    for (let second = 0; second < 60; second += 1) {
      // The user looks at other apps in between.
      comeToForeground();
      await settle(1000);
      shown.push(dfuManager.progress);
    }
    expect(fw()).toBe('B 2.6.8');
    expect(peripheralStore.isConnected).toBe(true);
    expect(dfuManager).toMatchObject({isInDfu: false, state: DFUState.Finished});
    expect(shown).toEqual([...shown].sort((a, b) => a - b));
    expect(shown.at(-1)).toBe(100);
    expect(events()).toEqual(['fw_update', 'fw_update_success']);
  });

  test('a sensor that refuses a part of the firmware gets all of it again', async () => {
    const sensor = placeSensor({firmware: 'B 2.6.7'});
    sensor.faults.add({effect: 'refuse', characteristic: 'f002', after: 9});
    const {fw} = await connect(sensor);
    await settle(MINUTE);
    expect(fw()).toBe('B 2.6.8');
  });

  test('a transfer that breaks off is tried again, and after the sixth time left alone', async () => {
    const sensor = placeSensor({firmware: 'B 2.6.7'});
    sensor.faults.add({effect: 'drop the link', characteristic: 'f002', isLasting: true});
    const {dfuManager, peripheralStore, comeToForeground, events, fw} = await connect(sensor);
    await settle(5 * MINUTE);
    expect(events().filter(name => name === 'fw_update')).toHaveLength(6);
    expect(events().at(-1)).toBe('fw_update_fail');
    expect(dfuManager).toMatchObject({isInDfu: false, state: DFUState.Failed, retries: 0});
    expect(peripheralStore.isTryingToConnect).toBe(false);
    sensor.faults.clear();
    comeToForeground();
    await settle(MINUTE);
    expect(fw()).toBe('B 2.6.8');
  });
});

test('an update waits until the phone has what the sensor has stored', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  await settle(600 * MINUTE);
  await Database.openLocalConnection();
  Database.clearDatabase();
  const {fw} = await connect(sensor);
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.8');
  expect(Database.intervals?.getIntervals().length).toBeGreaterThanOrEqual(3600);
});

test('no update begins while the phone can not get what the sensor has stored', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  await settle(600 * MINUTE);
  sensor.faults.add({
    effect: 'refuse',
    exchange: 'notify',
    characteristic: 'baa4',
    isLasting: true,
  });
  const {peripheralStore, events} = await connect(sensor);
  await settle(5 * MINUTE);
  expect(peripheralStore.isConnected).toBe(true);
  expect(events()).toEqual([]);
});

test('whoever signs out right after an update leaves the sensor to nobody', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  const {dfuManager, peripheralStore} = await connect(sensor);
  while (dfuManager.state !== DFUState.Finished) {
    await settle();
  }
  await session.end();
  await settle(MINUTE);
  expect(peripheralStore.connectedDevices.size).toBe(0);
});

test('a sensor that the last run of the app left in its bootloader is helped', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  sensor.write('bad4', [HalControlCommand.FW_UPDATE]);
  await settle(1000);
  const {fw} = await connect(sensor);
  await settle(2 * MINUTE);
  expect(fw()).toBe('B 2.6.8');
});

test('a helped sensor that still lacks the newest firmware gets it when the user is back', async () => {
  await bringFirmware({'IMG_B_DFU.zip': createFirmwareImage('B 2.6.7')});
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  sensor.write('bad4', [HalControlCommand.FW_UPDATE]);
  await settle(1000);
  const {dfuManager, events, fw} = await connect(sensor);
  while (dfuManager.state !== DFUState.Finished) {
    await settle();
  }
  simulatedPhone.turn({appState: 'background'});
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.7');
  simulatedPhone.turn({appState: 'active'});
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.8');
  expect(events()).not.toContain('fw_update_fail');
});

test.each([
  [1, 'fw_update_reattempt'],
  [6, 'fw_update_fail'],
])(
  'a sensor that has taken the firmware at attempt %i is up to date, whatever its transfer reports',
  async (attempt, report) => {
    const {start} = firmwareTransfer;
    let attempts = 0;
    jest.spyOn(firmwareTransfer, 'start').mockImplementation(async request => {
      attempts += 1;
      if (attempts === attempt) {
        await start(request);
      }
      throw new Error('The link was lost');
    });
    const {dfuManager, events, fw} = await connect(placeSensor({firmware: 'B 2.6.7'}));
    await settle(2 * MINUTE);
    expect(fw()).toBe('B 2.6.8');
    expect(dfuManager).toMatchObject({isInDfu: false, state: DFUState.Finished});
    expect(events().slice(-2)).toEqual([report, 'fw_update_success']);
  },
);

test('firmware that no sensor can run is not sent for ever', async () => {
  await bringFirmware({[IMAGE]: createFirmwareImage('nothing')});
  const {dfuManager, events} = await connect(placeSensor({firmware: 'B 2.6.7'}));
  await settle(5 * MINUTE);
  expect(events().filter(name => name === 'fw_update')).toHaveLength(2);
  expect(dfuManager.state).toBe(DFUState.Failed);
});

test('a sensor that stays away after its update does not keep its user from another one', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  const {dfuManager, peripheralStore} = await connect(sensor);
  while (dfuManager.state !== DFUState.Finished) {
    await settle();
  }
  sensor.turn({isOn: false});
  await settle(5000);
  void peripheralStore.disconnect();
  await settle(5000);
  const {macAddress} = placeSensor({macAddress: '02:00:00:00:00:09'});
  void peripheralStore.connectWithRetries({retries: 1, id: [macAddress]});
  await settle(5000);
  expect(peripheralStore.currentDevice?.info.id).toBe(macAddress);
});

test('firmware that never takes is sent once, and the sensor stays in use until the user tries again', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  await bringFirmware({[IMAGE]: createFirmwareImage('B 2.6.7')});
  const {dfuManager, peripheralStore, events, fw} = await connect(sensor);
  await settle(5 * MINUTE);
  expect(events()).toEqual(['fw_update', 'fw_update_success', 'fw_update_fail']);
  expect(dfuManager.state).toBe(DFUState.Failed);
  expect(peripheralStore.isConnected).toBe(true);
  await bringFirmware({[IMAGE]: createFirmwareImage('B 2.6.8')});
  const {currentDevice} = peripheralStore;
  if (currentDevice) {
    void dfuManager.startDFU(currentDevice);
  }
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.8');
});

test.each([
  ['missing', () => simulatedFiles.remove(`${files.documentsFolder}/${IMAGE}`)],
  ['empty', () => bringFirmware({[IMAGE]: ''})],
])('a sensor whose image is %s stays in use', async (_, spoil) => {
  await spoil();
  const sensor = placeSensor({firmware: 'B 2.6.7', battery: 5});
  const {dfuManager, peripheralStore, events} = await connect(sensor);
  await settle(MINUTE);
  expect(peripheralStore.isConnected).toBe(true);
  expect(dfuManager).toMatchObject({isInDfu: false, needsDfuBatteryLow: false});
  expect(events()).toEqual([]);
});

test('with a low battery the update waits for the charger', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7', battery: 5});
  const {dfuManager, fw} = await connect(sensor);
  expect(dfuManager).toMatchObject({isInDfu: false, needsDfuBatteryLow: true});
  sensor.turn({charger: 'charging'});
  await settle();
  expect(dfuManager.isInDfu).toBe(true);
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.8');
  expect(dfuManager.needsDfuBatteryLow).toBe(false);
});

test('in the background a sensor goes on measuring, and gets its update when the user is back', async () => {
  const sensor = placeSensor({firmware: 'B 2.6.7', battery: 5});
  const {dfuManager, fw} = await connect(sensor);
  simulatedPhone.turn({appState: 'background'});
  sensor.turn({charger: 'charging'});
  await settle(MINUTE);
  expect(dfuManager.isInDfu).toBe(false);
  simulatedPhone.turn({appState: 'active'});
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.8');
});

test('the next user is not asked for the charger of the last one', async () => {
  const {dfuManager} = await connect(placeSensor({firmware: 'B 2.6.7', battery: 5}));
  expect(dfuManager.needsDfuBatteryLow).toBe(true);
  await session.end();
  expect(dfuManager.needsDfuBatteryLow).toBeNull();
});

test.each([
  ['the sensor is switched off', (sensor: SimulatedSensor) => sensor.turn({isOn: false})],
  [
    'the phone’s client hangs',
    () => jest.spyOn(firmwareTransfer, 'start').mockReturnValueOnce(new Promise(() => {})),
  ],
])('an update ends when %s, and the next one goes through', async (_, disturb) => {
  const sensor = placeSensor({firmware: 'B 2.6.7'});
  const {dfuManager, comeToForeground, fw} = await connect(sensor, 1500);
  disturb(sensor);
  await settle(3 * MINUTE);
  expect(dfuManager).toMatchObject({isInDfu: false, state: DFUState.Failed});
  sensor.turn({isOn: true});
  comeToForeground();
  await settle(MINUTE);
  expect(fw()).toBe('B 2.6.8');
});
