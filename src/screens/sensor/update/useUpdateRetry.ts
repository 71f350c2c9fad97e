import {when} from 'mobx';
import {useState} from 'react';
import {MAX_CONNECT_ATTEMPTS} from '@/constants/connectionFlowConstants';
import {BluetoothService} from '@/device/BluetoothService';
import {useBleErrorDialogs} from '@/screens/connection/permissions/useBleErrorDialogs';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';

/** The user's next try after an update that has failed. */
export function useUpdateRetry(store: RootStore) {
  const {peripheralStore} = store;
  const {dfuManager} = peripheralStore;
  const [hasRetried, setHasRetried] = useState(false);

  /** What becomes of a sensor that was found is up to the manager. */
  const endTry = () => {
    if (!peripheralStore.isConnected) {
      dfuManager.setLoading(false);
    }
  };

  const search = async () => {
    await peripheralStore.connectWithRetries({retries: MAX_CONNECT_ATTEMPTS});
    // It leaves the work to a search that is under way already.
    await when(() => !peripheralStore.isTryingToConnect);
    endTry();
  };

  /** While `loading` is true, the manager updates the sensor that it meets. */
  const begin = async (prepare: () => Promise<void>) => {
    dfuManager.setLoading(true);
    let isPossible = false;
    try {
      await prepare();
      await checkPermissionsWithHandledDialog(() => {
        isPossible = true;
        return search();
      });
    } finally {
      if (!isPossible) {
        endTry();
      }
    }
  };

  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs(
    BluetoothService.checkAllRequirements,
    () =>
      begin(async () => {
        await BluetoothService.init();
        await BluetoothService.enableAndroidBluetooth();
      }),
  );

  const tryAgain = async () => {
    setHasRetried(true);
    // A connected one, too: it has to hand over what it has stored before it can be updated, and is asked for
    // that at each connection. It stays paired: else any other sensor nearby would be taken for it.
    await begin(peripheralStore.disconnect);
  };

  return {
    hasRetried,
    tryAgain: () => unawaited('Trying the update again', tryAgain()),
    connectionErrorDialog,
  };
}
