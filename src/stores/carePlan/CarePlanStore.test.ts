import {startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {EventType} from '@/constants/itemEventTypes';
import {PlaylistItemType} from '@/constants/playlistConstants';
import {Database} from '@/database/Database';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {sleep} from '@/utils/sleep';
import type {RootStore} from '../RootStore';
import type {CarePlanStore} from './CarePlanStore';

const BIANCA = 'bianca@example.com';
const {EXERCISE, EDUCATIONAL, PLAYLIST} = PlaylistItemType;

testWorld.renewForEachTest();

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'debug').mockImplementation(() => {});
  // Every medium is there.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{}'));
  await AssetsRepository.clearRepository();
  await Database.openLocalConnection();
  Database.clearDatabase();
});

const startWithPlan = async (email = BIANCA) => {
  const root = await startAs(email);
  await inTime(root.carePlanStore.refreshCPAndPL(true));
  return root;
};

const finishNext = async (store: CarePlanStore) => {
  const item = store.playlistItems.find(({isDone}) => !isDone);
  store.setIsDone(item && 'reps' in item ? EXERCISE : EDUCATIONAL, true, item?.id);
  await EventReportingService.sendEvent(item?.id ?? 0, EventType.complete);
};

const doneCount = ({playlistItems}: CarePlanStore) =>
  playlistItems.filter(({isDone}) => isDone).length;

test('a web link in an article does not keep the playlist from starting', async () => {
  const {carePlanStore} = await startWithPlan();
  await settle();
  expect(carePlanStore.assetUrlsToTrain).toContain('https://www.example.org/back-pain');
  expect(carePlanStore.isAssetsToTrainExist).toBe(true);
});

test.each([
  [404, true],
  [500, false],
])(
  'a playlist can begin without a file for which its server answers %d: %s',
  async (status, canBegin) => {
    const {carePlanStore} = await startWithPlan();
    const lost = carePlanStore.assetUrlsToTrain.find(url => url.endsWith('.json'));
    jest
      .mocked(fetch)
      .mockImplementation(async url => new Response('{}', {status: url === lost ? status : 200}));
    await AssetsRepository.clearRepository();
    carePlanStore.fetchPlaylistAssets();
    await settle(1000);
    expect(carePlanStore.isAssetsToTrainExist).toBe(canBegin);
  },
);

test('a lost medium of the current playlist waits for none of the next one', async () => {
  const {carePlanStore} = await startWithPlan();
  const films = Array.from({length: 50}, (_, index) => `https://films.test/${index}.mp4`);
  const titles = ['Today', films.join(' ')];
  carePlanStore.setPlaylists(
    carePlanStore.playlists.map((list, index) => ({...list, title: titles[index] ?? ''})),
  );
  let lost = carePlanStore.assetUrlsToTrain.find(url => url.endsWith('.json'));
  jest.mocked(fetch).mockImplementation(async url => {
    await sleep(films.includes(String(url)) ? 20_000 : 10);
    if (url === lost) {
      lost = undefined;
      throw new TypeError('Network request failed');
    }
    return new Response('{}');
  });
  await AssetsRepository.clearRepository();
  carePlanStore.fetchPlaylistAssets();
  await settle(1000);
  expect(carePlanStore.isAssetsToTrainExist).toBe(false);
  void carePlanStore.retryFetchAssets();
  await settle(1000);
  expect(carePlanStore.isAssetsToTrainExist).toBe(true);
  // The cache serves the next test, too.
  await settle(600_000);
});

test('media of the next playlist that are gone are asked for once in each try, however often they have failed', async () => {
  const {carePlanStore} = await startWithPlan();
  const films = Array.from({length: 10}, (_, index) => `https://films.test/${index}.mp4`);
  const ask = jest.mocked(fetch).mockImplementation(async () => new Response('', {status: 404}));
  for (let failure = 0; failure < 5; failure += 1) {
    await inTime(Promise.all(films.map(carePlanStore.loadAsset)));
  }
  ask.mockClear();
  await inTime(carePlanStore.retryFetchAssets());
  expect(ask).toHaveBeenCalledTimes(films.length);
});

test('old media that were deleted while the plan needs them come again', async () => {
  const {carePlanStore} = await startWithPlan();
  await settle(1000);
  await inTime(AssetsRepository.clearCache(0));
  expect(carePlanStore.isAssetsToTrainExist).toBe(false);
  await inTime(carePlanStore.retryFetchAssets(), 1000);
  expect(carePlanStore.isAssetsToTrainExist).toBe(true);
});

