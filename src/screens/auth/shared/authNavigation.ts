import {CommonActions, type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {AuthStackParams} from '@/services/navigation/routes';

export const useAuthNavigation = () => useNavigation<StackNavigationProp<AuthStackParams>>();

/** The page's route parameters. Every page can also be opened without any. */
export const useAuthParams = <Name extends keyof AuthStackParams>(_page: Name) =>
  useRoute<RouteProp<AuthStackParams, Name>>().params;

type Page = {[Name in keyof AuthStackParams]: {name: Name; params?: AuthStackParams[Name]}};

/** Replaces all open pages by these. The last one is on show. */
export const startAgainAt = (...routes: Page[keyof AuthStackParams][]): void =>
  navigationRef.dispatch(CommonActions.reset({index: routes.length - 1, routes}));

/** Updates the route parameters of a page that is open beneath the current one. */
export function updatePageBeneath<Name extends keyof AuthStackParams>(
  name: Name,
  params: Partial<AuthStackParams[Name]>,
): void {
  const routes = navigationRef.isReady() ? navigationRef.getRootState()?.routes : undefined;
  const page = routes?.findLast(route => route.name === name);
  if (page) {
    navigationRef.dispatch({...CommonActions.setParams(params), source: page.key});
  }
}

export const startAgainAtLogin = (): void => startAgainAt({name: 'Landing'}, {name: 'LoginB2C'});
