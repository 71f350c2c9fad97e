import {NativeModules} from 'react-native';
import {createExpoLibraries, createLibraries} from '../phone/native/libraries';
import type {PhoneBuild} from '../phone/PhoneSetup';

/** Puts the libraries' native halves under a phone test. */
export function installNativeModules(build: PhoneBuild): void {
  delete NativeModules.NativeUnimoduleProxy.exportedMethods.ExpoGo;
  for (const [name, value] of Object.entries(createLibraries(build))) {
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
