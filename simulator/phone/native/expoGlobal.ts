import {installExpoGlobalPolyfill} from 'expo-modules-core/src/polyfill/dangerous-internal';
import {randomUUID} from './random.ts';

// Expo's classes, which its libraries extend. Phones have them from their native side.
installExpoGlobalPolyfill();

Object.assign(globalThis.expo, {
  uuidv4: randomUUID,
  getViewConfig: () => null,
});
