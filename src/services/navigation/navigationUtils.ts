import {
  CommonActions,
  type NavigationAction,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {NavigationOptions} from '@/constants/navigationOptions';
import {WebViewTitles} from '@/constants/webViewConstants';
import {t} from '@/i18n/i18n';
import {navigationRef} from './navigationRef';
import type {AppRoutes, HomeRouteParams, VelmoWebViewParams} from './routes';

export {navigationRef} from './navigationRef';

/** The part of a screen's `navigation` that these helpers use; every navigator has it. */
export interface Navigator {
  dispatch(action: NavigationAction): void;
  getParent(): Navigator | undefined;
}

/** ms */
const READY_CHECK_INTERVAL = 25;

/** Whether the user has yet to finish the set-up. Until then it is the first page, without any tabs. */
export const isSetupOpen = (): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === 'OnboardingStack';

/**
 * Back to the Home tab, or to an unfinished set-up, whatever lies above it. Does nothing while nobody
 * is signed in.
 */
export function goToHomeTab(params?: HomeRouteParams): void {
  if (isSetupOpen()) {
    navigationRef.dispatch(StackActions.popTo('OnboardingStack'));
  } else if (hasRootRoute('MainStack')) {
    navigationRef.dispatch(StackActions.popTo('MainStack', {screen: 'Home', params}));
  }
}

interface OpenPage {
  key?: string;
  state?: {routes: readonly OpenPage[]};
}

const isWithin = (page: OpenPage, key: string): boolean =>
  page.key === key || (page.state?.routes.some(inner => isWithin(inner, key)) ?? false);

/**
 * The page of the root stack in which a screen lies, for actions that are to change that page. Nothing
 * once the user has left it; during its closing animation the screen is still drawn.
 */
export function findRootPage(key: string): {source: string; target: string} | undefined {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const page = root?.routes.find(route => isWithin(route, key));
  return root && page && {source: page.key, target: root.key};
}

/** Closes the page that the `navigation` belongs to. One that has been opened above it stays. */
export function closePage(navigation: Navigator & {getState(): {key: string} | undefined}): void {
  navigation.dispatch({...StackActions.pop(), target: navigation.getState()?.key});
}

/** Leaves everything that is open and starts again on the main tabs. */
export function resetToHome(navigator: Navigator): void {
  (navigator.getParent() ?? navigator).dispatch(
    CommonActions.reset({index: 0, routes: [{name: 'MainStack'}]}),
  );
}

export function navigateToVelmoWebView(
  navigator: Navigator,
  params: VelmoWebViewParams,
  method: NavigationOptions = NavigationOptions.navigate,
): void {
  const allParams: VelmoWebViewParams = {
    title: t(WebViewTitles.Schedule),
    provideToken: false,
    isHeaderShown: true,
    safeAreaVisible: true,
    loaderTimeout: 0,
    ...params,
  };
  const route = 'VelmoWebView';
  const actions = {
    navigate: () => CommonActions.navigate(route, allParams),
    replace: () => StackActions.replace(route, allParams),
    reset: () => CommonActions.reset({index: 0, routes: [{name: route, params: allParams}]}),
  };
  navigator.dispatch(actions[method]());
}

/** Nothing before the app shows its first page. */
export const getCurrentRouteName = (): string | undefined =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

/** How analytics call the screen on show; nothing for a screen without a name there. */
export function getCurrentScreenNameForAnalytics(): string | undefined {
  const route = getCurrentRouteName()?.toLowerCase();
  return Object.entries(AnalyticScreens).find(([key]) => key.toLowerCase() === route)?.[1];
}

export function waitForNavigationToBeReady(): Promise<true> {
  return new Promise(resolve => {
    const check = () => {
      if (navigationRef.isReady()) {
        resolve(true);
      } else {
        setTimeout(check, READY_CHECK_INTERVAL);
      }
    };
    check();
  });
}

/** Whether the app has the page at the moment. The sign-in pages and each program have their own. */
export function hasRootRoute(name: keyof AppRoutes): boolean {
  const state: NavigationState | PartialState<NavigationState> | undefined = navigationRef.isReady()
    ? navigationRef.getRootState()
    : undefined;
  return state?.routeNames?.includes(name) ?? false;
}
