import {useEffect, useEffectEvent} from 'react';

/** Calls back after `delay` ms. While it is null, nothing is waited for. */
export function useTimeout(callback: () => void, delay: number | null): void {
  const handleEnd = useEffectEvent(callback);
  useEffect(() => {
    if (delay === null) {
      return;
    }
    const timer = setTimeout(() => handleEnd(), delay);
    return () => clearTimeout(timer);
  }, [delay]);
}
