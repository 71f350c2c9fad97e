import {LogEventProps} from '@/constants/logEventProps';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';

type Severity = 'DEBUG' | 'INFO';

/** A step on the way to a sensor. */
export const logBluetooth = (severity: Severity, event: QAEvent, text?: string): void =>
  Logger.log(LogSeverity[severity], LogTag.BLE, event, text);

export const logBluetoothError = (text: string): void =>
  Logger.log(LogSeverity.ERROR, LogTag.BLE, QAEvents.BLE_ERROR, `${LogEventProps.ERROR}: ${text}`);
