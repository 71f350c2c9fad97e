import {CryptoDigestAlgorithm, digest, getRandomValues, randomUUID} from 'expo-crypto';

/** Of SHA-256, in bytes. */
const BLOCK_SIZE = 64;

const hash = async (...parts: Uint8Array[]): Promise<Uint8Array> => {
  const bytes = Uint8Array.from(parts.flatMap(part => [...part]));
  return new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, bytes));
};

/** As much of the browser's cryptography as the app's libraries use. */
export const phoneCrypto = {
  getRandomValues,
  randomUUID,
  /** What signing a request takes: SHA-256, alone and with a key. */
  subtle: {
    digest: (_: 'SHA-256', data: Uint8Array) => hash(data),
    importKey: async (_: 'raw', key: ArrayBuffer | Uint8Array) => new Uint8Array(key),
    sign: async (_: 'HMAC', key: Uint8Array, data: Uint8Array) => {
      const block = new Uint8Array(BLOCK_SIZE);
      block.set(key.length > BLOCK_SIZE ? await hash(key) : key);
      const inner = await hash(
        block.map(byte => byte ^ 0x36),
        data,
      );
      return hash(
        block.map(byte => byte ^ 0x5c),
        inner,
      );
    },
  },
};
