import {useSyncExternalStore} from 'react';
import {navigationRef} from '@/services/navigation/navigationRef';
import {getCurrentRouteName} from '@/services/navigation/navigationUtils';

const subscribe = (listener: () => void) => navigationRef.addListener('state', listener);

/** The name of the current page, for components outside all navigators. */
export const useFocusedRouteName = (): string | undefined =>
  useSyncExternalStore(subscribe, getCurrentRouteName);
