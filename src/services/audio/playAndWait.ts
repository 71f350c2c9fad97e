import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {AudioService} from './AudioService';

/** "stopped" by another sound, a call or the lock key; "failed" also when the sound is not there. */
export type SoundOutcome = 'played' | 'stopped' | 'failed';

interface Options {
  /** Goes on from where the sound was paused. */
  isResumed?: boolean;
  /** Ends the waiting: nothing follows. A sound that already plays goes on. */
  signal?: AbortSignal;
}

/** ms beyond the length of a sound, and for one of unknown length, until nobody waits any longer. */
const GRACE = 2000;
const LIMIT_OF_UNKNOWN_LENGTH = 6000;
/** Some players first say that a sound is silent, and then that it has reached its end. ms */
const END_REPORT_TIME = 200;

/**
 * Plays a sound of the media cache alone, for whatever is to go on after it. It always resolves, and
 * soon when there is nothing to hear, unless the signal ends it first.
 */
export function playAndWait(
  url: string | null | undefined,
  {isResumed = false, signal}: Options = {},
): Promise<SoundOutcome> {
  return new Promise(resolve => {
    let limit: ReturnType<typeof setTimeout> | undefined;
    let silence: ReturnType<typeof setTimeout> | undefined;
    const stopTimers = () => {
      clearTimeout(limit);
      clearTimeout(silence);
    };
    const finish = (outcome: SoundOutcome) => {
      stopTimers();
      if (!signal?.aborted) {
        resolve(outcome);
      }
    };
    const limitTo = (ms: number) => {
      clearTimeout(limit);
      limit = setTimeout(() => finish('failed'), ms);
    };
    signal?.addEventListener('abort', stopTimers);

    const begin = async (address: string) => {
      await prepareSound(address);
      if (signal?.aborted) {
        return;
      }
      const isStarted = await (isResumed
        ? AudioService.resume(address)
        : AudioService.play(address));
      if (signal?.aborted) {
        await AudioService.stop(address);
        return;
      }
      if (!isStarted) {
        finish(AudioService.isWanted(address) ? 'failed' : 'stopped');
        return;
      }
      const length = AudioService.getLength(address);
      limitTo(length === undefined ? LIMIT_OF_UNKNOWN_LENGTH : length + GRACE);
      let hasBegun = false;
      const stop = () => {
        // Nobody waits for it any more, so the phone must not resume it.
        void AudioService.pause(address);
        finish('stopped');
      };
      AudioService.subscribe(address, status => {
        clearTimeout(silence);
        if (!status.isLoaded) {
          finish('failed');
        } else if (status.didJustFinish) {
          finish('played');
        } else if (hasBegun && !status.isPlaying && !signal?.aborted) {
          silence = setTimeout(stop, END_REPORT_TIME);
        }
        hasBegun ||= status.isLoaded && status.isPlaying;
      });
    };

    if (url && !signal?.aborted) {
      limitTo(LIMIT_OF_UNKNOWN_LENGTH);
      begin(url).catch(() => finish('failed'));
    } else {
      finish('failed');
    }
  });
}

/** Loads a sound of the media cache, so that it later plays without delay. */
export async function prepareSound(url: string): Promise<void> {
  if (!AudioService.sounds.has(url)) {
    await AudioService.loadAudio(AssetsRepository.getExistingAsset(url));
  }
}
