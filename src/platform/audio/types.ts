export type SoundStatus =
  | {
      isLoaded: true;
      isPlaying: boolean;
      /** In the report that ends the sound. */
      didJustFinish: boolean;
    }
  | {isLoaded: false; error?: string};

/** One sound file with its own player. */
export interface Sound {
  readonly status: SoundStatus;
  /** ms; unknown until the file is loaded */
  readonly length: number | undefined;
  /** Settles when the file can be played, fails when it can't. */
  load(): Promise<void>;
  /** Plays on from where the sound is. */
  play(): Promise<void>;
  pause(): Promise<void>;
  /** Back to the start, silent. */
  stop(): Promise<void>;
  /** 0 to 1 */
  setVolume(volume: number): Promise<void>;
  /** The one listener to the sound's reports. Players also report while nothing plays. */
  setListener(listener: (status: SoundStatus) => void): void;
  unload(): Promise<void>;
}

export interface Audio {
  /** From now on other apps fall silent while this one plays. */
  playAlone(): Promise<void>;
  createSound(uri: string): Sound;
}
