import {useEffect, useEffectEvent, useState} from 'react';
import {type AppStateName, appState} from '@/platform/appState';
import type {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import type {Reachability} from './getPlaylistState';
import {MediaWatchdog, type WatchedMedia} from './MediaWatchdog';

/** Reports how long a playlist's media take to arrive, and helps when they don't. */
export function useAssetsLoadingAnalytics(
  state: PlaylistState,
  media: WatchedMedia,
  {isOnline, isServerReachable}: Reachability,
): void {
  const [watchdog] = useState(() => new MediaWatchdog(media));
  const update = useEffectEvent((newState: PlaylistState) =>
    watchdog.update(newState, isOnline === true && isServerReachable === true),
  );
  useEffect(() => update(state), [state]);
  // Whoever comes back may have made room on a full phone.
  const beginAnew = useEffectEvent((appStateName: AppStateName) => {
    if (appStateName === 'active') {
      watchdog.stop();
      update(state);
    }
  });
  useEffect(() => appState.subscribe(beginAnew), []);
  useEffect(() => watchdog.stop, [watchdog]);
}
