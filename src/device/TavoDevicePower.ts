import {compareStructural} from 'mobx';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {decodeByteArray, decodeUintByteArray} from '@/utils/base64';
import {makeReactive} from '@/utils/makeReactive';
import {
  DFU_MODE_COMMAND,
  ERRORS_COMMAND,
  GET_POWER_FIRST_COMMAND,
  GET_POWER_SECOND_COMMAND,
} from './gattProfile';
import {
  byteArrayToErrorData,
  type DeviceErrorData,
  translateBatteryLevelToPercent,
} from './powerCodecs';
import {ChargingState, PowerFirstStateData, PowerSecondStateData} from './sensorCodes';
import type {CharacteristicValue, TavoDeviceCommunication} from './TavoDeviceCommunication';
import {PowerErrorType, TavoDeviceError} from './TavoDeviceError';

/** The sensor's battery and health. */
export class TavoDevicePower {
  /** Percent; unknown until the sensor has told it, and when it can't tell. */
  batteryLevel: number | undefined = undefined;
  chargingState: ChargingState | undefined = undefined;
  deviceState: DeviceErrorData | undefined = undefined;

  constructor(private readonly communication: TavoDeviceCommunication) {
    makeReactive(this, {
      untracked: store => [store.communication],
      byReference: store => [store.deviceState],
    });
  }

  get isCharging(): boolean {
    return this.chargingState !== undefined && this.chargingState !== ChargingState.disconnected;
  }

  async init(): Promise<void> {
    await this.communication.readAndMonitorCharacteristic(
      GET_POWER_FIRST_COMMAND,
      this.onBatteryChange,
    );
    await this.communication.readAndMonitorCharacteristic(
      GET_POWER_SECOND_COMMAND,
      this.onChargingChange,
    );
  }

  checkDeviceErrorState(): Promise<void> {
    return this.communication.readAndMonitorCharacteristic(ERRORS_COMMAND, this.onErrorReport);
  }

  /** The sensor restarts in its bootloader, and the connection ends. */
  async switchToDFUMode(): Promise<void> {
    try {
      await this.communication.writeCharacteristic(DFU_MODE_COMMAND);
    } catch (error) {
      throw new TavoDeviceError(PowerErrorType.SwitchToDfuModeFailed, error);
    }
  }

  private onBatteryChange(_error: unknown, characteristic: CharacteristicValue | null): void {
    const code =
      characteristic && decodeByteArray(characteristic.value)[PowerFirstStateData.BATTERY_LEVEL];
    this.batteryLevel = translateBatteryLevelToPercent(code ?? 0);
  }

  private onChargingChange(_error: unknown, characteristic: CharacteristicValue | null): void {
    if (characteristic) {
      this.chargingState = decodeByteArray(characteristic.value)[
        PowerSecondStateData.CHARGING_STATE
      ];
    }
  }

  private onErrorReport(_error: unknown, characteristic: CharacteristicValue | null): void {
    if (!characteristic) {
      this.deviceState = undefined;
      return;
    }
    const deviceState = byteArrayToErrorData(decodeUintByteArray(characteristic.value));
    if (compareStructural(deviceState, this.deviceState)) {
      return;
    }
    this.deviceState = deviceState;
    const {errorCode, resetReason} = deviceState;
    const report = {
      ...deviceState,
      errorCode: errorCode.length > 0 ? errorCode : 'null',
      resetReason: resetReason.length > 0 ? resetReason : 'null',
    };
    Logger.log(LogSeverity.INFO, LogTag.DEVICE, QAEvents.DEVICE_ERROR_STATE_UPDATED, report);
    void Analytics.sendEvent(AnalyticEvents.device_error_state_updated, report);
  }
}
