import {CommonActions} from '@react-navigation/native';
import {LINK_PREFIX} from '@/constants/urls';
import {navigationRef} from '@/services/navigation/navigationRef';
import {isSetupOpen} from '@/services/navigation/navigationUtils';
import {toKnownProgram} from '@/utils/userUtils';
import {linking} from './linking';

/**
 * Opens the page that a link of the app's own scheme names. Does nothing when the user has no such
 * page: nobody is signed in, it belongs to another program, or it is a tab and the set-up isn't done.
 *
 * The navigation container could follow links, too. In the browser it would follow the address of the
 * page, though, and on phones no start could show anything before the system has named its link.
 */
export function openAppLink(link: string, program: string): void {
  if (!link.startsWith(LINK_PREFIX) || !navigationRef.isReady()) {
    return;
  }
  const path = link
    .slice(LINK_PREFIX.length)
    .replace(/[?#].*$/, '')
    .replace(/\/+$/, '');
  const target = Object.hasOwn(linking, path) ? linking[path] : undefined;
  if (!target || (target.programs && !target.programs.includes(toKnownProgram(program)))) {
    return;
  }
  const [first, ...others] = target.routes;
  if (first === 'MainStack' && isSetupOpen()) {
    return;
  }
  if (hasRoutes(navigationRef.getRootState(), target.routes)) {
    navigationRef.dispatch(CommonActions.navigate(first, nestRoutes(others), {pop: true}));
  }
}

/**
 * The nested parameters by which navigators open a page. Inside a tab, `initial: false` puts the tab's
 * first page beneath it.
 */
function nestRoutes([screen, ...others]: readonly string[], isInTab = false): object | undefined {
  return screen
    ? {screen, params: nestRoutes(others, true), pop: true, ...(isInTab && {initial: false})}
    : undefined;
}

interface OpenNavigator {
  routeNames?: readonly string[];
  routes: readonly {name: string; state?: unknown}[];
}

const isNavigator = (state: unknown): state is OpenNavigator =>
  typeof state === 'object' && state !== null && 'routes' in state;

/** Whether the pages exist. Those of a navigator that has not been opened are unknown, and count. */
function hasRoutes(state: unknown, [name, ...others]: readonly string[]): boolean {
  if (name === undefined || !isNavigator(state)) {
    return true;
  }
  const {routeNames, routes} = state;
  const open = routes.find(route => route.name === name);
  return (routeNames?.includes(name) ?? true) && hasRoutes(open?.state, others);
}
