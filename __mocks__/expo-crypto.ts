import {webcrypto} from 'node:crypto';

// The library's own stand-in gives no ids and no digests.
export {getRandomValues, randomUUID} from 'node:crypto';
export const CryptoDigestAlgorithm = {SHA256: 'SHA-256'};
export const digest = (algorithm: string, data: Uint8Array<ArrayBuffer>) =>
  webcrypto.subtle.digest(algorithm, data);
