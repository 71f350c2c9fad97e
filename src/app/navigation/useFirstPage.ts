import type {NavigationState} from '@react-navigation/native';
import {useEffect} from 'react';
import {navigationRef} from '@/services/navigation/navigationRef';

type FirstPage = 'MainStack' | 'OnboardingStack' | 'Login' | 'Landing';

/**
 * Resets the navigation to the first page of the signed-in app or of the sign-in pages, and again when
 * that page changes. Without this a page that both have, such as the no-internet page, would stay open
 * after signing in or out, with no page beneath it.
 */
export function useFirstPage(firstPage: FirstPage): void {
  useEffect(() => {
    if (navigationRef.isReady() && !showsOnly(firstPage, navigationRef.getRootState())) {
      navigationRef.reset({index: 0, routes: [{name: firstPage}]});
    }
  }, [firstPage]);
}

/** Saves a needless reset, which would draw the first page twice and slow the start. */
function showsOnly(page: FirstPage, state: NavigationState | undefined): boolean {
  const [first, ...others] = state?.routes ?? [];
  return others.length === 0 && first?.name === page && !first.state?.index;
}
