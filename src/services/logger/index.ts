export {LogEventProps} from '@/constants/logEventProps';
export {QAEvents} from '@/constants/logEvents';
export {DebugEvents, LogSeverity, LogTag} from '@/constants/logVocabulary';
export {Logger} from './Logger';
