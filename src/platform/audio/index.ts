import {type AudioPlayer, type AudioStatus, createAudioPlayer} from 'expo-audio';
import {phone} from '../phone';
import {setUpSession, takeSessionBack} from './sharedSession';
import type {Audio, Sound, SoundStatus} from './types';

export type {Sound, SoundStatus} from './types';

const toSoundStatus = ({isLoaded, playing, didJustFinish, error}: AudioStatus): SoundStatus =>
  isLoaded && !error
    ? {isLoaded, isPlaying: playing, didJustFinish}
    : {isLoaded: false, ...(error && {error})};

class PhoneSound implements Sound {
  // The player starts to load as soon as it has its file, so it gets the file in `load`.
  private readonly player: AudioPlayer = createAudioPlayer(null, {
    // Else the end of a sound also stops the film that follows it. Androids give a film what it needs.
    keepAudioSessionActive: phone.os === 'ios',
  });
  private isReady = false;
  private failLoading: (reason: Error) => void = () => {};
  private listener: ((status: SoundStatus) => void) | undefined;

  constructor(private readonly uri: string) {
    this.player.addListener('playbackStatusUpdate', status =>
      this.listener?.(toSoundStatus(status)),
    );
  }

  get status(): SoundStatus {
    return toSoundStatus(this.player.currentStatus);
  }

  get length(): number | undefined {
    const seconds = this.player.duration;
    return seconds > 0 ? seconds * 1000 : undefined;
  }

  load(): Promise<void> {
    return new Promise((resolve, reject) => {
      this.failLoading = reject;
      const subscription = this.player.addListener('playbackStatusUpdate', status => {
        if (status.error) {
          subscription.remove();
          reject(new Error(status.error));
        } else if (status.isLoaded) {
          subscription.remove();
          this.isReady = true;
          resolve();
        }
      });
      this.player.replace({uri: this.uri});
    });
  }

  async play(): Promise<void> {
    // The player would take the call and stay silent.
    if (!this.isReady) {
      throw new Error('The sound is not loaded');
    }
    await takeSessionBack();
    this.player.play();
  }

  async pause(): Promise<void> {
    this.player.pause();
  }

  async stop(): Promise<void> {
    this.player.pause();
    // iOS ends the app when it is to seek in a file that it could not load.
    if (this.isReady) {
      await this.player.seekTo(0);
    }
  }

  async setVolume(volume: number): Promise<void> {
    this.player.volume = volume;
  }

  setListener(listener: (status: SoundStatus) => void): void {
    this.listener = listener;
  }

  async unload(): Promise<void> {
    this.failLoading(new Error('The sound was unloaded'));
    // `remove` alone would let the sound play on until the garbage collector finds it.
    this.player.release();
  }
}

export const audio: Audio = {
  playAlone: () =>
    setUpSession({
      interruptionMode: 'doNotMix',
      // The silent switch of iPhones also means media. Android's means only calls and messages.
      playsInSilentMode: phone.os === 'android',
    }),
  createSound: uri => new PhoneSound(uri),
};
