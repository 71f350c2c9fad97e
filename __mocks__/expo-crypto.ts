import {createHash} from 'node:crypto';

// The library's own stand-in gives no ids and no digests.
export {getRandomValues, randomUUID} from 'node:crypto';
export const CryptoDigestAlgorithm = {SHA256: 'sha256'};
export const digest = async (algorithm: string, data: Uint8Array) =>
  createHash(algorithm).update(data).digest();
