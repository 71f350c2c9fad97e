import {simulatedPhone} from '../simulatedPhone';
import type {Audio, Sound, SoundStatus} from './types';

export type {Sound, SoundStatus} from './types';

/**
 * Silent, but it takes its time, and reports like a real player: also when nothing plays. It pauses while
 * the user is away. On their return iPhones resume it, whatever the app has done with it since.
 */
class SimulatedSound implements Sound {
  volume = 1;
  private isLoaded = false;
  private error: string | undefined;
  /** ms already played */
  private position = 0;
  private startedAt = 0;
  private end: ReturnType<typeof setTimeout> | undefined;
  private listener: ((status: SoundStatus) => void) | undefined;
  private isInterrupted = false;
  private readonly stopWatching = simulatedPhone.watch(
    () => simulatedPhone.switches.appState,
    state => {
      if (state === 'background' && this.end !== undefined) {
        void this.pause();
        this.isInterrupted = true;
      } else if (state === 'active' && this.isInterrupted) {
        this.isInterrupted = false;
        void this.play();
      }
    },
  );

  constructor(private readonly uri: string) {}

  get status(): SoundStatus {
    return this.isLoaded
      ? {isLoaded: true, isPlaying: this.end !== undefined, didJustFinish: false}
      : {isLoaded: false, ...(this.error && {error: this.error})};
  }

  get length(): number | undefined {
    return this.isLoaded ? simulatedPhone.switches.soundLength : undefined;
  }

  async load(): Promise<void> {
    if (simulatedPhone.switches.sounds === 'fail to load') {
      this.error = `Cannot load ${this.uri}`;
      this.report();
      throw new Error(this.error);
    }
    this.isLoaded = true;
    this.report();
  }

  async play(): Promise<void> {
    if (!this.isLoaded || simulatedPhone.switches.sounds === 'fail to start') {
      throw new Error(`Cannot play ${this.uri}`);
    }
    if (this.end !== undefined) {
      return;
    }
    this.startedAt = Date.now();
    this.end = setTimeout(this.finish, simulatedPhone.switches.soundLength - this.position);
    this.report();
  }

  async pause(): Promise<void> {
    if (this.end !== undefined) {
      this.position += Date.now() - this.startedAt;
    }
    this.silence();
    this.report();
  }

  async stop(): Promise<void> {
    this.silence();
    this.position = 0;
    this.report();
  }

  async setVolume(volume: number): Promise<void> {
    this.volume = volume;
  }

  setListener(listener: (status: SoundStatus) => void): void {
    this.listener = listener;
    queueMicrotask(this.report);
  }

  async unload(): Promise<void> {
    this.stopWatching();
    this.silence();
    this.isLoaded = false;
    this.listener = undefined;
  }

  private silence(): void {
    this.isInterrupted &&= simulatedPhone.switches.os === 'ios';
    clearTimeout(this.end);
    this.end = undefined;
  }

  private readonly report = (): void => {
    this.listener?.(this.status);
  };

  private readonly finish = (): void => {
    this.silence();
    this.position = 0;
    this.listener?.({isLoaded: true, isPlaying: false, didJustFinish: true});
  };
}

export const audio: Audio = {
  playAlone: async () => {},
  createSound: uri => new SimulatedSound(uri),
};
