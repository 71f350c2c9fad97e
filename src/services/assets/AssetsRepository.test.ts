import {CHUNK_SIZE} from '@/constants/appConstants';
import {FS_ASSETS_PATH} from '@/constants/mediaFolder';
import {ASSETS_CACHE_STORAGE_KEY} from '@/constants/storageKeys';
import {files} from '@/platform/files';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getMD5Hash} from '@/utils/md5';
import {sleep} from '@/utils/sleep';
import {AssetsCache} from './AssetsRepository';
import type {CachedAsset} from './CachedAsset';

const PICTURE = 'https://media.example/cat.png';
const DRAWING = 'https://media.example/back.svg';
const FIGURE = 'https://media.example/figure.json';

/** What lies on the server, by address. */
let served: Record<string, string | Uint8Array>;
let downloads: string[];
let cache: AssetsCache;

beforeEach(async () => {
  served = {[PICTURE]: 'a cat', [DRAWING]: '<svg>á</svg>', [FIGURE]: '{"op":25}'};
  downloads = [];
  globalThis.fetch = async address => {
    downloads.push(String(address));
    if (simulatedPhone.switches.network === 'offline') {
      throw new TypeError('Network request failed');
    }
    const content = served[String(address)];
    const body = typeof content === 'string' ? new TextEncoder().encode(content) : content;
    return new Response(new Uint8Array(body ?? []), {status: body ? 200 : 404});
  };
  simulatedPhone.reset();
  MobileDevice.start();
  await Promise.resolve();
  cache = new AssetsCache();
  await cache.clearRepository();
});

afterEach(() => MobileDevice.stop());

test('media are downloaded once and read by their kind', async () => {
  expect(await cache.getAsset(DRAWING)).toEqual({url: DRAWING, type: 'svg', file: '<svg>á</svg>'});
  expect(await cache.getAsset(FIGURE)).toEqual({url: FIGURE, type: 'json', file: {op: 25}});
  expect(await cache.getAsset(PICTURE)).toEqual({url: PICTURE, type: 'png', file: btoa('a cat')});
  await cache.getAsset(PICTURE);

  const afterRestart = new AssetsCache();
  expect(afterRestart.isExist(PICTURE)).toBe(false);
  expect(await afterRestart.getAsset(PICTURE)).toEqual(cache.getExistingAsset(PICTURE));

  expect(downloads).toEqual([DRAWING, FIGURE, PICTURE]);
  expect(await files.list(FS_ASSETS_PATH)).toContain(`${getMD5Hash(PICTURE)}.png`);
});

test.each([CHUNK_SIZE, CHUNK_SIZE + 1])('a file of %d bytes is read whole', async size => {
  served[PICTURE] = new Uint8Array(size).fill(7);
  const {file} = await cache.getAsset(PICTURE);
  expect(file).toBe(Buffer.alloc(size, 7).toString('base64'));
});

test('a film stays in its file until somebody wants to have it whole', async () => {
  const FILM = 'https://media.example/back.mp4';
  const film = new Uint8Array(10_000).fill(7);
  served[FILM] = film;
  const read = jest.spyOn(files, 'read');
  const asset = await cache.getAsset(FILM);
  expect(read.mock.calls.every(([, , length]) => length < 1000)).toBe(true);
  expect(asset.file).toBe(Buffer.from(film).toString('base64'));
});

test.each([
  ['a missing file', 'https://media.example/none.png', {}, 'SERVER_ISSUE'],
  ['no internet', PICTURE, {network: 'offline'}, 'NO_INTERNET'],
  ['an animation that broke off', 'https://media.example/broken.json', {}, 'UNKNOWN'],
  ['the page of a log-in in place of a film', 'https://media.example/page.mp4', {}, 'UNKNOWN'],
  ['the same in place of a drawing', 'https://media.example/page.svg', {}, 'UNKNOWN'],
  ['a query after the name', `${PICTURE}?v=2`, {}, 'UNSUPPORTED_FILE_EXTENSION'],
  ['capitals', 'https://media.example/cat.PNG', {}, 'UNSUPPORTED_FILE_EXTENSION'],
] as const)('%s leaves nothing behind', async (_, url, switches, errorType) => {
  served['https://media.example/broken.json'] = '{"op":';
  served['https://media.example/page.mp4'] = '\n<!DOCTYPE html>\n<title>Our wifi</title>';
  served['https://media.example/page.svg'] = '<html><svg/></html>';
  simulatedPhone.turn(switches);

  await expect(cache.getAsset(url)).rejects.toMatchObject({errorType});

  expect(await files.list(FS_ASSETS_PATH)).toEqual([]);
  expect(await files.list(files.temporaryFolder)).toEqual([]);
  expect(cache.isExist(url)).toBe(false);
  expect(cache.queue.size).toBe(0);
});

test('an address that is being fetched is refused until it has come', async () => {
  const amounts: number[] = [];
  const stop = cache.addAssetsListener(amount => amounts.push(amount));
  const first = cache.getAsset(PICTURE);
  await expect(cache.getAsset(PICTURE)).rejects.toMatchObject({errorType: 'ALREADY_IN_QUEUE'});
  await first;
  stop();
  expect(amounts).toEqual([0, 1, 0]);
  await expect(cache.getAsset(PICTURE)).resolves.toBeDefined();
});