describe('what the user has finished', () => {
  test('stays so while the server does not know of it', async () => {
    const {carePlanStore} = await startWithPlan();
    testWorld.faults['POST /item/action'] = {status: 500};
    await finishNext(carePlanStore);
    await finishNext(carePlanStore);
    await inTime(carePlanStore.refreshCPAndPL(true));
    expect(doneCount(carePlanStore)).toBe(2);
  });

  test.each(['GET /playlist', 'GET /care-plan/status'])(
    'stays so when it was finished during a slow %s',
    async request => {
      const {carePlanStore} = await startWithPlan();
      testWorld.faults[request] = {delay: 3000};
      const refreshed = carePlanStore.refreshCPAndPL(true);
      await settle(500);
      await finishNext(carePlanStore);
      await inTime(refreshed, 5000);
      expect(EventReportingService.hasUnsentEvents).toBe(false);
      expect(doneCount(carePlanStore)).toBe(1);
    },
  );

  test('is not the whole plan because the server does not know of it', async () => {
    const {carePlanStore} = await startWithPlan();
    testWorld.faults['POST /item/action'] = {status: 500};
    for (const _ of carePlanStore.playlists) {
      await finishNext(carePlanStore);
      carePlanStore.setIsDone(PLAYLIST);
      await inTime(carePlanStore.refreshCPAndPL(true));
    }
    expect(carePlanStore.playlists).toEqual([]);
    expect(carePlanStore.isPlanFinished).toBe(false);
  });

  test('reaches the server before a log-out', async () => {
    const {carePlanStore, userStore} = await startWithPlan();
    testWorld.faults['POST /item/action'] = {status: 500};
    await finishNext(carePlanStore);
    await settle();
    testWorld.faults = {};
    await inTime(userStore.logoutUser());
    expect(doneCount((await startWithPlan()).carePlanStore)).toBe(1);
  });

  test('waits for the user when the server does not take it before a log-out', async () => {
    const {carePlanStore, userStore} = await startWithPlan();
    testWorld.faults['POST /item/action'] = {status: 500};
    await finishNext(carePlanStore);
    await inTime(userStore.logoutUser(), 12_000);
    testWorld.faults = {};
    expect(doneCount((await startWithPlan()).carePlanStore)).toBe(1);
  });

  test('leads through the whole plan, also offline', async () => {
    const {carePlanStore} = await startWithPlan();
    simulatedPhone.turn({network: 'offline'});
    for (const _ of carePlanStore.playlistItems) {
      await finishNext(carePlanStore);
    }
    expect(await carePlanStore.startNextWorkout()).toBeUndefined();
    carePlanStore.setIsDone(PLAYLIST);
    carePlanStore.setIsDone(PLAYLIST);
    await inTime(carePlanStore.refreshCPAndPL(false));
    expect(carePlanStore.playlist?.ordinal).toBe(2);
    expect(carePlanStore.currentBlock?.playlists.map(({isCurrent}) => isCurrent)).toEqual([
      false,
      true,
      false,
    ]);

    simulatedPhone.turn({network: 'online'});
    await inTime(carePlanStore.refreshCPAndPL(true));
    expect(carePlanStore.playlists.map(({ordinal}) => ordinal)).toEqual([2, 3]);
  });
});

test('on a full phone the plan comes, and what the user has finished counts', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const {carePlanStore} = await startAs(BIANCA);
  simulatedPhone.turn({isDiskFull: true});
  await inTime(carePlanStore.refreshCPAndPL(true));
  expect(carePlanStore.playlists).toHaveLength(2);
  for (const _ of carePlanStore.playlistItems) {
    await finishNext(carePlanStore);
  }
  carePlanStore.setIsDone(PLAYLIST);
  await inTime(carePlanStore.refreshCPAndPL(false));
  expect(carePlanStore.playlist?.ordinal).toBe(2);
  await inTime(carePlanStore.refreshCPAndPL(true));
  expect(carePlanStore.playlist?.ordinal).toBe(2);
  expect(carePlanStore.currentBlock?.playlists[1]?.isCurrent).toBe(true);
});

