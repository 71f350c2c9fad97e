import type {FoundPeripheral} from '../../../src/platform/bluetooth/types.ts';
import type {RadioSource} from '../../../src/platform/simulatedRadio.ts';
import {decodeUintByteArray, encode} from '../../../src/utils/base64.ts';

type Callback = (error: string | null, result?: unknown) => void;

const RSSI = -60;

/** The maker's number stands apart from its own bytes. What never advertised is known by its name. */
const toPeripheral = ({id, name, localName, manufacturerData}: FoundPeripheral) => {
  if (manufacturerData === null) {
    return {id, name};
  }
  const [low = 0, high = 0, ...bytes] = decodeUintByteArray(manufacturerData);
  const maker = (high * 256 + low).toString(16).padStart(4, '0');
  return {id, name, rssi: RSSI, advertising: {localName, manufacturerData: {[maker]: {bytes}}}};
};

const listeners = new Map<string, Set<(event: unknown) => void>>();

const listenTo = (name: string) => (listener: (event: unknown) => void) => {
  const known = listeners.get(name) ?? new Set();
  listeners.set(name, known.add(listener));
  return {remove: () => known.delete(listener)};
};

/** Reports what happens in the phone's Bluetooth, by the name that the library gives to it. */
export const tellBleEvent = (name: string, event: unknown): void => {
  for (const listener of listeners.get(name) ?? []) {
    listener(event);
  }
};

/** The native half of the Bluetooth library, on the radio of the simulated phone. */
export const createBleManager = (openRadio: RadioSource) => {
  const found = new Map<string, FoundPeripheral>();
  const connected = new Set<string>();

  const radio = openRadio(news => {
    switch (news.kind) {
      case 'found':
        found.set(news.peripheral.id, news.peripheral);
        tellBleEvent('onDiscoverPeripheral', toPeripheral(news.peripheral));
        break;
      case 'disconnected':
        connected.delete(news.id);
        tellBleEvent('onDisconnectPeripheral', {peripheral: news.id, status: 0});
        break;
      case 'notified':
        tellBleEvent('onDidUpdateValueForCharacteristic', {
          peripheral: news.id,
          characteristic: news.characteristic,
          value: [...decodeUintByteArray(news.value)],
        });
        break;
    }
  });

  const settle = (work: Promise<unknown>, callback: Callback) => {
    work.then(
      result => callback(null, result),
      (reason: Error) => callback(reason.message),
    );
  };
  const describeAll = (ids: Iterable<string>) =>
    [...ids].flatMap(id => found.get(id) ?? []).map(toPeripheral);

  return {
    start: (_: object, callback: Callback) => callback(null),
    enableBluetooth: (callback: Callback) => callback(null),
    checkState: (callback: (state: string) => void) => callback('on'),
    scan: ({serviceUUIDs}: {serviceUUIDs: string[]}, callback: Callback) =>
      settle(radio.startScan(serviceUUIDs.length > 0 ? serviceUUIDs : null), callback),
    stopScan: (callback: Callback) => settle(radio.stopScan(), callback),
    getDiscoveredPeripherals: (callback: Callback) => callback(null, describeAll(found.keys())),
    getConnectedPeripherals: (_: string[], callback: Callback) =>
      callback(null, describeAll(connected)),
    connect: (id: string, _: object, callback: Callback) =>
      settle(
        radio.connect(id).then(peripheral => {
          found.set(peripheral.id, peripheral);
          connected.add(peripheral.id);
        }),
        callback,
      ),
    disconnect: (id: string, _: boolean, callback: Callback) =>
      settle(radio.disconnect(id), callback),
    refreshCache: (_: string, callback: Callback) => callback(null, true),
    retrieveServices: (id: string, _: string[], callback: Callback) =>
      settle(
        radio.discoverServices(id).then(() => ({id})),
        callback,
      ),
    read: (id: string, service: string, characteristic: string, callback: Callback) =>
      settle(
        radio.read(id, {service, characteristic}).then(value => [...decodeUintByteArray(value)]),
        callback,
      ),
    write: (
      id: string,
      service: string,
      characteristic: string,
      bytes: number[],
      _: number,
      callback: Callback,
    ) => settle(radio.write(id, {service, characteristic}, encode(bytes)), callback),
    startNotification: (id: string, service: string, characteristic: string, callback: Callback) =>
      settle(radio.subscribe(id, {service, characteristic}), callback),
    stopNotification: (id: string, service: string, characteristic: string, callback: Callback) =>
      settle(radio.unsubscribe(id, {service, characteristic}), callback),
    ...Object.fromEntries(
      [
        'onDidUpdateNotificationStateFor',
        'onDidUpdateState',
        'onDidUpdateValueForCharacteristic',
        'onDisconnectPeripheral',
        'onDiscoverPeripheral',
        'onStopScan',
      ].map(name => [name, listenTo(name)]),
    ),
  };
};
