import type {NavigationState} from '@react-navigation/native';
import {useEffect} from 'react';
import {navigationRef} from '@/services/navigation/navigationRef';

type FirstPage = 'MainStack' | 'OnboardingStack' | 'Login' | 'Landing';

/**
 * Starts one half of the app, signed in or not, on its first page, and again when that changes:
 * nothing leads back. Left to itself, the navigation goes on with the last page of the other half
 * that both of them know, such as the no-internet dialog, and with no page beneath it.
 */
export function useFirstPage(firstPage: FirstPage): void {
  useEffect(() => {
    if (navigationRef.isReady() && !showsOnly(firstPage, navigationRef.getRootState())) {
      navigationRef.reset({index: 0, routes: [{name: firstPage}]});
    }
  }, [firstPage]);
}

/** A reset would draw the page a second time, which is felt at the start. */
function showsOnly(page: FirstPage, state: NavigationState | undefined): boolean {
  const [first, ...others] = state?.routes ?? [];
  return others.length === 0 && first?.name === page && !first.state?.index;
}
