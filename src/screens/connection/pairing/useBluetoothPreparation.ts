import {useState} from 'react';
import {BluetoothService} from '@/device/BluetoothService';
import {logBluetoothError} from '@/device/bluetoothLog';
import {bluetooth} from '@/platform/bluetooth';
import {phone} from '@/platform/phone';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {getErrorPopupText} from '../permissions/errorPopupText';
import {findRefusedPermission} from '../permissions/findRefusedPermission';
import {useBleErrorDialogs} from '../permissions/useBleErrorDialogs';

/** Brings the phone to where it can search, step by step with its user. */
export function useBluetoothPreparation(beginsByItself: boolean) {
  const [isPrepared, setIsPrepared] = useState(false);
  const [isPreparing, setIsPreparing] = useState(beginsByItself);

  const switchOn = async () => {
    try {
      await BluetoothService.init();
      if (phone.os === 'android') {
        await bluetooth.askToSwitchOn();
      }
      setIsPrepared(true);
    } catch (error) {
      logBluetoothError(`Error enabling Bluetooth - ${getErrorMessage(error)}`);
    }
  };

  const {connectionErrorDialog, checkPermissionsWithHandledDialog, showPermissionDialog} =
    useBleErrorDialogs(BluetoothService.checkAllRequirements, switchOn);

  const prepare = async () => {
    setIsPreparing(true);
    try {
      // Android's users have been asked when the app started.
      const refused = phone.os === 'android' ? await findRefusedPermission() : undefined;
      if (refused) {
        const {requirement, result} = refused;
        await showPermissionDialog(true, getErrorPopupText(requirement)[result], requirement);
      } else {
        await checkPermissionsWithHandledDialog(switchOn);
      }
    } catch (error) {
      logBluetoothError(`Error checking permissions - ${getErrorMessage(error)}`);
    } finally {
      setIsPreparing(false);
    }
  };

  return {
    isPrepared,
    isPreparing,
    prepare,
    connectionErrorDialog,
    checkPermissionsWithHandledDialog,
  };
}
