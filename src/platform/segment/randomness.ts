import {getRandomValues} from 'expo-crypto';

// The Segment SDK makes its first id while it is being loaded, with the browser's source of
// randomness. Phones lack it, so whoever imports the SDK imports this before.
if (globalThis.crypto === undefined) {
  Object.defineProperty(globalThis, 'crypto', {value: {getRandomValues}});
}
