import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {useAppState} from '@/hooks/useAppState';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {findRefusedPermission} from './permissions/findRefusedPermission';

/** ms in which an update that has ended looks for its sensor by itself. */
const IDLE_LIMIT = 3000;

/**
 * For a page that says it searches: starts a search unless one is under way, and another one when that
 * ended without a word, as silent ones and those that an update has interrupted do. A failure that was
 * counted has a dialog, which leads on.
 */
export function usePromisedSearch(isPromised: boolean, search: () => Promise<void>): void {
  const {connectedDevices, connectAttempts, isBluetoothReady, isTryingToConnect, dfuManager} =
    useStore().peripheralStore;
  const isFocused = useIsFocused();
  const [promise, setPromise] = useState({isPromised, failuresBefore: connectAttempts});
  if (promise.isPromised !== isPromised) {
    setPromise({isPromised, failuresBefore: connectAttempts});
  }
  const isIdle =
    isPromised &&
    isFocused &&
    connectedDevices.size === 0 &&
    connectAttempts <= promise.failuresBefore &&
    !isTryingToConnect &&
    !dfuManager.isInDfu;

  const begin = useEffectEvent(() => unawaited('No search', search()));
  const hasBegun = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each promise is one of its own
  useEffect(() => {
    hasBegun.current = false;
  }, [isPromised]);
  useEffect(() => {
    if (!isIdle) {
      return;
    }
    if (!hasBegun.current) {
      hasBegun.current = true;
      begin();
      return;
    }
    if (isBluetoothReady) {
      const timer = setTimeout(begin, IDLE_LIMIT);
      return () => clearTimeout(timer);
    }
  }, [isIdle, isBluetoothReady]);

  // Permissions are granted in the system's settings. Nobody tells the app, and asking would show the
  // system's question again.
  const {appState, prevAppState} = useAppState();
  const lookAgain = useEffectEvent(async () => {
    if (isIdle && !isBluetoothReady && !(await findRefusedPermission())) {
      begin();
    }
  });
  useEffect(() => {
    if (appState === 'active' && prevAppState !== null) {
      unawaited('The permissions are unknown', lookAgain());
    }
  }, [appState, prevAppState]);
}
