import {useEffect} from 'react';
import {useNewest} from '@/utils/useNewest';

/** Calls back every `delay` ms; not at all while it is null. */
export function useInterval(callback: () => void, delay: number | null): void {
  const newestCallback = useNewest(callback);
  useEffect(() => {
    if (delay === null) {
      return;
    }
    const interval = setInterval(() => newestCallback.current(), delay);
    return () => clearInterval(interval);
  }, [delay]);
}
