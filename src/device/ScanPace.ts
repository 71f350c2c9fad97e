import {phone} from '@/platform/phone';

/** Android finds nothing for an app that begins more scans than these in half a minute. */
const MAX_STARTS = 5;
/** A second longer, because Android counts from when a scan really began. In ms. */
const PERIOD = 31_000;

/** Keeps scans apart on Android. */
export class ScanPace {
  /** Times of the latest ones, in ms. */
  private starts: readonly number[] = [];

  /** How long the next scan has to wait, in ms. */
  get wait(): number {
    const [first] = this.starts;
    if (phone.os !== 'android' || first === undefined || this.starts.length < MAX_STARTS) {
      return 0;
    }
    // No longer than that, even if the phone's clock was set back.
    return Math.min(Math.max(first + PERIOD - Date.now(), 0), PERIOD);
  }

  noteStart(): void {
    this.starts = [...this.starts, Date.now()].slice(-MAX_STARTS);
  }
}
