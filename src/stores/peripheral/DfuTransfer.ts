import {BluetoothService} from '@/device/BluetoothService';
import {TAVO_NAMES} from '@/device/gattProfile';
import {type FoundDevice, isInBootloader} from '@/device/SensorScan';
import type {TavoDevice} from '@/device/TavoDevice';
import {firmwareTransfer} from '@/platform/firmwareTransfer';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {SilenceWatch} from '@/utils/SilenceWatch';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';

/** A sensor that waits for firmware. */
export type Bootloader = Pick<FoundDevice, 'id' | 'name'>;

// ms
/** The sensor restarts into its bootloader. */
const BOOTLOADER_START = 2000;
/** An update without progress for so long has failed. */
const SILENCE_LIMIT = 60_000;

/** Returns the sensor as it is found again: in its bootloader it can have another id. */
export async function switchDeviceToDFUMode(sensor: TavoDevice): Promise<FoundDevice[]> {
  await sensor.power.switchToDFUMode();
  await sleep(BOOTLOADER_START);
  return BluetoothService.startScan({isWanted: isInBootloader, isDFUInProgress: true});
}

/** Resolves when the sensor has taken the whole image. */
export const startDFUDataTransfer = (filePath: string, {id, name}: Bootloader): Promise<void> =>
  firmwareTransfer.start({deviceAddress: id, deviceName: name ?? TAVO_NAMES.DFU, filePath});

/** One attempt to bring firmware onto a sensor. */
export class DfuTransfer {
  isRunning = false;
  stopWatching = () => {};

  constructor(
    /** Gets the percentage of the whole image. */
    private readonly onProgress: (percent: number) => void,
    private readonly onSilence: () => void,
  ) {}

  /** Rejects when the sensor has not taken the image. */
  async run(
    reachBootloader: () => Promise<readonly Bootloader[]>,
    filePath: string,
  ): Promise<void> {
    let bootloader: Bootloader | undefined;
    this.isRunning = true;
    try {
      [bootloader] = await reachBootloader();
      if (bootloader && this.isRunning) {
        await startDFUDataTransfer(filePath, bootloader);
      }
    } catch (error) {
      if (bootloader) {
        // While it is connected, it doesn't advertise, and the next attempt would not find it.
        await BluetoothService.disconnect([bootloader.id]);
      }
      throw new Error(`Err in starting DFU ${getErrorMessage(error)}`);
    } finally {
      this.isRunning = false;
    }
    if (!bootloader) {
      throw new Error('Err in switching device to DFU mode');
    }
  }

  /** Lasts longer than the transfer: after one that has failed, the sensor must be found again in time. */
  watch(): void {
    const silence = new SilenceWatch(SILENCE_LIMIT, this.onSilence);
    const stopProgress = firmwareTransfer.watchProgress(({percent, currentPart, partsTotal}) => {
      silence.noteSign();
      this.onProgress(Math.round((100 * (currentPart - 1) + percent) / partsTotal));
    });
    silence.start();
    this.stopWatching = () => {
      stopProgress();
      silence.stop();
    };
  }

  stop(): void {
    this.stopWatching();
    if (this.isRunning) {
      this.isRunning = false;
      // Else the phone's client would take no other one.
      unawaited('Stopping the transfer', firmwareTransfer.stop());
    }
  }
}
