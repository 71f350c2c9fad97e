import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {appState} from '@/platform/appState';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {useNewest} from '@/utils/useNewest';

/** Leaves the workout for its playlist when the app goes to the background with this page on show. */
export function useInterruption(onInterrupt?: () => void): void {
  const newest = useNewest(onInterrupt);
  useFocusEffect(
    useCallback(
      () =>
        appState.subscribe(state => {
          if (state === 'background') {
            newest.current?.();
            goToHomeTab({isPlaylistInterrupted: true});
          }
        }),
      [],
    ),
  );
}