describe('a workout goes on', () => {
  const nextScreen = async ({carePlanStore}: RootStore) =>
    (await inTime(carePlanStore.startNextWorkout()))?.route.screen;

  test('with the first sensor, with the paired one, or without in the camera program', async () => {
    const root = await startWithPlan();
    expect(await nextScreen(root)).toBe('KitWaiting');
    await inTime(root.userStore.pairDevices([{info: {id: '1', name: 'Sensor'}}]));
    expect(await nextScreen(root)).toBe('Connect');
    expect(await nextScreen(await startWithPlan('carlos@example.com'))).toBe('Demo');
  });

  test('where the user wears the sensor, and without it when they want', async () => {
    const root = await startWithPlan();
    const {carePlanStore, userStore} = root;
    root.setAutomationMode(true);
    const placementStep = await inTime(carePlanStore.startNextWorkout());
    expect(placementStep?.route).toEqual({screen: 'SensorPlacement', params: {placement: 'chest'}});
    carePlanStore.setPlacement('chest');
    const [item] = carePlanStore.playlistItems;
    expect((await inTime(carePlanStore.startNextWorkout()))?.route).toEqual({
      screen: 'Demo',
      params: {
        playlistId: carePlanStore.playlist?.id,
        workoutId: item?.id,
        title: item?.title,
        playlistLength: 5,
        isZNTSensorless: false,
      },
    });
    carePlanStore.setPlacement('leftWrist/Palm');
    userStore.setIsExercisingWithSensor(false);
    expect(await nextScreen(root)).toBe('Demo');
    await finishNext(carePlanStore);
    expect(await nextScreen(root)).toBe('Education');
  });

  test('though its sounds are damaged', async () => {
    const root = await startWithPlan();
    simulatedPhone.turn({sounds: 'fail to load'});
    expect(await nextScreen(root)).toBe('KitWaiting');
  });
});

test.each([
  ['damaged', {playlists: [{id: 1, title: 'No more'}]}],
  ['no list', {}],
  ['a page', '<html>Maintenance</html>'],
])('an answer that is %s takes no playlist away', async (_, body) => {
  const {carePlanStore} = await startWithPlan();
  testWorld.faults['GET /playlist'] = {status: 200, body};
  await inTime(carePlanStore.refreshCPAndPL(true));
  expect(carePlanStore.playlists).toHaveLength(2);
});

test('a damaged playlist is left out, and the others come', async () => {
  const {carePlanStore} = await startWithPlan();
  const playlists = [
    null,
    {id: 1, exercises: [null, {sensors: [null]}]},
    carePlanStore.playlists[1],
  ];
  testWorld.faults['GET /playlist'] = {status: 200, body: {playlists}};
  await inTime(carePlanStore.refreshCPAndPL(true));
  expect(carePlanStore.playlists).toHaveLength(1);
});

test('playlists arrive on a slow line, also with an expired token', async () => {
  const {carePlanStore} = await startAs(BIANCA);
  jest.setSystemTime(Date.now() + 3 * 24 * 3_600_000);
  testWorld.faults['*'] = {delay: 4000};
  await inTime(carePlanStore.refreshCPAndPL(true), 20_000);
  expect(carePlanStore.playlists).toHaveLength(2);
});

test('an answer that comes after the log-out shows nobody the plan', async () => {
  const root = await startWithPlan();
  testWorld.faults['GET /playlist'] = {delay: 3000};
  const refreshed = root.carePlanStore.refreshCPAndPL(true);
  await settle(500);
  await inTime(root.userStore.logoutUser());
  await inTime(refreshed, 5000);
  expect([root.carePlanStore.playlists, Database.playlist?.getPlaylists()]).toEqual([[], []]);
});

test.each([
  ['without a network', false],
  ['while the server does not answer', true],
])('the stored workout can begin %s', async (_, isOnline) => {
  await startWithPlan();
  await settle();
  simulatedPhone.turn({network: isOnline ? 'online' : 'offline'});
  testWorld.faults['*'] = {isStalled: true};
  AssetsRepository.cachedAssets.clear();
  const {carePlanStore} = await startStores();
  void carePlanStore.refreshCPAndPL(isOnline);
  await settle();
  expect(carePlanStore.isFetching).toBe(false);
  expect(carePlanStore.isAssetsToTrainExist).toBe(true);
  expect(carePlanStore.currentBlock?.ordinal).toBe(1);
});
