import {reaction} from 'mobx';
import {phone} from '@/platform/phone';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {EventFilter} from './EventFilter';
import {eventType} from './eventIngestion';
import {KafkaEventService} from './KafkaEventService';
import {SegmentAnalyticsProvider} from './SegmentAnalyticsProvider';
import type {AnalyticsProperties, AnalyticsProvider} from './types';

/** The user id of events before sign-in. */
const NOBODY = 'anonymous';

const isSwitchedOn = (): boolean =>
  FirebaseRCService.getFeatureFlags().analytics?.is_kafka_analytics_enabled === true;

/** Hands every event, with what is known about the person and the phone, to the ingestion queue. */
export class KafkaProvider implements AnalyticsProvider {
  identifier = NOBODY;
  isKafkaEnabled = true;

  private stopFollowing = () => {};

  start(): void {
    this.stopFollowing = combineEnds(
      session.onEnd(() => this.forgetUser()),
      reaction(isSwitchedOn, () => this.setup()),
    );
    void EventFilter.fetchFields();
    KafkaEventService.start();
  }

  stop(): void {
    this.stopFollowing();
    KafkaEventService.stopEventSending();
  }

  async setup(): Promise<void> {
    this.isKafkaEnabled = isSwitchedOn();
  }

  forgetUser(): void {
    this.identifier = NOBODY;
  }

  getProviderName(): string {
    return 'kafka';
  }

  registerUser(identifier: string | null | undefined, eid: string | null | undefined): void {
    if (this.isKafkaEnabled && identifier) {
      this.identifier = identifier;
    }
    this.logEvent(eventType.identify, {id: identifier, eid});
  }

  logEvent(
    name: string,
    properties: AnalyticsProperties,
    userProperties?: AnalyticsProperties,
  ): void {
    if (!this.isKafkaEnabled) {
      return;
    }
    void KafkaEventService.sendEvent({
      event_type: name,
      event_properties: properties,
      user_id: this.identifier,
      // A copy: the facade's record may change before the event is stored.
      ...(userProperties && {user_properties: {...userProperties}}),
      segment_properties: {
        ...SegmentAnalyticsProvider.getDeviceProperties(),
        platform: phone.os === 'ios' ? 'iOS' : 'Android',
        country: this.getCountryFromDeviceProperties(),
      },
    });
  }

  /** "MX" for a phone set to "es-MX". */
  getCountryFromDeviceProperties(): string {
    const locale = SegmentAnalyticsProvider.getDeviceProperties()?.locale;
    return (typeof locale === 'string' && locale.split('-')[1]) || 'Unknown';
  }
}

export const KafkaAnalyticsProvider = new KafkaProvider();
