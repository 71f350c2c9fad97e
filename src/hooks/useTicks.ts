import {useEffect, useState} from 'react';

/** A count that changes each second, and whether it does: null before the first start. */
interface Ticks {
  count: number;
  isRunning: boolean | null;
}

/** Counts seconds for one component. */
class TickingCount {
  /** False once the component has gone, so that a late answer can't start the count again. */
  private hasOwner = true;
  private interval: ReturnType<typeof setInterval> | undefined;

  constructor(
    public count: number,
    private readonly show: (ticks: Partial<Ticks>) => void,
  ) {}

  get isRunning(): boolean {
    return this.interval !== undefined;
  }

  /** Does nothing while the count is running. `onTick` gets the count before each change. */
  readonly start = (count: number, onTick: (count: number) => void): void => {
    if (this.hasOwner && !this.isRunning) {
      this.interval = setInterval(() => onTick(this.count), 1000);
      this.set(count);
      this.show({isRunning: true});
    }
  };

  readonly stop = (): void => {
    this.clear();
    this.show({isRunning: false});
  };

  readonly set = (count: number): void => {
    this.count = count;
    this.show({count});
  };

  /** For an effect: returns its clean-up. */
  readonly begin = (): (() => void) => {
    this.hasOwner = true;
    return () => {
      this.hasOwner = false;
      this.clear();
    };
  };

  private clear(): void {
    clearInterval(this.interval);
    this.interval = undefined;
  }
}

export function useTicks(initialCount: number): Ticks & {ticks: TickingCount} {
  const [shown, setShown] = useState<Ticks>({count: initialCount, isRunning: null});
  const [ticks] = useState(
    () => new TickingCount(initialCount, change => setShown(before => ({...before, ...change}))),
  );
  useEffect(() => ticks.begin(), [ticks]);
  return {...shown, ticks};
}
