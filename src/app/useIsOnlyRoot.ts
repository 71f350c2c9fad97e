import {useCallback, useState, useSyncExternalStore} from 'react';
import {Listeners} from '@/utils/Listeners';

/** The oldest first. */
const roots: object[] = [];
const departures = new Listeners();

/**
 * Android may draw the app anew before it takes the old drawing away. They would share all stores and services, so
 * only the oldest root may show the app.
 */
export function useIsOnlyRoot(): boolean {
  const [root] = useState<object>(() => ({}));
  const enter = useCallback(
    (tell: () => void) => {
      roots.push(root);
      const stopListening = departures.subscribe(tell);
      return () => {
        stopListening();
        roots.splice(roots.indexOf(root), 1);
        departures.tell();
      };
    },
    [root],
  );
  return useSyncExternalStore(enter, () => roots[0] === root);
}
