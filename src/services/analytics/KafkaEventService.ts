import {MS_IN_SEC} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Database} from '@/database/Database';
import type {KafkaEvents, KafkaQueuedEvent} from '@/database/KafkaEvents';
import {settings} from '@/platform/settings';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {flattenObject} from '@/utils/objects';
import {RetryPause} from '@/utils/RetryPause';
import {postJson} from '../postJson';
import {isFinalRefusal} from '../refusals';
import {EventFilter} from './EventFilter';
import {eventSource, type KafkaEventMetadata} from './eventIngestion';

/** ms; less than the time between two uploads, so that a first failure costs only one of them. */
const FIRST_RETRY_PAUSE = 5000;

/** Keeps events in the local database until the ingestion endpoint has taken them. */
export class KafkaEventUploader {
  readonly source = eventSource;
  BATCH_SIZE = 20;
  BATCH_TIME_IN_SECS = 10;
  private readonly isConfigured = settings.KAFKA_EVENTS_API_PUBLIC_ENDPOINT !== '';
  isKafkaEnabled = this.isConfigured;
  KAFKA_EVENTS_PUBLIC_API_KEY: string | undefined;
  interval: ReturnType<typeof setInterval> | undefined;
  sending = false;
  private readonly retryPause = new RetryPause(FIRST_RETRY_PAUSE);

  start(): void {
    void this.fetchFirebaseFields();
    this.initEventSending();
  }

  /** Never rejects: without an answer the service goes on as it is. */
  async fetchFirebaseFields(): Promise<void> {
    try {
      await FirebaseRCService.init();
    } catch {
      return;
    }
    const config = FirebaseRCService.getKafkaConfig();
    this.isKafkaEnabled =
      this.isConfigured &&
      FirebaseRCService.getFeatureFlags().analytics?.is_kafka_analytics_enabled === true;
    this.BATCH_SIZE = config.BATCH_SIZE ?? this.BATCH_SIZE;
    this.BATCH_TIME_IN_SECS = config.BATCH_TIME_IN_SECS ?? this.BATCH_TIME_IN_SECS;
    const keysByEnvironment: Record<string, string | undefined> = {
      development: config.KAFKA_EVENTS_PUBLIC_API_KEY_development ?? '',
      qa: config.KAFKA_EVENTS_PUBLIC_API_KEY_qa ?? '',
      production: config.KAFKA_EVENTS_PUBLIC_API_KEY_production ?? '',
    };
    this.KAFKA_EVENTS_PUBLIC_API_KEY =
      keysByEnvironment[settings.ENV] ?? settings.KAFKA_EVENTS_X_API_KEY;
  }

  /** Never rejects. An event that comes before the database is open is lost. */
  async sendEvent(metadata: KafkaEventMetadata): Promise<void> {
    if (!this.isConfigured) {
      return;
    }
    try {
      const destinations = await EventFilter.getDestinations(metadata);
      if (Database.kafkaEvents) {
        const {source} = this;
        Database.kafkaEvents.saveEvent({source, destinations, metadata, id: metadata.user_id});
        this.initEventSending();
      }
    } catch (error) {
      logFailure(`Failed to queue an event, error message: ${getErrorMessage(error)}`);
    }
  }

  initEventSending(): void {
    if (this.interval === undefined && this.isKafkaEnabled) {
      this.interval = setInterval(() => {
        if (!this.sending && this.retryPause.isOver) {
          void this.flushEvents();
        }
      }, this.BATCH_TIME_IN_SECS * MS_IN_SEC);
    }
  }

  /** The timer runs only while something waits; the next event starts it again. */
  stopEventSending(): void {
    clearInterval(this.interval);
    this.interval = undefined;
  }

  /** Uploads the oldest batch. Never rejects: what was not taken waits for the next time. */
  async flushEvents(): Promise<void> {
    const queue = Database.kafkaEvents;
    if (!queue || !this.isKafkaEnabled) {
      return;
    }
    this.sending = true;
    try {
      const batch = queue.getEvent(this.BATCH_SIZE);
      if (batch.length === 0) {
        this.stopEventSending();
      } else {
        this.retryPause.settle((await this.upload(queue, batch)) ? 'accepted' : 'refused');
      }
    } catch (error) {
      this.retryPause.settle('unanswered');
      logFailure(`Failed to send events, error message: ${getErrorMessage(error)}`);
    } finally {
      this.sending = false;
    }
  }

  /** Gives false when the endpoint has refused the events. */
  private async upload(queue: KafkaEvents, batch: readonly KafkaQueuedEvent[]): Promise<boolean> {
    const events = batch.flatMap(event => this.readEvent(queue, event));
    if (events.length === 0) {
      return true;
    }
    const key = this.KAFKA_EVENTS_PUBLIC_API_KEY;
    const response = await postJson(
      settings.KAFKA_EVENTS_API_PUBLIC_ENDPOINT,
      key === undefined ? {} : {'X-Api-Key': key},
      {events},
    );
    if (response.ok || isFinalRefusal(response.status)) {
      queue.deleteEvent(batch);
    }
    if (response.ok) {
      return true;
    }
    if (response.status === 401) {
      void this.fetchFirebaseFields();
    }
    const status = response.statusText || response.status;
    logFailure(`Failed to send events, response code: ${status}`);
    return false;
  }

  /** A damaged record would keep back everything behind it, so it goes. */
  private readEvent(queue: KafkaEvents, event: KafkaQueuedEvent) {
    try {
      return [toUploadForm(event)];
    } catch (error) {
      queue.deleteEvent([event]);
      logFailure(`Dropped an unreadable event, error message: ${getErrorMessage(error)}`);
      return [];
    }
  }
}

function toUploadForm({_id, destinations, metadata, ...event}: KafkaQueuedEvent) {
  const {segment_properties, ...properties}: KafkaEventMetadata = JSON.parse(metadata);
  return {
    ...event,
    destinations: JSON.parse(destinations),
    metadata: {...flattenObject(segment_properties), ...properties},
  };
}

function logFailure(error: string): void {
  Logger.log(LogSeverity.ERROR, LogTag.ANALYTICS, QAEvents.SEND_TO_KAFKA_FAILURE, {error});
}

export const KafkaEventService = new KafkaEventUploader();
