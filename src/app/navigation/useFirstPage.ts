import type {NavigationState} from '@react-navigation/native';
import {useEffect} from 'react';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';

type FirstPage = 'MainStack' | 'OnboardingStack';

/**
 * Starts the signed-in app on its main tabs or on the first steps, and again on the other one when
 * the user has finished their set-up: nothing leads back.
 */
export function useFirstPage(isSetupDone: boolean): FirstPage {
  const firstPage: FirstPage = isSetupDone ? 'MainStack' : 'OnboardingStack';
  useEffect(() => {
    ModalQueueService.clear();
    if (navigationRef.isReady() && !showsOnly(firstPage, navigationRef.getRootState())) {
      navigationRef.reset({index: 0, routes: [{name: firstPage}]});
    }
  }, [firstPage]);
  return firstPage;
}

/** A reset would draw the page a second time, which is felt at the start. */
function showsOnly(page: FirstPage, state: NavigationState | undefined): boolean {
  const [first, ...others] = state?.routes ?? [];
  return others.length === 0 && first?.name === page && !first.state?.index;
}
