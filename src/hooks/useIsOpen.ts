import {findFocusedRoute, useIsFocused, useRoute} from '@react-navigation/native';
import {useSyncExternalStore} from 'react';
import {navigationRef} from '@/services/navigation/navigationRef';

/**
 * Whether the page is in front, or only the reminder to stand up lies above it: that goes in a moment, and
 * whoever was busy on the page goes on where they were.
 */
export function useIsOpen(): boolean {
  const {key} = useRoute();
  const isFocused = useIsFocused();
  const isBeneathReminder = useSyncExternalStore(
    followNavigation,
    () => findPageBeneathReminder()?.key === key,
    () => false,
  );
  return isFocused || isBeneathReminder;
}

const followNavigation = (tell: () => void) => navigationRef.addListener('state', tell);

function findPageBeneathReminder() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state?.routes.at(-1)?.name === 'StandupReminderModal'
    ? findFocusedRoute({routes: state.routes.slice(0, -1)})
    : undefined;
}
