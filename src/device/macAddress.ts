import {decodeUintByteArray, toHex} from '@/utils/base64';
import {BluetoothError, BluetoothErrorType} from './bluetoothErrors';

/** The sensor's maker in the advertising data. The address follows, its last byte first. */
const MAKER = [0x35, 0x07] as const;
const ADDRESS_LENGTH = 6;

/** For example "66:55:44:33:22:11". Fails when the data (base64) holds no address. */
export function extractMacAddressFromManufacturerData(manufacturerData: string | null): string {
  const bytes = decodeUintByteArray(manufacturerData ?? '');
  const start = bytes.findIndex(
    (byte, index) => byte === MAKER[0] && bytes[index + 1] === MAKER[1],
  );
  const address = bytes.slice(start + MAKER.length);
  if (start < 0 || address.length !== ADDRESS_LENGTH) {
    throw new BluetoothError(
      BluetoothErrorType.InvalidManufacturerData,
      `invalid manufacturer data ${manufacturerData}`,
    );
  }
  return toHex(address.reverse(), ':').toUpperCase();
}
