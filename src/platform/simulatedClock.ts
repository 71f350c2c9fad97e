/** A time that can be ahead of the machine's, and run faster. */
export class SimulatedClock {
  /** How many of its seconds pass in one of the machine's. */
  pace = 1;
  private lead = 0;
  private setAt = performance.now();

  /** Of the machine's clock, in ms. */
  get ahead(): number {
    return this.lead + (this.pace - 1) * (performance.now() - this.setAt);
  }

  set(ahead: number, pace: number): void {
    this.lead = ahead;
    this.pace = pace;
    this.setAt = performance.now();
  }
}

/** Lets Date tell another time than the machine's, in ms. It is asked anew each time. */
export const setDate = (now: () => number): void => {
  globalThis.Date = new Proxy(Date, {
    construct: (target, args, newTarget) =>
      Reflect.construct(target, args.length > 0 ? args : [now()], newTarget),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  });
};

/** Lets Date run so many ms ahead of the machine's clock. Timers keep the machine's pace. */
export const shiftDate = (getAhead: () => number): void => {
  const machineNow = Date.now;
  setDate(() => machineNow() + Math.round(getAhead()));
};

/** Shortens the timers that begin from now on. How many times is asked at the start of each. */
export const speedUpTimers = (getPace: () => number): void => {
  const shorten = <Start extends typeof setTimeout | typeof setInterval>(start: Start): Start =>
    new Proxy(start, {
      apply: (target, _, [handler, delay = 0, ...args]) =>
        Reflect.apply(target, globalThis, [handler, delay / getPace(), ...args]),
    });
  globalThis.setTimeout = shorten(setTimeout);
  globalThis.setInterval = shorten(setInterval);
};
