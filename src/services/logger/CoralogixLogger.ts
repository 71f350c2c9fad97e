import {APP_NAME} from '@/constants/appConstants';
import type {QAEvent} from '@/constants/logEvents';
import type {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {settings} from '@/platform/settings';
import {postJson} from '../postJson';
import type {LogAdditionalInfo, LogMessage, LogProvider} from './types';

const BATCH_SIZE = 15;
/** ms */
const SEND_INTERVAL = 300_000;
/** A phone that never reaches the service keeps its newest records and lets the oldest go. */
const MAX_PENDING = 1000;
/** The same for long records: characters of all their messages together. */
const MAX_PENDING_LENGTH = 300_000;
/** ms. The first wait after a failure; each further failure doubles it. */
const FIRST_RETRY_DELAY = 60_000;
const MAX_RETRY_DELAY = 3_600_000;

interface PendingLog {
  timestamp: number;
  severity: LogSeverity;
  text: {eventMsg?: string; additionalInfo: LogAdditionalInfo};
  methodName: QAEvent | undefined;
  threadId: string;
  category: LogTag;
}

/** Ships the log to the log service: a request per 15 records, or one every 5 minutes. */
export class CoralogixLogger implements LogProvider {
  pendingLogs: PendingLog[] = [];
  sending = false;
  private timer: ReturnType<typeof setInterval> | undefined;
  private retryDelay = 0;
  /** On the clock of `performance.now`, which nobody can set back. */
  private nextAttemptAt = 0;

  async log(message: LogMessage): Promise<void> {
    if (!settings.CORALOGIX_URL) {
      return;
    }
    const {severity, eventMsg, additionalInfo, event, logSessionId, tag} = message;
    if (eventMsg && eventMsg.length > MAX_PENDING_LENGTH) {
      // It would take the place of everything that waits.
      return;
    }
    this.pendingLogs.push({
      timestamp: Date.now(),
      severity,
      text: {eventMsg, additionalInfo},
      methodName: event,
      threadId: logSessionId,
      category: tag,
    });
    this.dropOldest();
    if (this.pendingLogs.length >= BATCH_SIZE) {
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

  /** Sends everything that waits in one request. What the service did not accept stays. */
  async flushLogs(): Promise<void> {
    const batch = [...this.pendingLogs];
    this.sending = true;
    let isAccepted = false;
    try {
      const response = await postJson(
        settings.CORALOGIX_URL,
        {Authorization: `Bearer ${settings.CORALOGIX_TOKEN}`},
        batch.map(toLogEntry),
      );
      isAccepted = response.ok;
      if (isAccepted) {
        this.clearSentLogs(batch);
      }
    } catch (error) {
      console.error('Error sending logs to Coralogix', error);
      throw error;
    } finally {
      this.sending = false;
      this.setNextAttempt(isAccepted);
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

  /** Each attempt sends everything that waits, so they become rare while the service is down. */
  private setNextAttempt(isAccepted: boolean): void {
    this.retryDelay = isAccepted
      ? 0
      : Math.min(this.retryDelay * 2 || FIRST_RETRY_DELAY, MAX_RETRY_DELAY);
    this.nextAttemptAt = performance.now() + this.retryDelay;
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
    if (!this.sending && performance.now() >= this.nextAttemptAt) {
      // The failure is already on the console, and the records wait for the next attempt.
      this.flushLogs().catch(() => {});
    }
  }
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