test('the many files of a plan come a few at a time, and none waits for one that fails', async () => {
  const serve = globalThis.fetch;
  let current = 0;
  let most = 0;
  globalThis.fetch = async address => {
    current += 1;
    most = Math.max(most, current);
    await sleep(1);
    current -= 1;
    return serve(address);
  };
  const urls = Array.from({length: 40}, (_, index) => `https://media.example/${index}.png`);
  served = Object.fromEntries(urls.slice(20).map(url => [url, 'a cat']));
  await Promise.allSettled(urls.map(cache.getAsset));
  expect(urls.filter(cache.isExist)).toEqual(urls.slice(20));
  expect(most).toBeLessThan(20);
});

test('listeners hear of every change of their medium', async () => {
  const heard: (CachedAsset['file'] | undefined)[] = [];
  const stop = cache.addEventListener(PICTURE, asset => heard.push(asset?.file));
  await cache.getAsset(PICTURE);
  await cache.getAsset(DRAWING);
  served[PICTURE] = 'another cat';
  cache.reloadAsset(PICTURE);
  await cache.getAsset(PICTURE);
  await cache.clearRepository();
  stop();
  await cache.getAsset(PICTURE);
  expect(heard).toEqual([undefined, btoa('a cat'), undefined, btoa('another cat'), undefined]);
});

test('a reload that fails keeps the old file', async () => {
  await cache.getAsset(PICTURE);
  delete served[PICTURE];
  cache.reloadAsset(PICTURE);
  expect(cache.isExist(PICTURE)).toBe(false);
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(await cache.getAsset(PICTURE)).toMatchObject({file: btoa('a cat')});
});

test('a damaged file on the phone fails once, and then comes anew', async () => {
  const path = `${FS_ASSETS_PATH}/${getMD5Hash(FIGURE)}.json`;
  await simulatedFiles.write(path, new TextEncoder().encode('<html>Sorry</html>'));
  await expect(cache.getAsset(FIGURE)).rejects.toMatchObject({errorType: 'READ_FAILED'});
  expect(await cache.getAsset(FIGURE)).toMatchObject({file: {op: 25}});
});

test('a medium that is on its way when all are deleted does not stay, and can be asked for anew', async () => {
  const serve = globalThis.fetch;
  globalThis.fetch = async address => {
    await sleep(50);
    return serve(address);
  };
  const early = cache.getAsset(PICTURE);
  await sleep(20);
  await cache.clearRepository();
  const late = cache.getAsset(PICTURE);
  await expect(early).rejects.toThrow('deleted meanwhile');
  expect(await late).toMatchObject({file: btoa('a cat')});

  const last = cache.getAsset(DRAWING);
  await cache.clearRepository();
  await expect(last).rejects.toThrow('deleted meanwhile');
  expect(await files.list(FS_ASSETS_PATH)).toEqual([]);
});

test('what the server lacks is also known after a restart without a network', async () => {
  const LOST = 'https://media.example/lost.png';
  await cache.getAsset(LOST).catch(() => {});
  simulatedPhone.turn({network: 'offline'});
  const afterRestart = new AssetsCache();
  const urls = [LOST, 'https://media.example/unknown.png'];
  await Promise.allSettled(urls.map(url => afterRestart.getAsset(url)));
  expect(urls.map(afterRestart.isAbsent)).toEqual([true, false]);
});

test('what the server has got since does not count as missing once it has left the phone', async () => {
  const LATE = 'https://media.example/late.png';
  await cache.getAsset(LATE).catch(() => {});
  served[LATE] = 'a late cat';
  await cache.getAsset(LATE);
  await cache.clearCache(0);
  simulatedPhone.turn({network: 'offline'});
  const afterRestart = new AssetsCache();
  await afterRestart.getAsset(LATE).catch(() => {});
  expect(afterRestart.isAbsent(LATE)).toBe(false);
});

test('files leave the phone when they are old and there is a network to replace them', async () => {
  const age = (ms: number) => jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() - ms);
  const day = 24 * 3600 * 1000;
  age(10 * day + 1000);
  await cache.getAsset(PICTURE);
  age(9 * day);
  await cache.getAsset(DRAWING);

  const NEW = 'https://media.example/new.png';
  served[NEW] = 'a new cat';
  simulatedPhone.turn({network: 'offline'});
  const clearing = cache.clearCache(10);
  await sleep(20);
  expect(cache.isExist(PICTURE)).toBe(true);
  simulatedPhone.turn({network: 'online'});
  await Promise.all([clearing, cache.getAsset(NEW)]);

  expect([cache.isExist(PICTURE), cache.isExist(DRAWING)]).toEqual([false, true]);
  const kept = [`${getMD5Hash(DRAWING)}.svg`, `${getMD5Hash(NEW)}.png`];
  expect(await files.list(FS_ASSETS_PATH)).toEqual(kept);
  const index =
    await AsyncStorage.get<Record<string, {filename: string}>>(ASSETS_CACHE_STORAGE_KEY);
  expect(Object.values(index ?? {}).map(({filename}) => filename)).toEqual(kept);
});
