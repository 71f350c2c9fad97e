import {useEffect} from 'react';

// Public; the app itself doesn't use it.
/** Runs the effect once its inputs, itself among them, have been quiet for `delay` ms. */
export function useDebounceEffect(
  effect: () => void,
  inputs: readonly unknown[],
  delay: number,
): void {
  useEffect(() => {
    const timer = setTimeout(effect, delay);
    return () => clearTimeout(timer);
  }, [...inputs, effect, delay]);
}
