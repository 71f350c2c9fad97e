import {useEffect, useEffectEvent, useRef} from 'react';
import {useStore} from '@/stores/useStore';
import {isRecent} from '@/utils/isRecent';
import {unawaited} from '@/utils/unawaited';
import {useInterval} from './useInterval';
import {useIsInFront} from './useIsInFront';

/** ms */
const PAUSE = 30_000;

/**
 * Asks at once and then now and again whether the server is back, for a page that looks different without it. A
 * single lost request counts as a server that has gone, and it may be hours until somebody else asks.
 */
export function useServerProbe(isServerAway: boolean): void {
  const {userStore} = useStore();
  const isInFront = useIsInFront();
  const isAsking = isServerAway && isInFront;
  const askedAt = useRef(Number.NEGATIVE_INFINITY);
  const ask = () => {
    askedAt.current = Date.now();
    unawaited('Refreshing the user', userStore.refreshUser());
  };
  const askAtOnce = useEffectEvent(() => {
    // A server that answers only some requests seems to come and go with each of them.
    if (!isRecent(askedAt.current, PAUSE)) {
      ask();
    }
  });
  useEffect(() => {
    if (isAsking) {
      askAtOnce();
    }
  }, [isAsking]);
  useInterval(ask, isAsking ? PAUSE : null);
}
