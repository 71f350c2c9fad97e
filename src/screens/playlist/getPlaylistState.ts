import {PlaylistState} from '@/stores/carePlan/carePlanTypes';

/** Each is missing until it is known, and counts as working until then. */
export interface Reachability {
  isOnline?: boolean;
  isServerReachable?: boolean;
}

interface PlanLoading extends Reachability {
  isFetching: boolean;
  hasPlaylist: boolean;
  /** All media of the playlist are on the phone. */
  isAssetsToTrainExist: boolean;
}

/** How far the day's playlist is from being playable. A stored one can begin without a network. */
export function getPlaylistState({
  isFetching,
  hasPlaylist,
  isAssetsToTrainExist,
  isOnline,
  isServerReachable,
}: PlanLoading): PlaylistState {
  if (isFetching) {
    return PlaylistState.LOADING_PLAYLIST;
  }
  if (hasPlaylist && isAssetsToTrainExist) {
    return PlaylistState.LOADED;
  }
  if (isOnline === false) {
    return hasPlaylist ? PlaylistState.NO_INTERNET_ASSETS : PlaylistState.NO_INTERNET;
  }
  if (isServerReachable === false) {
    return hasPlaylist ? PlaylistState.WORKING_ON_IT : PlaylistState.SERVER_NOT_REACHABLE;
  }
  return hasPlaylist ? PlaylistState.LOADING_ASSETS : PlaylistState.CONGRATS_FINISH;
}
