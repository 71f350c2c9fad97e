import {useCallback, useEffect, useRef, useState} from 'react';

/** Runs something after a delay in ms, unless its owner has gone by then. */
export function useLater() {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>());
  const hasOwner = useRef(true);
  useEffect(() => {
    hasOwner.current = true;
    return () => {
      hasOwner.current = false;
      timers.forEach(clearTimeout);
    };
  }, [timers]);

  return useCallback(
    (delay: number, run: () => void) => {
      if (!hasOwner.current) {
        return;
      }
      const timer = setTimeout(() => {
        timers.delete(timer);
        run();
      }, delay);
      timers.add(timer);
    },
    [timers],
  );
}
