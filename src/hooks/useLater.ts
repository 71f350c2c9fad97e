import {useCallback, useEffect, useState} from 'react';

/** Runs something after a delay in ms, unless its owner has gone by then. */
export function useLater() {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>());
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);

  return useCallback(
    (delay: number, run: () => void) => {
      const timer = setTimeout(() => {
        timers.delete(timer);
        run();
      }, delay);
      timers.add(timer);
    },
    [timers],
  );
}
