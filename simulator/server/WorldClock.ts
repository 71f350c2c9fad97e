import {AsyncLocalStorage} from 'node:async_hooks';
import {SimulatedClock, shiftDate, speedUpTimers} from '../../src/platform/simulatedClock.ts';
import {Listeners} from '../../src/utils/Listeners.ts';

const running = new AsyncLocalStorage<WorldClock>();

/** The time of one world: for its phones, its sensors and its services alike. */
export class WorldClock extends SimulatedClock {
  readonly changes = new Listeners();

  /** Whatever this work starts, timers too, sees the world's time. */
  run<Result>(work: () => Result): Result {
    return running.run(this, work);
  }

  moveForward(ms: number): void {
    this.set(this.ahead + ms, this.pace);
    this.changes.tell();
  }

  setPace(pace: number): void {
    this.set(this.ahead, pace);
    this.changes.tell();
  }
}

/** Has to be called once, before the first world begins. */
export const installWorldClocks = (): void => {
  shiftDate(() => running.getStore()?.ahead ?? 0);
  speedUpTimers(() => running.getStore()?.pace ?? 1);
};
