import {type DependencyList, useMemo} from 'react';
import {type Throttled, type ThrottleOptions, throttle} from '@/utils/throttle';

/**
 * The function, throttled. Without dependencies each drawing makes a fresh one, which knows nothing
 * of earlier calls: owners that redraw within the window pass a list.
 */
export const useThrottledFn = <Args extends unknown[]>(
  run: (...args: Args) => void,
  wait = 1000,
  options: ThrottleOptions = {leading: false, trailing: true},
  dependencies?: DependencyList,
): Throttled<Args> =>
  // biome-ignore lint/correctness/useExhaustiveDependencies: the owner gives the list
  useMemo(() => throttle(run, wait, options), dependencies ?? [{}]);
