export interface ThrottleOptions {
  /** Runs at the start of a window of time. */
  leading?: boolean;
  /** Runs at its end, when there were calls meanwhile. */
  trailing?: boolean;
}

export interface Throttled<Args extends unknown[]> {
  (...args: Args): void;
  /** Drops a run that is still to come. */
  cancel: () => void;
}

/** The function, run at most once at the start and once at the end of each window of `wait` ms. */
export function throttle<Args extends unknown[]>(
  run: (...args: Args) => void,
  wait: number,
  {leading = true, trailing = true}: ThrottleOptions = {},
): Throttled<Args> {
  let window: ReturnType<typeof setTimeout> | undefined;
  let latestCall: Args | undefined;

  const closeWindow = () => {
    window = undefined;
    if (latestCall) {
      const args = latestCall;
      latestCall = undefined;
      run(...args);
    }
  };

  const throttled = (...args: Args) => {
    const isFirst = window === undefined;
    window ??= setTimeout(closeWindow, wait);
    if (isFirst && leading) {
      run(...args);
    } else if (trailing) {
      latestCall = args;
    }
  };

  const cancel = () => {
    clearTimeout(window);
    window = undefined;
    latestCall = undefined;
  };

  return Object.assign(throttled, {cancel});
}
