import {findFocusedRoute, useIsFocused, useRoute} from '@react-navigation/native';
import {useSyncExternalStore} from 'react';
import {navigationRef} from '@/services/navigation/navigationRef';

/** Pages that only lie above another one for a moment. */
const SHEETS: readonly string[] = ['StandupReminderModal', 'NoInternetModal'];

/** Whether the page is in front, or only beneath a sheet: whoever was busy there goes on where they were. */
export function useIsOpen(): boolean {
  const {key} = useRoute();
  const isFocused = useIsFocused();
  const isBeneathSheet = useSyncExternalStore(
    followNavigation,
    () => findPageBeneathSheets()?.key === key,
    () => false,
  );
  return isFocused || isBeneathSheet;
}

const followNavigation = (tell: () => void) => navigationRef.addListener('state', tell);

function findPageBeneathSheets() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const routes = state?.routes ?? [];
  const index = routes.findLastIndex(({name}) => !SHEETS.includes(name));
  return findFocusedRoute({routes: routes.slice(0, index + 1)});
}
