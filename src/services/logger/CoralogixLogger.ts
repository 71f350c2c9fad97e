import {APP_NAME} from '@/constants/appConstants';
import type {QAEvent} from '@/constants/logEvents';
import type {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {appState} from '@/platform/appState';
import {settings} from '@/platform/settings';
import {RetryPause} from '@/utils/RetryPause';
import {postJson} from '../postJson';
import {isFinalRefusal} from '../refusals';
import type {LogAdditionalInfo, LogMessage, LogProvider} from './types';

const BATCH_SIZE = 15;
/** ms */
const SEND_INTERVAL = 300_000;
/** No request holds more, however much waits: records, and characters of their messages. */
const MAX_REQUEST_SIZE = 100;
const MAX_REQUEST_LENGTH = 50_000;
/** Characters. A longer message is cut: it would take the place of everything that waits. */
const MAX_MESSAGE_LENGTH = 10_000;
/** A phone that never reaches the service keeps its newest records and lets the oldest go. */
const MAX_PENDING = 1000;
/** The same for long records: characters of all their messages together. */
const MAX_PENDING_LENGTH = 300_000;
/** ms */
const FIRST_RETRY_PAUSE = 60_000;

interface PendingLog {
  timestamp: number;
  severity: LogSeverity;
  text: {eventMsg?: string; additionalInfo: LogAdditionalInfo};
  methodName: QAEvent | undefined;
  threadId: string;
  category: LogTag;
}

/**
 * Ships the log to the log service: a request per 15 records, or one every 5 minutes. In the background only the
 * timer sends: a worn sensor brings 15 records in half a minute, and each request wakes the phone's radio.
 */
export class CoralogixLogger implements LogProvider {
  pendingLogs: PendingLog[] = [];
  sending = false;
  private timer: ReturnType<typeof setInterval> | undefined;
  private readonly retryPause = new RetryPause(FIRST_RETRY_PAUSE);

  async log(message: LogMessage): Promise<void> {
    if (!settings.CORALOGIX_URL) {
      return;
    }
    const {severity, eventMsg, additionalInfo, event, logSessionId, tag} = message;
    this.pendingLogs.push({
      timestamp: Date.now(),
      severity,
      text: {eventMsg: eventMsg?.slice(0, MAX_MESSAGE_LENGTH), additionalInfo},
      methodName: event,
      threadId: logSessionId,
      category: tag,
    });
    this.dropOldest();
    if (this.pendingLogs.length >= BATCH_SIZE && appState.current !== 'background') {
      this.startSending();
    }
  }

  start(): void {
    if (settings.CORALOGIX_URL) {
      this.initLogSending();
    }
  }

  initLogSending(): void {
    this.timer ??= setInterval(() => {
      if (this.pendingLogs.length > 0) {
        this.startSending();
      }
    }, SEND_INTERVAL);
  }

  /** Sends everything that waits now, until the service refuses a request. */
  async flushLogs(): Promise<void> {
    let waiting = [...this.pendingLogs];
    this.sending = true;
    let isAccepted = true;
    try {
      while (isAccepted && waiting.length > 0) {
        const batch = takeBatch(waiting);
        waiting = waiting.slice(batch.length);
        isAccepted = await this.send(batch);
      }
      this.retryPause.settle(isAccepted ? 'accepted' : 'refused');
    } catch (error) {
      this.retryPause.settle('unanswered');
      console.error('Error sending logs to Coralogix', error);
      throw error;
    } finally {
      this.sending = false;
    }
  }

  clearSentLogs(entries: PendingLog[]): void {
    const sent = new Set(entries);
    this.pendingLogs = this.pendingLogs.filter(entry => !sent.has(entry));
  }

  shutDown(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private async send(batch: PendingLog[]): Promise<boolean> {
    const {ok, status} = await postJson(
      settings.CORALOGIX_URL,
      {Authorization: `Bearer ${settings.CORALOGIX_TOKEN}`},
      batch.map(toLogEntry),
    );
    // What is refused for good must not hold up the records behind it.
    if (ok || isFinalRefusal(status)) {
      this.clearSentLogs(batch);
    }
    return ok;
  }

  private dropOldest(): void {
    let length = 0;
    const tooOld = this.pendingLogs.findLastIndex(({text}, index) => {
      length += text.eventMsg?.length ?? 0;
      return length > MAX_PENDING_LENGTH || this.pendingLogs.length - index > MAX_PENDING;
    });
    this.pendingLogs.splice(0, tooOld + 1);
  }

  private startSending(): void {
    if (!this.sending && this.retryPause.isOver) {
      // The failure is already on the console, and the records wait for the next attempt.
      this.flushLogs().catch(() => {});
    }
  }
}

/** The oldest records, as many as one request may hold. */
function takeBatch(waiting: readonly PendingLog[]): PendingLog[] {
  let length = 0;
  const end = waiting.findIndex(({text}, index) => {
    length += text.eventMsg?.length ?? 0;
    return index === MAX_REQUEST_SIZE || length > MAX_REQUEST_LENGTH;
  });
  return waiting.slice(0, end === -1 ? undefined : end);
}

const SUBSYSTEM_BY_ENVIRONMENT: Partial<Record<string, string>> = {development: 'dev', qa: 'qa'};

const toLogEntry = ({text, methodName, threadId, category, ...entry}: PendingLog) => ({
  applicationName: APP_NAME,
  subsystemName: SUBSYSTEM_BY_ENVIRONMENT[settings.ENV] ?? 'pro',
  ...entry,
  // Written only now, so that it also names a user who has signed in since.
  text: JSON.stringify(text),
  methodName: methodName || undefined,
  threadId: threadId || undefined,
  category: category || undefined,
});
