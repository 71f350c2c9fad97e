import {type NativeModule, requireNativeModule} from 'expo';
import type {FirmwareTransfer, TransferProgress} from './types';

declare class FirmwareTransferModule extends NativeModule<{
  progress: (progress: TransferProgress) => void;
}> {
  start(deviceAddress: string, deviceName: string, filePath: string): Promise<void>;
  stop(): Promise<void>;
}

/** Stands in modules/firmware-transfer. */
const client = requireNativeModule<FirmwareTransferModule>('FirmwareTransfer');

export const firmwareTransfer: FirmwareTransfer = {
  start: ({deviceAddress, deviceName, filePath}) =>
    client.start(deviceAddress, deviceName, filePath),
  stop: () => client.stop(),
  watchProgress: listener => {
    const subscription = client.addListener('progress', listener);
    return () => subscription.remove();
  },
};
