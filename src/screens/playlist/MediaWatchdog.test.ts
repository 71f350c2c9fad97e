/*
 * Runs the watchdog on fake timers against a faked store and the real asset cache, which hold()
 * fills by hand. Each test starts with nine wanted files, none of them held, and a watch that has
 * just begun.
 */
import {QAEvents} from '@/constants/logEvents';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Logger} from '@/services/logger/Logger';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {getMD5Hash} from '@/utils/md5';
import {MediaWatchdog} from './MediaWatchdog';

const {LOADING_ASSETS, LOADED, NO_INTERNET_ASSETS} = PlaylistState;
/**
 * The async variant also lets promises run between the timers; beginAnew needs that, as it awaits
 * the clearing before the refresh.
 */
const seconds = (count: number) => jest.advanceTimersByTimeAsync(count * 1000);

const hold = (url: string) =>
  AssetsRepository.cachedAssets.set(getMD5Hash(url), {url, type: 'png', file: ''});

let media: {assetUrlsToTrain: string[]; refreshCPAndPL: jest.Mock; retryFetchAssets: jest.Mock};
let watchdog: MediaWatchdog;
let log: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers();
  AssetsRepository.cachedAssets.clear();
  log = jest.spyOn(Logger, 'log').mockImplementation(() => {});
  media = {
    assetUrlsToTrain: Array.from({length: 9}, (_, index) => `file ${index}`),
    refreshCPAndPL: jest.fn(),
    retryFetchAssets: jest.fn(),
  };
  watchdog = new MediaWatchdog(media);
  watchdog.update(LOADING_ASSETS, true);
});

afterEach(() => {
  watchdog.stop();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('media that never come are asked for again and again, once everything begins anew, and then the pauses grow', async () => {
  // This file isn't among the wanted ones, so it counts as no progress, yet the clearing must
  // remove it too.
  hold('file of another playlist');
  await seconds(59);
  expect(media.retryFetchAssets).toHaveBeenCalledTimes(5);
  expect(AssetsRepository.cachedAssets.size).toBe(1);
  await seconds(1);
  expect(media.retryFetchAssets).toHaveBeenCalledTimes(5);
  expect(AssetsRepository.cachedAssets.size).toBe(0);
  // With cycles of 10 s and a limit of 6, the clearing falls at 60 s. The next cycles last 20, 40,
  // 80 and 160 s, so four more retries come by 360 s.
  await seconds(300);
  expect(media.retryFetchAssets).toHaveBeenCalledTimes(9);
  expect(media.refreshCPAndPL.mock.calls).toEqual([[true]]);
});

test('a slow line loses nothing of what has arrived', async () => {
  for (const url of media.assetUrlsToTrain) {
    // One new file per cycle keeps the count of failed cycles at 0, so the limit is not reached.
    hold(url);
    await seconds(10);
  }
  expect(AssetsRepository.cachedAssets.size).toBe(media.assetUrlsToTrain.length);
});

test('the wait ends with the last file, and without a network', async () => {
  await seconds(7);
  watchdog.update(LOADED, true);
  // The amount is that of the wanted files: none has been put into the cache here.
  const data = {assets_load_time_sec: 7, assets_amount_loaded: 9};
  expect(log.mock.lastCall.slice(2)).toEqual([QAEvents.PLAYLIST_ASSETS_LOADED, data]);
  watchdog.update(LOADING_ASSETS, true);
  // One second short of the first retry.
  await seconds(9);
  watchdog.update(NO_INTERNET_ASSETS, false);
  await seconds(60);
  expect(media.retryFetchAssets).not.toHaveBeenCalled();
});
