import {NativeModules} from 'react-native';
import type {FoundPeripheral} from '@/platform/bluetooth/types';
import type {RadioSource} from '@/platform/simulatedRadio';
import {createExpoLibraries, createLibraries, type Surroundings} from '../phone/native/libraries';
import type {PhoneBuild} from '../phone/PhoneSetup';

const SENSOR: FoundPeripheral = {
  id: 'sensor',
  name: 'OrvelloTAVO2',
  localName: 'OrvelloTAVO2',
  manufacturerData: btoa('\x35\x07\x11\x22\x33\x44\x55\x66'),
};

/** An iPhone connects it by its id, and has not seen it advertise in this run of the app. */
const KNOWN_BY_ID: FoundPeripheral = {
  id: 'known-by-id',
  name: 'OrvelloTAVO2',
  localName: null,
  manufacturerData: null,
};

const done = async () => {};

/** Has seen one sensor, which is too far away to be connected. Tests say what else happens. */
const openRadio: RadioSource = tell => {
  tell({kind: 'found', peripheral: SENSOR});
  return {
    startScan: done,
    stopScan: done,
    findKnown: async () => [],
    connect: id =>
      id.toLowerCase() === KNOWN_BY_ID.id ? Promise.resolve(KNOWN_BY_ID) : new Promise(() => {}),
    discoverServices: done,
    disconnect: done,
    read: async () => '',
    write: done,
    subscribe: done,
    unsubscribe: done,
    switchOff: done,
  };
};

/** As on a new phone whose user refuses everything. */
const SURROUNDINGS: Surroundings = {
  openRadio,
  download: async () => ({status: 200, content: ''}),
  grantsPermissions: false,
};

/** Puts the libraries' native halves under a phone test. */
export function installNativeModules(build: PhoneBuild): void {
  delete NativeModules.NativeUnimoduleProxy.exportedMethods.ExpoGo;
  for (const [name, value] of Object.entries(createLibraries(build, SURROUNDINGS))) {
    // The preset has put getters in some places.
    Object.defineProperty(NativeModules, name, {value, configurable: true, enumerable: true});
  }
  Object.assign(globalThis.expo.modules, createExpoLibraries(build));
}

installNativeModules({hasFirebase: false, settings: {}});

// Waits for the system to tell the size of the notch.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

// Native views take commands, and there are none.
jest.mock('react-native/Libraries/Utilities/codegenNativeCommands', () => ({
  __esModule: true,
  default: ({supportedCommands}: {supportedCommands: string[]}) =>
    Object.fromEntries(supportedCommands.map(name => [name, () => {}])),
}));
