import {AudioPlayer} from './libraries.ts';
import {startTimer} from './machine.ts';

/** ms */
const LOADING_TIME = 20;
const SOUND_LENGTH = 2000;

const NOTHING_LOADED = {isLoaded: false, playing: false, didJustFinish: false, error: null};

/** A player whose sounds load and come to their end, though nobody hears them. */
export class SoundPlayer extends AudioPlayer {
  currentStatus = NOTHING_LOADED;

  override replace(source: {uri: string}): void {
    super.replace(source);
    startTimer(() => this.tell({isLoaded: true}), LOADING_TIME);
  }

  override play(): void {
    super.play();
    this.tell({playing: true});
    startTimer(() => {
      if (this.currentStatus.playing) {
        this.tell({playing: false, didJustFinish: true});
      }
    }, SOUND_LENGTH);
  }

  override pause(): void {
    super.pause();
    this.tell({playing: false});
  }

  private tell(changes: Partial<typeof NOTHING_LOADED>): void {
    this.currentStatus = {...this.currentStatus, didJustFinish: false, ...changes};
    this.emit('playbackStatusUpdate', this.currentStatus);
  }
}
