import {MS_IN_MIN} from '@/constants/appConstants';
import {appState} from '@/platform/appState';
import {combineEnds} from '@/utils/combineEnds';
import {getStartOfDay} from '@/utils/dateUtils';
import {Listeners} from '@/utils/Listeners';

/** Tells once when another day of the user's calendar has begun, also one that began while the app slept. */
export class DayChangeNotifier {
  private day = getStartOfDay();
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly listeners = new Listeners();

  addListener(listener: () => void): {remove: () => void} {
    return {remove: this.listeners.subscribe(listener)};
  }

  /** Returns what ends it. */
  start(): () => void {
    this.day = getStartOfDay();
    this.waitForMidnight();
    return combineEnds(
      appState.subscribe(state => {
        if (state === 'active') {
          this.check();
        }
      }),
      () => clearTimeout(this.timer),
    );
  }

  private check(): void {
    const today = getStartOfDay();
    const isNewDay = today !== this.day;
    this.day = today;
    this.waitForMidnight();
    if (isNewDay) {
      this.listeners.tell();
    }
  }

  private waitForMidnight(): void {
    clearTimeout(this.timer);
    const now = new Date();
    const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
    // People set their clocks and travel, too.
    const wait = Math.min(midnight.getTime() - now.getTime(), MS_IN_MIN);
    this.timer = setTimeout(() => this.check(), wait);
  }
}

/** No hook, in spite of its name: anybody can use it anywhere. Components take `useToday`. */
export const useOnDayChange = new DayChangeNotifier();
