import {AnalyticAttributes} from '@/constants/analyticProperties';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {decodeString} from '@/utils/base64';
import {makeReactive} from '@/utils/makeReactive';
import {FW_VERSION_SUBSTRING_START_INDEX} from './firmwareVersion';
import {GET_FIRMWARE_COMMAND, GET_HARDWARE_COMMAND, GET_SERIAL_NUMBER} from './gattProfile';
import type {CharacteristicValue, TavoDeviceCommunication} from './TavoDeviceCommunication';

const SERIAL_NUMBER_LENGTH = 13;
const UNREADABLE = '\uFFFD';

/** Which sensor it is. Each text is unknown until the sensor has told it. */
export class TavoDeviceInfo {
  readonly id: string;
  readonly name: string;
  /** Firmware: the letter of its image, a blank and the version. */
  fw: string | undefined = undefined;
  /** Hardware version. */
  hw: string | undefined = undefined;
  /** Serial number, "none" when it can't be read as text. */
  sn: string | undefined = undefined;

  constructor(private readonly communication: TavoDeviceCommunication) {
    this.id = communication.id;
    this.name = communication.name;
    makeReactive(this, {untracked: store => [store.communication]});
  }

  async readInfo(): Promise<void> {
    await this.readFirmwareVersion();
    await this.readHardwareVersion();
    await this.readSerialNumber();
    Logger.setTavoDeviceInfo(this);
  }

  readFirmwareVersion(): Promise<void> {
    return this.communication.readCharacteristic(GET_FIRMWARE_COMMAND, this.onFwVersionChanged);
  }

  readHardwareVersion(): Promise<void> {
    return this.communication.readCharacteristic(GET_HARDWARE_COMMAND, this.onHwVersionChanged);
  }

  readSerialNumber(): Promise<void> {
    return this.communication.readCharacteristic(GET_SERIAL_NUMBER, this.onSerialNumberChanged);
  }

  onFwVersionChanged(_error: unknown, characteristic: CharacteristicValue | null): void {
    const text = decodeString(characteristic?.value ?? '');
    // A text without a version tells nothing, and must not start an update.
    if (text.length > FW_VERSION_SUBSTRING_START_INDEX) {
      this.fw = text;
      void Analytics.setAttribute(AnalyticAttributes.firmwareVersion, text);
    }
  }

  onHwVersionChanged(_error: unknown, characteristic: CharacteristicValue | null): void {
    if (characteristic) {
      this.hw = decodeString(characteristic.value);
      void Analytics.setAttribute(AnalyticAttributes.hardwareVersion, this.hw);
    }
  }

  onSerialNumberChanged(_error: unknown, characteristic: CharacteristicValue | null): void {
    if (characteristic) {
      const text = decodeString(characteristic.value).slice(0, SERIAL_NUMBER_LENGTH);
      this.sn = text.includes(UNREADABLE) ? 'none' : text;
      void Analytics.setAttribute(AnalyticAttributes.serialNumber, this.sn);
    }
  }
}
