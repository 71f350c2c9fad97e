import {AUTH_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {keyValueStore} from '@/platform/keyValueStore';
import {secureStore} from '@/platform/secureStore';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage, AUTH_STORE_KEY} from './AsyncStorage';

beforeEach(() => AsyncStorage.clear());

test('every JSON value comes back as it was stored', async () => {
  for (const value of [0, false, [], 'true', '{"a":1}', {a: [1]}, null]) {
    await AsyncStorage.set('key', value);
    expect(await AsyncStorage.get('key')).toEqual(value);
  }
  await AsyncStorage.remove('key');
  expect(await AsyncStorage.get('key')).toBeNull();
});

test('several entries go and come in one call, as texts', async () => {
  await AsyncStorage.multiSet([
    ['name', 'Ana'],
    ['count', 2],
  ]);
  expect(await AsyncStorage.multiGet(['name', 'count', 'missing'])).toEqual([
    ['name', '"Ana"'],
    ['count', '2'],
    ['missing', null],
  ]);
  await AsyncStorage.multiRemove(['name', 'missing']);
  expect(await AsyncStorage.get('name')).toBeNull();
});

test('merging keeps the members that the new record lacks', async () => {
  await AsyncStorage.mergeItem('user', {name: 'Ana', height: 170});
  await AsyncStorage.mergeItem('user', {height: 171});
  expect(await AsyncStorage.get('user')).toEqual({name: 'Ana', height: 171});
});

test('an entry that was cut off counts as missing until it is written again', async () => {
  const log = jest.spyOn(Logger, 'log').mockImplementation(() => {});
  await keyValueStore.setItem('user', '{"name":"An');
  expect(await AsyncStorage.get('user')).toBeNull();
  expect(JSON.stringify(log.mock.calls)).toMatch(/entry user can't/);
  expect(JSON.stringify(log.mock.calls)).not.toContain('An');
  await AsyncStorage.mergeItem('user', {height: 170});
  expect(await AsyncStorage.get('user')).toEqual({height: 170});
});

describe('with a slow key store', () => {
  beforeEach(() => simulatedPhone.turn({secureStoreDelay: 5}));
  afterEach(() => simulatedPhone.reset());

  test('nothing survives a clear that was written before it, but what came after does', async () => {
    const before = AsyncStorage.set(AUTH_TOKEN_STORAGE_KEY, 'old-token');
    const cleared = AsyncStorage.clear({except: ['kept']});
    await Promise.all([before, cleared, AsyncStorage.set('user', 'Ana')]);
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBeNull();
    expect(await AsyncStorage.get('user')).toBe('Ana');
  });
});

describe.each([AUTH_TOKEN_STORAGE_KEY, AUTH_STORE_KEY])('the session token in %s', key => {
  const plainTexts = () => keyValueStore.getItem(key);

  test('is readable only in the secure store', async () => {
    await AsyncStorage.set(key, 'secret-token');
    expect(await plainTexts()).not.toContain('secret-token');
    expect(await AsyncStorage.get(key)).toBe('secret-token');
    await AsyncStorage.mergeItem(key, {jwt: 'secret-token'});
    expect(await plainTexts()).not.toContain('secret-token');
    await AsyncStorage.clear();
    expect(await secureStore.getItem(key)).toBeNull();
  });

  test('is gone even when the rest cannot be cleared', async () => {
    await AsyncStorage.set(key, 'secret-token');
    jest.spyOn(keyValueStore, 'getAllKeys').mockRejectedValueOnce(new Error('disk error'));
    await expect(AsyncStorage.clear()).rejects.toThrow('disk error');
    expect(await AsyncStorage.get(key)).toBeNull();
  });

  test('moves over when an earlier version left it in the clear', async () => {
    await keyValueStore.setItem(key, '"old-token"');
    expect(await AsyncStorage.get(key)).toBe('old-token');
    expect(await plainTexts()).not.toContain('old-token');
    expect(await AsyncStorage.get(key)).toBe('old-token');
  });

  test('holds the other entries up only once while the key store is stuck', async () => {
    await AsyncStorage.set(key, 'a');
    let answer = (_: string) => {};
    jest.spyOn(secureStore, 'getItem').mockReturnValueOnce(
      new Promise(resolve => {
        answer = resolve;
      }),
    );
    jest.useFakeTimers();
    const first = AsyncStorage.get(key).catch((error: Error) => error.name);
    await jest.advanceTimersByTimeAsync(5000);
    jest.useRealTimers();
    expect(await first).toBe('TimeoutError');
    await expect(AsyncStorage.get(key)).rejects.toThrow('stuck');
    answer('"late"');
    await null;
    expect(await AsyncStorage.get(key)).toBe('a');
  });

  test('does not outlive the app: a secure store that survived its deletion signs nobody in', async () => {
    await AsyncStorage.set(key, 'secret-token');
    await keyValueStore.multiRemove([key]);
    expect(await AsyncStorage.get(key)).toBeNull();
  });
});
