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

  const findSensor = async () => {
    let isPossible = false;
    await checkPermissionsWithHandledDialog(() => {
      isPossible = true;
      return search();
    });
    if (!isPossible) {
      endTry();
    }
  };

  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs(
    BluetoothService.checkAllRequirements,
    async () => {
      dfuManager.setLoading(true);
      await BluetoothService.init();
      await BluetoothService.enableAndroidBluetooth();
      await findSensor();
    },
  );

  /** While `loading` is true, the manager updates the sensor that it meets. */
  const tryAgain = async () => {
    setHasRetried(true);
    dfuManager.setLoading(true);
    // A connected one, too: it has to hand over what it has stored before it can be updated, and is asked for
    // that at each connection. It stays paired: else any other sensor nearby would be taken for it.
    await peripheralStore.disconnect();
    await findSensor();
  };

  return {
    hasRetried,
    tryAgain: () => unawaited('Trying the update again', tryAgain()),
    connectionErrorDialog,
  };
}
