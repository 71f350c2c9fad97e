/*
 * Maps the loading state to the label, test id, text style and progress of the control that starts
 * a playlist. The result is memoised, so it keeps its identity until one of the three inputs
 * changes.
 */
import {useMemo} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {typography} from '@/theme/typography';

/** What the control that starts a playlist shows. */
interface PlaylistStatus {
  label: TextKey;
  testID: string;
  style: StyleProp<TextStyle>;
  isLoading: boolean;
}

function getStatus(
  state: PlaylistState,
  isOngoing: boolean,
  isFirstExercise: boolean,
): PlaylistStatus {
  const {OrangeSemiBold, BlueSemiBold} = typography.body_large;
  const {continueExercise, letsBegin, workingOnIt, exerciseLoading} = automationIDs;
  switch (state) {
    // The first exercise outranks an ongoing playlist in the label but not in the test id: with
    // both true the label is 'start_now' and the id is continueExercise.
    case PlaylistState.LOADED: {
      const label = isOngoing ? 'continue' : 'lets_begin';
      return {
        label: isFirstExercise ? 'start_now' : label,
        testID: isOngoing ? continueExercise : letsBegin,
        style: OrangeSemiBold,
        isLoading: false,
      };
    }
    case PlaylistState.WORKING_ON_IT:
      return {label: 'we_re_on_it', testID: workingOnIt, style: BlueSemiBold, isLoading: true};
    // Both kinds of loading look the same to the user.
    case PlaylistState.LOADING_ASSETS:
    case PlaylistState.LOADING_PLAYLIST:
      return {label: 'loading', testID: exerciseLoading, style: BlueSemiBold, isLoading: true};
    // Takes the states without network or server and the finished plan: a faded label that shows
    // no progress.
    default:
      return {
        label: 'lets_begin',
        testID: letsBegin,
        style: [BlueSemiBold, {opacity: 0.5}],
        isLoading: false,
      };
  }
}

/** `isFirstExercise` says that the user has not done anything of their plan yet. */
export const usePlaylistStatus = (
  state: PlaylistState,
  isOngoing: boolean,
  isFirstExercise: boolean,
): PlaylistStatus =>
  useMemo(() => getStatus(state, isOngoing, isFirstExercise), [state, isOngoing, isFirstExercise]);
