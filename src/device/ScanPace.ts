import {device} from '@/platform/device';

/** Android finds nothing for an app that begins more scans than these in half a minute. */
const MAX_STARTS = 5;
/** A second longer, because Android counts from when a scan really began. In ms. */
const PERIOD = 31_000;

/** Keeps scans apart on Android. */
export class ScanPace {
  /** Times of the latest ones, in ms. */
  private starts: readonly number[] = [];

  /** Counts a scan that is about to begin, and returns how long it has to wait, in ms. */
  begin(): number {
    if (device.os !== 'android') {
      return 0;
    }
    const now = Date.now();
    const [first = 0] = this.starts.length < MAX_STARTS ? [] : this.starts;
    // No longer than that, even if the phone's clock was set back.
    const wait = Math.min(Math.max(first + PERIOD - now, 0), PERIOD);
    this.starts = [...this.starts, now + wait].slice(-MAX_STARTS);
    return wait;
  }
}
