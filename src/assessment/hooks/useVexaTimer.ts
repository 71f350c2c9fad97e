import {useCallback, useState} from 'react';
import {useTicks} from '@/hooks/useTicks';

/** Counts down in seconds to -1, so that "0" stays for a second. */
export function useVexaTimer(initialValue: number) {
  const {count, isRunning, ticks} = useTicks(initialValue);
  const [timerInterrupted, setTimerInterrupted] = useState(false);

  /** Goes on from where the timer stands. Does nothing while it runs. */
  const restartVexaTimer = useCallback((onTick?: (seconds: number) => void) => {
    setTimerInterrupted(false);
    ticks.start(ticks.count, before => {
      ticks.set(before - 1);
      onTick?.(before - 1);
      if (before === 0) {
        ticks.stop();
      }
    });
  }, []);

  /** A timer that has never run has not ended either. */
  const cancelVexaTimer = useCallback(() => {
    if (ticks.isRunning) {
      ticks.stop();
    }
  }, []);

  const stopTimer = useCallback(() => {
    setTimerInterrupted(true);
    cancelVexaTimer();
  }, [cancelVexaTimer]);

  return {
    vexaTimer: count,
    restartVexaTimer,
    cancelVexaTimer,
    // Public; the app itself doesn't use the others.
    start: restartVexaTimer,
    stopTimer,
    setVexaTimer: ticks.set,
    isVexaTimerRunning: isRunning,
    timerInterrupted,
  };
}
