import type {QAEvent} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';

export const logStep = (event: QAEvent, message: string): void =>
  Logger.log(LogSeverity.INFO, LogTag.DATBASE, event, message);

export const logFailure = (event: QAEvent, message: string): void =>
  Logger.log(LogSeverity.ERROR, LogTag.DATBASE, event, message);
