import {LogEventProps} from '@/constants/logEventProps';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';

/** A step of a sensor's update. */
export const logUpdate = (event: QAEvent, text: string): void =>
  Logger.log(LogSeverity.DEBUG, LogTag.DFU, event, text);

export const logUpdateError = (text: string): void =>
  Logger.log(LogSeverity.ERROR, LogTag.DFU, QAEvents.DFU_FAILED, `${LogEventProps.ERROR}: ${text}`);
