import {phoneCrypto} from './phoneCrypto';

// Phones have no `crypto`, and some libraries use it while they are being loaded: import this before them.
Object.defineProperty(globalThis, 'crypto', {value: phoneCrypto, configurable: true});
