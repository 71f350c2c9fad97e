import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {AUTH_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {keyValueStore} from '@/platform/keyValueStore';
import {secureStore} from '@/platform/secureStore';
import {Logger} from '@/services/logger/Logger';
import {isPlainObject} from '@/utils/objects';
import {failures} from '@/utils/reportFailure';
import {Turns} from '@/utils/Turns';
import {withTimeout} from '@/utils/withTimeout';

/** The fields that the sign-in store keeps between runs; its token is one of them. */
export const AUTH_STORE_KEY = 'AuthStore';

/** Entries whose text belongs in the phone's secure store. */
const SECRET_KEYS: readonly string[] = [AUTH_TOKEN_STORAGE_KEY, AUTH_STORE_KEY];

const isSecret = (key: string) => SECRET_KEYS.includes(key);

/**
 * Stands in the plain store in place of a secret. A secret without it is void: some phones keep
 * their secure store when the app is deleted, and the next owner must not be signed in by it.
 */
const KEPT_SECURELY = JSON.stringify({keptSecurely: true});

/** A phone that never answers must not hold up everything else. ms */
const CHANGE_TIMEOUT = 5000;
/** The same for its key store alone. */
const KEY_STORE_TIMEOUT = 4000;

/**
 * What the app keeps between runs, as JSON texts under the keys of `storageKeys`. Changes happen in
 * the order in which they were asked for, however slow the phone's stores are: nothing that was
 * written before a `clear` survives it, and whoever reads finds what was written before.
 */
export class JsonStorage {
  private readonly changes = new Turns();
  /** Since a call that it has not answered in time. Until it does, all others fail at once. */
  private isKeyStoreStuck = false;

  /** Null also for a text that is no JSON, such as one that was cut off when the phone died. */
  async get<Value>(key: string): Promise<Value | null> {
    const action = `Reading ${key}`;
    // Reading a secret can mean to move it to the secure store.
    const text = await (isSecret(key)
      ? this.change(action, () => this.read(key))
      : logged(
          action,
          this.changes.whenOver().then(() => this.read(key)),
        ));
    return parse(key, text);
  }

  set(key: string, value: unknown): Promise<void> {
    return this.change(`Storing ${key}`, () => this.write(key, value));
  }

  remove(key: string): Promise<void> {
    return this.multiRemove([key]);
  }

  // Public; the app itself doesn't use it.
  /** The stored texts as they are, not parsed. */
  multiGet(keys: readonly string[]): Promise<(readonly [string, string | null])[]> {
    return this.change('Reading entries', () =>
      Promise.all(keys.map(async key => [key, await this.read(key)] as const)),
    );
  }

  multiSet(entries: readonly (readonly [string, unknown])[]): Promise<void> {
    return this.change('Storing entries', async () => {
      await Promise.all(entries.map(([key, value]) => this.write(key, value)));
    });
  }

  /** Adds the record's members to the stored record, in place of those of the same name. */
  mergeItem(key: string, value: object): Promise<void> {
    return this.update(key, stored => ({...(isPlainObject(stored) && stored), ...value}));
  }

  /** Writes what becomes of the stored value; no other change comes in between. */
  update<Value>(key: string, createNext: (stored: Value | null) => Value): Promise<void> {
    return this.change(`Updating ${key}`, async () => {
      await this.write(key, createNext(parse(key, await this.read(key))));
    });
  }

  multiRemove(keys: readonly string[]): Promise<void> {
    return this.change('Removing entries', () => this.delete(keys));
  }

  /** Also removes what was stored without this wrapper. */
  clear({except = []}: {except?: readonly string[]} = {}): Promise<void> {
    const isCleared = (key: string) => !except.includes(key);
    return this.change('Clearing the storage', async () => {
      await Promise.all([
        keyValueStore.getAllKeys().then(keys => keyValueStore.multiRemove(keys.filter(isCleared))),
        this.deleteSecrets(SECRET_KEYS.filter(isCleared)),
      ]);
    });
  }

  private change<Result>(action: string, work: () => Promise<Result>): Promise<Result> {
    const change = () => withTimeout(work(), CHANGE_TIMEOUT, 'The storage');
    return logged(action, this.changes.take(change));
  }

  private async askKeyStore<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
    if (this.isKeyStoreStuck) {
      throw new Error('The key store is stuck');
    }
    let isAnswered = false;
    const answer = ask().finally(() => {
      isAnswered = true;
      this.isKeyStoreStuck = false;
    });
    try {
      return await withTimeout(answer, KEY_STORE_TIMEOUT, 'The key store');
    } finally {
      this.isKeyStoreStuck = !isAnswered;
    }
  }

  private async read(key: string): Promise<string | null> {
    const text = await keyValueStore.getItem(key);
    if (!text || !isSecret(key)) {
      return text;
    }
    if (text === KEPT_SECURELY) {
      return this.askKeyStore(() => secureStore.getItem(key));
    }
    // Written by a version of the app that kept tokens in the clear. If it can't move, the next read tries again.
    await this.writeText(key, text).catch(() => {});
    return text;
  }

  private write(key: string, value: unknown): Promise<void> {
    return this.writeText(key, JSON.stringify(value));
  }

  private async writeText(key: string, text: string): Promise<void> {
    if (isSecret(key)) {
      await this.askKeyStore(() => secureStore.setItem(key, text));
    }
    await keyValueStore.setItem(key, isSecret(key) ? KEPT_SECURELY : text);
  }

  /** Neither store waits for the other: one that fails must not keep the other's entries. */
  private async delete(keys: readonly string[]): Promise<void> {
    await Promise.all([keyValueStore.multiRemove(keys), this.deleteSecrets(keys.filter(isSecret))]);
  }

  private async deleteSecrets(keys: readonly string[]): Promise<void> {
    await Promise.all(keys.map(key => this.askKeyStore(() => secureStore.removeItem(key))));
  }
}

/** Logs a failure here, because most callers go on without what they could not read or store. */
async function logged<Result>(action: string, work: Promise<Result>): Promise<Result> {
  try {
    return await work;
  } catch (error) {
    failures.tell({action, error});
    throw error;
  }
}

function parse<Value>(key: string, text: string | null): Value | null {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    const entry = `The stored entry ${key} can't be read and counts as missing`;
    Logger.log(LogSeverity.WARN, LogTag.DATBASE, QAEvents.REALM_FAILURE, entry);
    return null;
  }
}

export const AsyncStorage = new JsonStorage();
