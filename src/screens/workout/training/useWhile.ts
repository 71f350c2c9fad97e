import {useEffect, useEffectEvent} from 'react';

/** Runs something once a state has lasted for so many ms. */
export function useWhile(isOn: boolean, delay: number, run: () => void): void {
  const handleEnd = useEffectEvent(run);
  useEffect(() => {
    if (isOn) {
      const timer = setTimeout(() => handleEnd(), delay);
      return () => clearTimeout(timer);
    }
  }, [isOn, delay]);
}
