import {COMING_UP_AUDIO_TIMEOUT} from '@/constants/trainingConstants';
import {AudioService} from './AudioService';
import {playAndWait} from './playAndWait';

type Cue = string | null | undefined;

/** Plays spoken texts one after the other. A missing one holds nothing up. */
export class SpokenCues {
  private cues: readonly Cue[] = [];
  /** The next cue, or the one that plays. */
  private index = 0;
  private hasBegun = false;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private turn = new AbortController();

  /** From the first cue, after a moment in ms. */
  start(cues: readonly Cue[], delay = COMING_UP_AUDIO_TIMEOUT): void {
    this.stop();
    this.cues = cues;
    this.timer = setTimeout(this.resume, delay);
  }

  pause(): void {
    this.hold();
    this.control(url => AudioService.pause(url));
  }

  /** Goes on with the cue that was paused; one that had yet to begin does so now. */
  readonly resume = (): void => {
    this.hold();
    void this.speak(this.turn);
  };

  stop(): void {
    this.hold();
    this.control(url => AudioService.stop(url));
    this.index = 0;
    this.hasBegun = false;
  }

  /** Nothing follows by itself any more. */
  private hold(): void {
    clearTimeout(this.timer);
    this.turn.abort();
    this.turn = new AbortController();
  }

  private control(work: (url: string) => Promise<unknown>): void {
    const url = this.cues[this.index];
    if (url && this.hasBegun) {
      void work(url);
    }
  }

  private async speak({signal}: AbortController): Promise<void> {
    while (this.index < this.cues.length) {
      const isResumed = this.hasBegun;
      this.hasBegun = true;
      const outcome = await playAndWait(this.cues[this.index], {isResumed, signal});
      if (outcome === 'stopped') {
        // The user has left, or a call has come. `resume` goes on with this cue.
        return;
      }
      this.index += 1;
      this.hasBegun = false;
    }
  }
}
