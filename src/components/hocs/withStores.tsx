import {useFocusEffect, useRoute} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {type FunctionComponent, useCallback, useState} from 'react';
import {useBatteryDialog} from '@/hooks/useBatteryDialog';
import {useTavo} from '@/hooks/useTavo';
import type {RootStore} from '@/stores/RootStore';
import {useStore} from '@/stores/useStore';

export interface StoreProps {
  store: RootStore;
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
    const store = useStore();
    const {name, params} = useRoute();
    // Both as the screen first got them.
    const [view] = useState(() => ({name, url: getUrl(params)}));
    useFocusEffect(
      useCallback(() => {
        store.setCurrentScreen(view.name, view.url);
      }, [store, view]),
    );
    return (
      <Observer store={store} useTavo={useTavo} useBatteryDialog={useBatteryDialog} {...props} />
    );
  }

  Screen.displayName = Component.displayName || Component.name || 'Component';
  return Screen;
}

const getUrl = (params: object | undefined): string | undefined =>
  params && 'url' in params && typeof params.url === 'string' ? params.url : undefined;
