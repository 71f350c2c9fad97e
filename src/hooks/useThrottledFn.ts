import {type DependencyList, useMemo} from 'react';
import {type Throttled, type ThrottleOptions, throttle} from '@/utils/throttle';

/**
 * The function, throttled. Without dependencies each redraw makes a new one that has forgotten earlier
 * calls, so components that redraw within the window pass a list.
 */
export const useThrottledFn = <Args extends unknown[]>(
  run: (...args: Args) => void,
  wait = 1000,
  options: ThrottleOptions = {leading: false, trailing: true},
  dependencies?: DependencyList,
): Throttled<Args> =>
  // biome-ignore lint/correctness/useExhaustiveDependencies: the owner gives the list
  useMemo(() => throttle(run, wait, options), dependencies ?? [{}]);
