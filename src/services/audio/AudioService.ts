import {SupportedFileExtensions} from '@/constants/appConstants';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {FS_ASSETS_PATH} from '@/constants/mediaFolder';
import {audio, type Sound, type SoundStatus} from '@/platform/audio';
import {Logger} from '@/services/logger/Logger';
import {getMD5Hash} from '@/utils/md5';

export type PlaybackStatus = SoundStatus;

type PlaybackCallback = (status: PlaybackStatus) => void;

/** How it is logged. */
interface Success {
  event: QAEvent;
  text: string;
}

const LOWERED_VOLUME = 0.5;

/**
 * The spoken instructions, counts and beeps of workouts and assessments. The key of every operation
 * is the sound's web address; an address that is not loaded is passed over. Failed playback is
 * logged and never stops a workout.
 */
export class AudioPlayback {
  readonly sounds = new Map<string, Sound>();
  /** Those that the app lets play. */
  private readonly wanted = new Set<string>();
  private readonly watchdogs = new Map<string, ReturnType<typeof setTimeout>>();

  /** Other apps fall silent while this one plays. */
  prepare(): Promise<void> {
    return audio.playAlone();
  }

  /** Takes the media cache's record of a downloaded sound. */
  async loadAudio(asset: {url: string} | undefined): Promise<void> {
    if (!asset) {
      throw new Error('The sound was not downloaded');
    }
    if (this.sounds.has(asset.url)) {
      return;
    }
    const fileName = `${getMD5Hash(asset.url)}.${SupportedFileExtensions.mp3}`;
    const sound = audio.createSound(`file://${FS_ASSETS_PATH}/${fileName}`);
    this.sounds.set(asset.url, sound);
    this.listen(asset.url);
    await sound.load();
  }

  /** Plays the sound alone, from its start. Resolves to whether it plays. */
  async play(url: string): Promise<boolean> {
    const silence = this.stopAll();
    this.wanted.add(url);
    await silence;
    return this.start(url, QAEvents.PLAY_AUDIO_ERROR, {
      event: QAEvents.PLAY_AUDIO_SUCCESS,
      text: 'play audio success, url: ',
    });
  }

  /** Plays the sound from its start while the others go on more quietly. */
  async playOver(url: string): Promise<boolean> {
    this.wanted.add(url);
    await this.lowerPlayingSound(url);
    await this.rewind(url);
    return this.start(url, QAEvents.PLAY_OVER_AUDIO_ERROR, {
      event: QAEvents.PLAY_OVER_AUDIO_SUCCESS,
      text: 'play over audio success, url: ',
    });
  }

  pause(url: string): Promise<boolean> {
    this.wanted.delete(url);
    return this.attempt(url, sound => sound.pause(), QAEvents.PAUSE_AUDIO_ERROR, {
      event: QAEvents.PAUSE_AUDIO_SUCCESS,
      text: 'pause audio success, url: ',
    });
  }

  resume(url: string): Promise<boolean> {
    this.wanted.add(url);
    return this.start(url, QAEvents.RESUME_AUDIO_ERROR, {
      event: QAEvents.RESUME_AUDIO_SUCCESS,
      text: 'resume audio success, url: ',
    });
  }

  stop(url: string): Promise<boolean> {
    this.wanted.delete(url);
    return this.rewind(url);
  }

  async stopAll(): Promise<void> {
    await Promise.all([...this.sounds.keys()].map(url => this.stop(url)));
  }

  /** Halves the volume, until the sound is unloaded. */
  lower(url: string): Promise<boolean> {
    return this.attempt(url, sound => sound.setVolume(LOWERED_VOLUME), QAEvents.LOWER_AUDIO_ERROR, {
      event: QAEvents.LOWER_AUDIO_SUCCESS,
      text: 'lower audio success ,url: ',
    });
  }

  // Public; the app itself doesn't use it.
  async lowerAll(): Promise<void> {
    for (const url of this.sounds.keys()) {
      await this.lower(url);
    }
  }

  /** Lowers every other sound that plays. */
  async lowerPlayingSound(url: string): Promise<void> {
    for (const other of this.sounds.keys()) {
      if (other !== url && this.isPlaying(other)) {
        await this.lower(other);
      }
    }
  }

  /** ms, when the sound is loaded */
  getLength(url: string): number | undefined {
    return this.sounds.get(url)?.length;
  }

  /** False once the sound was stopped or paused, also by another one. */
  isWanted(url: string): boolean {
    return this.wanted.has(url);
  }

  isPlaying(url: string): boolean {
    const status = this.sounds.get(url)?.status;
    return status?.isLoaded === true && status.isPlaying;
  }

  async unloadAudio(): Promise<void> {
    const sounds = [...this.sounds.values()];
    this.sounds.clear();
    this.wanted.clear();
    await Promise.all(sounds.map(sound => sound.unload()));
  }

  /**
   * Hands every report of the sound to the callback, in place of an earlier one; without a callback
   * it ends that subscription. When the sound has not started after `timeout` ms, the callback hears
   * "Timeout", so that nobody waits for ever.
   */
  subscribe(url: string, callback?: PlaybackCallback, timeout?: number): void {
    this.endWatchdog(url);
    if (timeout) {
      const watchdog = setTimeout(() => {
        this.watchdogs.delete(url);
        log(LogSeverity.ERROR, QAEvents.SUBSCRIBED_LISTENER_STOP_AUDIO_ERROR, `url: ${url}`);
        callback?.({isLoaded: false, error: 'Timeout'});
      }, timeout);
      this.watchdogs.set(url, watchdog);
    }
    this.listen(url, callback);
  }

  private listen(url: string, callback?: PlaybackCallback): void {
    this.sounds.get(url)?.setListener(status => {
      // iPhones resume what played when the user left, also if it was stopped since.
      if (status.isLoaded && status.isPlaying && !this.isWanted(url)) {
        void this.attempt(url, sound => sound.pause(), QAEvents.PAUSE_AUDIO_ERROR);
        return;
      }
      // Players also report while they are idle: that says nothing about whether the sound will play.
      if (status.isLoaded && (status.isPlaying || status.didJustFinish)) {
        this.endWatchdog(url);
      }
      callback?.(status);
    });
  }

  /** Silent, and back at the start. */
  private rewind(url: string): Promise<boolean> {
    return this.attempt(url, sound => sound.stop(), QAEvents.STOP_AUDIO_ERROR);
  }

  /** Silencing others takes the phone a moment, in which the sound itself may have been stopped. */
  private async start(url: string, failure: QAEvent, success: Success): Promise<boolean> {
    return this.isWanted(url) && this.attempt(url, sound => sound.play(), failure, success);
  }

  private endWatchdog(url: string): void {
    clearTimeout(this.watchdogs.get(url));
    this.watchdogs.delete(url);
  }

  /** Resolves to whether it worked. */
  private async attempt(
    url: string,
    work: (sound: Sound) => Promise<void>,
    failure: QAEvent,
    success?: Success,
  ): Promise<boolean> {
    const sound = this.sounds.get(url);
    if (!sound) {
      return false;
    }
    try {
      await work(sound);
      if (success) {
        log(LogSeverity.INFO, success.event, success.text + url);
      }
      return true;
    } catch (error) {
      log(LogSeverity.ERROR, failure, `url: ${url}, error: ${error}`);
      return false;
    }
  }
}

const log = (severity: LogSeverity, event: QAEvent, text: string) =>
  Logger.log(severity, LogTag.AUDIO, event, text);

export const AudioService = new AudioPlayback();
