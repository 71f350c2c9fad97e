import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef} from 'react';
import {useAppState} from '@/hooks/useAppState';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {findRefusedPermission} from './permissions/findRefusedPermission';
import {PERMISSION_DIALOG} from './permissions/useBleErrorDialogs';

/** ms in which the dialog of a failure comes up, and an update that has ended looks for its sensor. */
const IDLE_LIMIT = 3000;

/** The dialog of a failure leads on by itself. That of a missing permission waits for the search. */
const isUserAsked = (): boolean => {
  const {first} = ModalQueueService;
  return first !== undefined && first !== PERMISSION_DIALOG;
};

/**
 * For a page that says it searches: starts a search unless one is under way, and another one when that
 * has ended and no dialog asks the user what to do.
 */
export function usePromisedSearch(isPromised: boolean, search: () => Promise<void>): void {
  const {peripheralStore, userStore} = useStore();
  const {isConnected, isBluetoothReady, isTryingToConnect, dfuManager} = peripheralStore;
  const isFocused = useIsFocused();
  const isIdle =
    isPromised && isFocused && !isConnected && !isTryingToConnect && !dfuManager.isInDfu;

  // Whoever comes here wants their sensor, also after an exercise without it.
  useEffect(() => userStore.setIsExercisingWithSensor(true), [userStore]);

  const begin = useEffectEvent(() => unawaited('Searching for the sensor', search()));
  const hasBegun = useRef(false);
  useEffect(() => {
    if (!isPromised) {
      hasBegun.current = false;
    } else if (isIdle && !hasBegun.current) {
      hasBegun.current = true;
      begin();
    } else if (isIdle && isBluetoothReady) {
      const timer = setInterval(() => {
        if (!isUserAsked()) {
          clearInterval(timer);
          begin();
        }
      }, IDLE_LIMIT);
      return () => clearInterval(timer);
    }
  }, [isPromised, isIdle, isBluetoothReady]);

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
      unawaited('Checking the permissions', lookAgain());
    }
  }, [appState, prevAppState]);
}
