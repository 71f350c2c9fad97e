import {useCallback, useState} from 'react';
import {useTicks} from '@/hooks/useTicks';

type TickCallback = (seconds: number) => void;

/** Counts down in seconds to -1, so that "0" stays for a second. */
export function useVexaTimer(initialValue: number) {
  const {count, isRunning, ticks} = useTicks(initialValue);
  const [timerInterrupted, setTimerInterrupted] = useState(false);

  /** Goes on from where the timer stands. Does nothing while it runs. */
  const restartVexaTimer = useCallback((onTick?: TickCallback) => {
    setTimerInterrupted(false);
    ticks.start(ticks.count, before => {
      ticks.set(before - 1);
      onTick?.(before - 1);
      if (before === 0) {
        ticks.stop();
      }
    });
  }, []);

  const stopTimer = useCallback(() => {
    setTimerInterrupted(true);
    ticks.stop();
  }, []);

  return {
    vexaTimer: count,
    /** null before the first start, false once it has stopped. */
    isVexaTimerRunning: isRunning,
    start: restartVexaTimer,
    restartVexaTimer,
    cancelVexaTimer: ticks.stop,
    setVexaTimer: ticks.set,
    stopTimer,
    /** Stopped by `stopTimer` before its end. */
    timerInterrupted,
  };
}
