import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {appState} from '@/platform/appState';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {useNewest} from '@/utils/useNewest';

/** Leaves the workout for its playlist when the app goes to the background with this page on show. */
export function useInterruption(onInterrupt?: () => void, isOn = true): void {
  const newest = useNewest({onInterrupt, isOn});
  useFocusEffect(
    useCallback(
      () =>
        appState.subscribe(state => {
          if (state === 'background' && newest.current.isOn) {
            newest.current.onInterrupt?.();
            goToHomeTab({isPlaylistInterrupted: true});
          }
        }),
      [],
    ),
  );
}
