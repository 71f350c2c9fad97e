import {useCallback} from 'react';
import {useTicks} from '@/hooks/useTicks';

/** Counts down in seconds to -1, so that "0" stays for a second. */
export function useVexaTimer(initialValue: number) {
  const {count, ticks} = useTicks(initialValue);

  /** Goes on from where the timer stands. Does nothing while it runs. */
  const restartVexaTimer = useCallback((onTick: (seconds: number) => void) => {
    ticks.start(ticks.count, before => {
      ticks.set(before - 1);
      onTick(before - 1);
      if (before === 0) {
        ticks.stop();
      }
    });
  }, []);

  return {vexaTimer: count, restartVexaTimer, cancelVexaTimer: ticks.stop};
}
