import {type BackgroundTimerAction, TimerIntervals} from '@/constants/backgroundTimerConstants';
import {backgroundTimer} from '@/platform/backgroundTimer';
import {isRecent} from '@/utils/isRecent';
import {reportFailure} from '@/utils/reportFailure';

export interface ScheduledHandler {
  id: BackgroundTimerAction;
  cb: () => void;
  /** ms */
  interval: number;
  /** When it was registered or last ran, in ms. */
  timestamp: number;
}

/** Work that goes on every so many minutes, also while the app is in the background. */
export class BackgroundTimers {
  scheduledHandlers: ScheduledHandler[] = [];
  private stopTicking: (() => void) | undefined;

  /** The first registration of an id counts; a later one changes nothing. */
  addBackgroundTimer(
    id: BackgroundTimerAction,
    cb: () => void,
    {interval}: {interval?: number} = {},
  ): void {
    if (this.scheduledHandlers.some(handler => handler.id === id)) {
      return;
    }
    this.stopTicking ??= backgroundTimer.every(TimerIntervals.ONE_MINUTE, () =>
      this.onTimerCalled(),
    );
    this.scheduledHandlers.push({
      id,
      cb,
      interval: interval || TimerIntervals.ONE_MINUTE,
      timestamp: Date.now(),
    });
  }

  onTimerCalled(): void {
    for (const handler of this.scheduledHandlers) {
      if (isRecent(handler.timestamp, handler.interval)) {
        continue;
      }
      try {
        handler.cb();
      } catch (error) {
        reportFailure(`Background work ${handler.id}`, error);
      }
      handler.timestamp = Date.now();
    }
  }

  // Public; the app itself doesn't use it.
  stopBackgroundTimer(): void {
    this.scheduledHandlers = [];
    this.stopTicking?.();
    this.stopTicking = undefined;
  }
}

export const BackgroundTimerService = new BackgroundTimers();
