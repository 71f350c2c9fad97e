import type {PhoneSetup} from '../PhoneSetup.ts';
import {fetchModule} from './fetch.ts';
import {secrets} from './keptData.ts';
import {createExpoLibraries} from './libraries.ts';
import {mute} from './mute.ts';
import {getRandomValues, randomUUID} from './random.ts';
import {SoundPlayer} from './SoundPlayer.ts';
import {sqlite} from './sqlite.ts';

const {NativeModule, SharedObject} = globalThis.expo;

/** The library's number for it. */
const PORTRAIT = 1;

const secureStore = {
  AFTER_FIRST_UNLOCK: 0,
  getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
  setValueWithKeyAsync: async (value: string, key: string) => {
    secrets.set(key, value);
  },
  deleteValueWithKeyAsync: async (key: string) => {
    secrets.delete(key);
  },
};

const localization = {
  getLocales: () => [{languageTag: 'en-US', languageCode: 'en', regionCode: 'US'}],
  getCalendars: () => [{calendar: 'gregory', timeZone: 'UTC', firstWeekday: 1}],
};

/** An object of a native class of which the app needs no more than that it is there. */
class MuteObject extends SharedObject {
  constructor() {
    super();
    // biome-ignore lint/correctness/noConstructorReturn: it takes every call
    return mute(this);
  }
}

/** Expo's libraries extend the classes that they find in their native modules. */
const createModule = (known: object = {}): object => {
  const module = mute(Object.assign(new NativeModule(), known));
  return new Proxy(module, {
    get: (target, name) =>
      typeof name === 'string' && /^[A-Z][a-z]/.test(name) && !(name in target)
        ? MuteObject
        : Reflect.get(target, name),
  });
};

export const createExpoModules = (setup: PhoneSetup): Record<string, object> => {
  const {ExponentConstants, ...libraries} = createExpoLibraries(setup);
  const modules: Record<string, object | undefined> = {
    ...Object.fromEntries(
      Object.entries({
        ...libraries,
        ExpoAudio: {...libraries.ExpoAudio, AudioPlayer: SoundPlayer},
        ExpoCrypto: {getRandomValues, randomUUID},
        ExpoFetchModule: fetchModule,
        ExpoLocalization: localization,
        ExpoScreenOrientation: {getOrientationAsync: async () => PORTRAIT},
        ExpoSecureStore: secureStore,
        ExpoSQLite: sqlite,
      }).map(([name, module]) => [name, createModule(module)]),
    ),
    ExponentConstants,
    // Other builds have them.
    ExpoGo: undefined,
    ExpoUpdates: undefined,
  };
  return new Proxy(modules as Record<string, object>, {
    get: (known, name) => {
      if (typeof name === 'string' && !(name in known)) {
        known[name] = createModule();
      }
      return Reflect.get(known, name);
    },
  });
};
