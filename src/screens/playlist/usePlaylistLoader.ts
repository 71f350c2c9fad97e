import {FETCHING_PLAYLIST_TIMEOUT} from '@/constants/playlistConstants';
import type {PlaylistRecord} from '@/database/playlistSchemas';
import {useTimeout} from '@/hooks/useTimeout';
import type {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {getPlaylistState, type Reachability} from './getPlaylistState';
import type {WatchedMedia} from './MediaWatchdog';
import {useAssetsLoadingAnalytics} from './useAssetsLoadingAnalytics';

interface LoadingPlan extends WatchedMedia {
  readonly isFetching: boolean;
  readonly playlist: PlaylistRecord | undefined;
  readonly isAssetsToTrainExist: boolean;
  setFetching(isFetching: boolean): void;
}

/** The loading state of the day's playlist, for a component that observes the stores. */
export function usePlaylistLoader(plan: LoadingPlan, network: Reachability): PlaylistState {
  const {isFetching, playlist, isAssetsToTrainExist, setFetching} = plan;
  const state = getPlaylistState({
    ...network,
    isFetching,
    hasPlaylist: playlist !== undefined,
    isAssetsToTrainExist,
  });

  // The page goes on with what the phone has when the server takes too long.
  useTimeout(() => setFetching(false), isFetching ? FETCHING_PLAYLIST_TIMEOUT * 1000 : null);

  useAssetsLoadingAnalytics(state, plan, network);
  return state;
}
