import {Countdown} from '@/utils/Countdown';
import {Listeners} from '@/utils/Listeners';

/** ms without a packet, and ms in all. */
const PAUSE_TIME = 2000;
const LONGEST_TIME = 30_000;

/**
 * Says whether the screen tells of a download. The sensor's data come in packets with short pauses,
 * which nobody needs to see.
 */
export class SyncingDisplay {
  isShown = false;
  private readonly hide = () => this.show(false);
  private readonly pause = new Countdown(PAUSE_TIME, this.hide);
  private readonly whole = new Countdown(LONGEST_TIME, this.hide);
  private readonly listeners = new Listeners();
  readonly subscribe = this.listeners.subscribe;

  /** Whether a packet is under way; undefined without a sensor, which leaves the display as it is. */
  follow(isSyncing: boolean | undefined): void {
    if (isSyncing) {
      this.pause.stop();
      this.whole.start();
      this.show(true);
    } else if (isSyncing === false) {
      this.pause.start();
    }
  }

  stop(): void {
    this.pause.stop();
    this.whole.stop();
  }

  private show(isShown: boolean): void {
    this.isShown = isShown;
    this.listeners.tell();
  }
}
