import {useCallback} from 'react';
import {useNewest} from '@/utils/useNewest';
import {useTicks} from './useTicks';

type TickCallback = (seconds: number) => void;

/** Counts down from a number of seconds, and stops at 0. */
export function useTimer(seconds: number) {
  const {count, isRunning, ticks} = useTicks(seconds);
  const newestSeconds = useNewest(seconds);

  const start = useCallback((onTick?: TickCallback) => {
    ticks.start(newestSeconds.current, before => {
      const left = before - 1;
      ticks.set(left);
      onTick?.(left);
      if (left === 0) {
        ticks.stop();
      }
    });
  }, []);

  return {
    timer: count,
    /** null before the first start, false once it has stopped. */
    isRunning,
    start,
    cancel: ticks.stop,
    setTimer: ticks.set,
  };
}
