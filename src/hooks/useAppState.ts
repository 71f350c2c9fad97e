import {useEffect, useState} from 'react';
import {type AppStateName, appState} from '@/platform/appState';
import {MobileDevice} from '@/services/phone/MobileDevice';

interface AppStates {
  appState: AppStateName;
  /** null until the first change. */
  prevAppState: AppStateName | null;
}

/** Whether the app is in front of the user, and where it was before. */
export function useAppState() {
  const [states, setStates] = useState<AppStates>(() => ({
    appState: appState.current,
    prevAppState: null,
  }));

  useEffect(
    () =>
      MobileDevice.monitorAppStateChanges(next =>
        setStates(before => ({appState: next, prevAppState: before.appState})),
      ),
    [],
  );

  return {
    ...states,
    isForeground: states.appState === 'active',
    isBackground: states.appState === 'background',
  };
}
