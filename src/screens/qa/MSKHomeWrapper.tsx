import {useFocusEffect} from '@react-navigation/native';
import {type ReactNode, useCallback} from 'react';
import {DISCOVERY_URL} from '@/constants/urls';
import {usePrefetchWebview} from '@/hooks/usePrefetchWebview';
import {MobileDevice} from '@/services/device/MobileDevice';

/** Wraps the Home tab of the exercise programs. */
export function MSKHomeWrapper({children}: {children: ReactNode}) {
  const discoverPage = usePrefetchWebview(DISCOVERY_URL);

  // A workout keeps the screen on. Back on the Home tab the phone may lock again.
  useFocusEffect(useCallback(() => MobileDevice.setIdleTimer(false), []));

  return (
    <>
      {children}
      {discoverPage}
    </>
  );
}
