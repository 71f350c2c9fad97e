import {useCallback} from 'react';
import {useTicks} from './useTicks';

type TickCallback = (seconds: number) => void;

// Public; the app itself doesn't use it.
/** Counts the seconds since its start. It stops one second after it has reached the limit. */
export function useCounter() {
  const {count, isRunning, ticks} = useTicks(0);

  const cancelCounter = useCallback(() => {
    ticks.stop();
    ticks.set(0);
  }, []);

  const startCounter = useCallback(
    (limit: number, onTick?: TickCallback) => {
      ticks.start(0, before => {
        if (before === limit) {
          cancelCounter();
        } else {
          ticks.set(before + 1);
        }
        onTick?.(before + 1);
      });
    },
    [cancelCounter],
  );

  return {
    counter: count,
    /** null before the first start, false once it has stopped. */
    isCounterRunning: isRunning,
    startCounter,
    cancelCounter,
    setCounter: ticks.set,
  };
}
