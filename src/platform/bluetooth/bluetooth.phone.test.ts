import {tellBleEvent} from '@simulator/phone/native/bluetooth';
import BleManager from 'react-native-ble-manager';
import {sleep} from '@/utils/sleep';
import {phone} from '../phone';
import {bluetooth} from './index';

const CHARACTERISTIC = {service: 'baa0', characteristic: 'baa5'};

test('the manufacturer data are whole again, with the number of the maker at their start', async () => {
  const [known] = await bluetooth.findKnown(['sensor', 'another']);
  expect(Buffer.from(known?.manufacturerData ?? '', 'base64').toString('hex')).toBe(
    '3507112233445566',
  );
});

test('a sensor that has not advertised since the start of the app is connected by its id', async () => {
  // As the system writes it on iPhones.
  const id = phone.os === 'ios' ? 'KNOWN-BY-ID' : 'known-by-id';
  expect(await bluetooth.connect(id, {timeout: 20})).toEqual({
    id: 'known-by-id',
    name: 'OrvelloTAVO2',
    localName: null,
    manufacturerData: null,
  });
});

test('a disconnection is over when the phone says so', async () => {
  const id = 'known-by-id';
  await bluetooth.connect(id, {timeout: 20});
  let isOver = false;
  const disconnection = bluetooth.disconnect(id).then(() => {
    isOver = true;
  });
  await sleep(10);
  // Android ends it at once.
  expect(isOver).toBe(phone.os === 'android');
  tellBleEvent('onDisconnectPeripheral', {peripheral: id});
  await disconnection;
});

test('a connection that nobody answers ends in time, also for the phone', async () => {
  const disconnect = jest.spyOn(BleManager, 'disconnect');
  await expect(bluetooth.connect('SENSOR', {timeout: 20})).rejects.toThrow('longer than 20 ms');
  expect(disconnect).toHaveBeenCalledWith(phone.os === 'ios' ? 'sensor' : 'SENSOR');
});

test('values are told to whoever follows their characteristic, by its short name and by its long one', async () => {
  const told: string[] = [];
  const stop = await bluetooth.subscribe('sensor', CHARACTERISTIC, {
    onValue: value => told.push(value),
    onEnd: () => told.push('end'),
  });
  const tell = (characteristic: string, ...value: number[]) =>
    tellBleEvent('onDidUpdateValueForCharacteristic', {
      peripheral: 'sensor',
      characteristic,
      value,
    });
  tell('0000baa5-0000-1000-8000-00805f9b34fb', 128);
  tell('BAA5', 1, 2);
  tell('BAA4', 3);
  const tellState = (characteristic: string, isNotifying: boolean) =>
    tellBleEvent('onDidUpdateNotificationStateFor', {
      peripheral: 'sensor',
      characteristic,
      isNotifying,
    });
  tellState('baa5', true);
  tellState('baa4', false);
  tellState('baa5', false);
  await stop();
  tell('BAA5', 4);
  tellState('baa5', false);
  expect(told).toEqual([btoa('\x80'), btoa('\x01\x02'), 'end']);
});

test('a peripheral that refuses to notify is not followed, though the library calls that a success', async () => {
  const subscription = bluetooth.subscribe('sensor', CHARACTERISTIC, {
    onValue: () => {},
    onEnd: () => {},
  });
  tellBleEvent('onDidUpdateNotificationStateFor', {
    peripheral: 'sensor',
    characteristic: 'baa5',
    isNotifying: false,
    code: 3,
  });
  await expect(subscription).rejects.toThrow('refuses');
});

test('a state is told once, however often the library repeats it', async () => {
  const states: string[] = [];
  bluetooth.watchState(state => states.push(state));
  expect(await bluetooth.readState()).toBe('PoweredOn');
  for (const state of ['on', 'turning_off', 'off']) {
    tellBleEvent('onDidUpdateState', {state});
  }
  expect(states).toEqual(['PoweredOn', 'PoweredOff']);
});
