import {CommonActions} from '@react-navigation/native';
import {navigationRef} from './navigationRef';

const isReady = (): boolean => NavigationService.isMountedRef.current && navigationRef.isReady();

/** Dispatches the action, or warns when the navigation root is not mounted. */
const dispatch = (action: CommonActions.Action, warning: string, subject: string): void => {
  if (isReady()) {
    navigationRef.dispatch(action);
  } else {
    console.warn(`Navigation not mounted. Cannot ${warning}`, subject);
  }
};

/** For code that may run before the navigation root is mounted; the getters then give false. */
export const NavigationService = {
  /** Set by the navigation root. */
  isMountedRef: {current: false},
  navigationRef,

  navigate: (name: string, params?: object): void =>
    dispatch(CommonActions.navigate(name, params), 'navigate to:', name),

  resetRoot: (name: string, params?: object): void =>
    dispatch(CommonActions.reset({index: 0, routes: [{name, params}]}), 'reset root to:', name),

  setParams: (params: object, key: string): void =>
    dispatch({...CommonActions.setParams(params), source: key}, 'set params to:', key),

  canGoBack: () => isReady() && navigationRef.canGoBack(),
  goBack: () => isReady() && navigationRef.goBack(),
  getRootState: () => isReady() && navigationRef.getRootState(),
  getCurrentRoute: () => isReady() && navigationRef.getCurrentRoute(),
  isFocused: () => isReady() && navigationRef.isFocused(),
};
