import {
  NavigationRouteContext,
  type ParamListBase,
  type RouteProp,
  useFocusEffect,
} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {type FunctionComponent, useCallback, useContext, useState} from 'react';
import {useBatteryDialog} from '@/hooks/useBatteryDialog';
import {useTavo} from '@/hooks/useTavo';
import type {RootStore} from '@/stores/RootStore';
import {useStore} from '@/stores/useStore';

export interface StoreProps {
  store: RootStore;
  // Public; the app itself imports both hooks.
  useTavo: typeof useTavo;
  useBatteryDialog: typeof useBatteryDialog;
}

/**
 * Hands a screen what it needs of the stores, draws it again when they change, and reports each time
 * that it comes into view.
 */
export function withStores<Props extends StoreProps>(
  Component: FunctionComponent<Props>,
): FunctionComponent<Omit<Props, keyof StoreProps> & Partial<StoreProps>>;
export function withStores(
  Component: FunctionComponent<StoreProps>,
): FunctionComponent<Partial<StoreProps>> {
  const Observer = observer(Component);

  function Screen(props: Partial<StoreProps>) {
    // During the splash there may be no route yet.
    const route = useContext(NavigationRouteContext);
    const store = useStore();
    return (
      <>
        {route && <ReportedView route={route} />}
        <Observer store={store} useTavo={useTavo} useBatteryDialog={useBatteryDialog} {...props} />
      </>
    );
  }

  Screen.displayName = Component.displayName || Component.name || 'Component';
  return Screen;
}

/** Draws nothing. Reports its screen under the name and web address that the screen first had. */
function ReportedView({route}: {route: RouteProp<ParamListBase>}) {
  const {setCurrentScreen} = useStore();
  const [{name, url}] = useState(() => ({name: route.name, url: getUrl(route.params)}));
  useFocusEffect(useCallback(() => setCurrentScreen(name, url), [setCurrentScreen, name, url]));
  return null;
}

const getUrl = (params: object | undefined): string | undefined =>
  params && 'url' in params && typeof params.url === 'string' ? params.url : undefined;
