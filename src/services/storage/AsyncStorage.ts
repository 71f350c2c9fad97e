import {AUTH_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {keyValueStore} from '@/platform/keyValueStore';
import {secureStore} from '@/platform/secureStore';

/** The fields that the sign-in store keeps between runs; its token is one of them. */
export const AUTH_STORE_KEY = 'AuthStore';

/** Entries whose text belongs in the phone's secure store. */
const SECRET_KEYS: readonly string[] = [AUTH_TOKEN_STORAGE_KEY, AUTH_STORE_KEY];

/**
 * Stands in the plain store in place of a secret. A secret without it is void: some phones keep
 * their secure store when the app is deleted, and the next owner must not be signed in by it.
 */
const KEPT_SECURELY = JSON.stringify({keptSecurely: true});

/** What the app keeps between runs, as JSON texts under the keys of `storageKeys`. */
export class JsonStorage {
  async get<Value>(key: string): Promise<Value | null> {
    const text = await this.reveal(key, await keyValueStore.getItem(key));
    return text ? JSON.parse(text) : null;
  }

  async set(key: string, value: unknown): Promise<void> {
    await keyValueStore.setItem(key, await this.conceal(key, JSON.stringify(value)));
  }

  async remove(key: string): Promise<void> {
    await this.multiRemove([key]);
  }

  /** The stored texts as they are, not parsed. */
  async multiGet(keys: readonly string[]): Promise<(readonly [string, string | null])[]> {
    const entries = await keyValueStore.multiGet(keys);
    return Promise.all(
      entries.map(async ([key, text]) => [key, await this.reveal(key, text)] as const),
    );
  }

  async multiSet(entries: readonly (readonly [string, unknown])[]): Promise<void> {
    const texts = entries.map(
      async ([key, value]) => [key, await this.conceal(key, JSON.stringify(value))] as const,
    );
    await keyValueStore.multiSet(await Promise.all(texts));
  }

  /** Adds the record's members to the stored record, in place of those of the same name. */
  async mergeItem(key: string, value: object): Promise<void> {
    await keyValueStore.mergeItem(key, JSON.stringify(value));
  }

  // Neither store waits for the other: one that fails must not keep the other's entries.
  async multiRemove(keys: readonly string[]): Promise<void> {
    await Promise.all([keyValueStore.multiRemove(keys), this.forgetSecrets(keys)]);
  }

  /** Empties everything, also what was stored without this wrapper. */
  async clear(): Promise<void> {
    await Promise.all([keyValueStore.clear(), this.forgetSecrets(SECRET_KEYS)]);
  }

  private async conceal(key: string, text: string): Promise<string> {
    if (!SECRET_KEYS.includes(key)) {
      return text;
    }
    await secureStore.setItem(key, text);
    return KEPT_SECURELY;
  }

  private async reveal(key: string, text: string | null): Promise<string | null> {
    if (!text || !SECRET_KEYS.includes(key)) {
      return text;
    }
    if (text === KEPT_SECURELY) {
      return secureStore.getItem(key);
    }
    // Written by a version of the app that kept tokens in the clear.
    await keyValueStore.setItem(key, await this.conceal(key, text));
    return text;
  }

  private async forgetSecrets(keys: readonly string[]): Promise<void> {
    const secrets = keys.filter(key => SECRET_KEYS.includes(key));
    await Promise.all(secrets.map(key => secureStore.removeItem(key)));
  }
}

export const AsyncStorage = new JsonStorage();
