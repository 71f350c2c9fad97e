import {useFocusEffect} from '@react-navigation/native';
import {type ReactNode, useCallback} from 'react';
import {DISCOVERY_URL} from '@/constants/urls';
import {usePrefetchWebview} from '@/hooks/usePrefetchWebview';
import {MobileDevice} from '@/services/device/MobileDevice';

/** Around the Home tab of the exercise programs. */
export function MSKHomeWrapper({children}: {children: ReactNode}) {
  const discoverPage = usePrefetchWebview(DISCOVERY_URL);

  // A workout keeps the screen on; whoever is back from one may let the phone sleep.
  useFocusEffect(useCallback(() => MobileDevice.setIdleTimer(false), []));

  return (
    <>
      {children}
      {discoverPage}
    </>
  );
}
