import {ConnectionRequirementErrorType} from '@/device/bluetoothErrors';
import {checkBluetoothAllowed, hasAndroidBluetoothPermissions} from '@/device/permissions';
import {permissions} from '@/platform/permissions';
import type {Permission, PermissionResult} from '@/platform/permissions/types';
import {phone} from '@/platform/phone';

type Refusal = Extract<PermissionResult, 'denied' | 'blocked'>;

const isRefusal = (result: PermissionResult): result is Refusal =>
  result === 'denied' || result === 'blocked';

const getBluetoothPermissions = (): readonly Permission[] => {
  if (phone.os === 'ios') {
    return ['bluetooth'];
  }
  return hasAndroidBluetoothPermissions() ? ['bluetoothScan', 'bluetoothConnect'] : [];
};

/** What the search for a sensor is not allowed to use. Asks the phone, and never the user. */
export async function findRefusedPermission(): Promise<
  {requirement: ConnectionRequirementErrorType; result: Refusal} | undefined
> {
  const location = phone.os === 'android' ? await permissions.check('fineLocation') : 'granted';
  if (isRefusal(location)) {
    return {requirement: ConnectionRequirementErrorType.LOCATION, result: location};
  }
  const results = Object.values(await checkBluetoothAllowed(getBluetoothPermissions()));
  const refusals = results.filter(isRefusal);
  const result = refusals.includes('blocked') ? 'blocked' : refusals[0];
  return result && {requirement: ConnectionRequirementErrorType.BLUETOOTH, result};
}
