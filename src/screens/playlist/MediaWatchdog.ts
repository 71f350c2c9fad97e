import {LogEventProps} from '@/constants/logEventProps';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {unawaited} from '@/utils/unawaited';

/** What the watchdog needs of the care plan's store. */
export interface WatchedMedia {
  readonly assetUrlsToTrain: readonly string[];
  refreshCPAndPL(isFromServer: boolean): Promise<void>;
  retryFetchAssets(): Promise<void>;
}

/** Times the usual length. */
const LONGEST_CYCLE = 32;

type Setting = 'playlists_assets_load_cutoff_sec' | 'playlist_assets_clear_mechanism';

/** Not a number when the remote value is none; nothing happens then. */
const readSetting = (key: Setting): number =>
  Math.round(Number(FirebaseRCService.getFeature(key).value));

const log = (severity: LogSeverity, event: QAEvent, data?: object) =>
  Logger.log(severity, LogTag.ASSETS, event, data);

/**
 * Looks after the download of a playlist's media. It goes in cycles of some seconds: after each the
 * missing files are asked for again, and after many in which nothing came the whole cache begins anew.
 * Then the cycles become longer: a full phone would download the same files again and again.
 */
export class MediaWatchdog {
  private ticking: ReturnType<typeof setInterval> | undefined;
  private startedAt = 0;
  /** Seconds of the cycle. */
  private seconds = 0;
  /** How long the cycle is; times the usual length. */
  private stretch = 1;
  private heldAtCycleStart = 0;
  /** Cycles without a new file, since the home page was opened. */
  private failedCycles = 0;
  private isReachable = false;

  constructor(private readonly media: WatchedMedia) {}

  /** Takes each new state of the playlist, and whether phone and server can be reached. */
  update(state: PlaylistState, isReachable: boolean): void {
    if (state === PlaylistState.LOADING_ASSETS) {
      this.start(isReachable);
      return;
    }
    if (state === PlaylistState.LOADED && this.ticking) {
      log(LogSeverity.DEBUG, QAEvents.PLAYLIST_ASSETS_LOADED, {
        [LogEventProps.ASSETS_LOAD_TIME_SEC]: Math.floor((Date.now() - this.startedAt) / 1000),
        [LogEventProps.ASSETS_AMOUNT_LOADED]: this.media.assetUrlsToTrain.length,
      });
    }
    this.stop();
  }

  readonly stop = (): void => {
    clearInterval(this.ticking);
    this.ticking = undefined;
  };

  private start(isReachable: boolean): void {
    const {assetUrlsToTrain} = this.media;
    this.startedAt = Date.now();
    if (!this.ticking) {
      this.isReachable = isReachable;
      this.stretch = 1;
      this.beginCycle();
      this.ticking = setInterval(() => this.tick(), 1000);
    }
    log(LogSeverity.DEBUG, QAEvents.PLAYLIST_ASSETS_LOADING, {
      [LogEventProps.ASSETS_AMOUNT_LOADED]: assetUrlsToTrain.length,
      [LogEventProps.ASSET_NAME]: assetUrlsToTrain,
    });
  }

  private beginCycle(): void {
    this.seconds = 0;
    this.heldAtCycleStart = this.countHeld();
  }

  private tick(): void {
    const cycle = readSetting('playlists_assets_load_cutoff_sec');
    this.seconds += 1;
    if (cycle > 0 && this.seconds >= cycle * this.stretch) {
      this.endCycle(cycle);
      this.beginCycle();
    }
  }

  private endCycle(cycle: number): void {
    if (this.isReachable) {
      log(LogSeverity.WARN, QAEvents.PLAYLIST_ASSETS_INFINITE_LOAD, {
        [LogEventProps.ASSETS_LOAD_TIME_SEC]: cycle * (this.failedCycles + 1),
      });
    }
    // On a slow line, starting anew would throw away what has arrived.
    const hasProgress = this.countHeld() > this.heldAtCycleStart;
    if (hasProgress) {
      this.stretch = 1;
    } else {
      this.failedCycles += 1;
      const limit = readSetting('playlist_assets_clear_mechanism');
      if (limit && this.failedCycles >= limit) {
        this.stretch = Math.min(this.stretch * 2, LONGEST_CYCLE);
      }
      // Only once: the cycles after it ask again, so that the media come when their server is back.
      if (this.failedCycles === limit) {
        unawaited('Clearing the media', this.beginAnew(cycle));
        return;
      }
    }
    void this.media.retryFetchAssets();
    log(LogSeverity.WARN, QAEvents.PLAYLIST_ASSETS_RELOAD);
  }

  private async beginAnew(cycle: number): Promise<void> {
    await AssetsRepository.clearRepository();
    void this.media.refreshCPAndPL(true);
    log(LogSeverity.WARN, QAEvents.PLAYLIST_ASSETS_INFINITE_LOAD_CLEAR_ASSETS, {Attempts: cycle});
  }

  private countHeld(): number {
    return this.media.assetUrlsToTrain.filter(AssetsRepository.isExist).length;
  }
}
