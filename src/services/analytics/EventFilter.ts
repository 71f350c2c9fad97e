import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import type {
  DestinationFilter,
  DestinationRule,
} from '@/services/remoteConfig/remoteConfigDefaults';
import type {KafkaEventMetadata} from './eventIngestion';

/** Decides from remote rules which destinations, called satellites, an event is meant for. */
export class DestinationEventFilter {
  destinations: Readonly<Record<string, DestinationFilter>> = {};
  satellites: readonly string[] = [];
  firebaseInitDone = false;
  private reading: Promise<void> | undefined;

  /** Never rejects: without an answer the rules last fetched hold, else the defaults. */
  fetchFields(): Promise<void> {
    this.reading ??= this.readRemoteRules().finally(() => {
      this.reading = undefined;
    });
    return this.reading;
  }

  async getDestinations(metadata: KafkaEventMetadata): Promise<string[]> {
    if (!this.firebaseInitDone) {
      await this.fetchFields();
    }
    return this.satellites.filter(satellite => this.applyDestinations(metadata, satellite));
  }

  applyDestinations(metadata: KafkaEventMetadata, satellite: string): boolean {
    const {whitelist = [], blacklist = []} = this.destinations[satellite] ?? {};
    const matches = ({field, type, value}: DestinationRule) =>
      this.validateValue(type, value, findValue(metadata, field));
    if (whitelist.length > 0 && !whitelist.some(matches)) {
      return false;
    }
    return !blacklist.some(({conditionType, configuration}) =>
      conditionType === 'all' ? configuration.every(matches) : configuration.some(matches),
    );
  }

  validateValue(type: string, expected: unknown, actual: unknown): boolean {
    if (type === 'exact') {
      return actual === expected;
    }
    if (type !== 'contains') {
      return false;
    }
    return Array.isArray(actual)
      ? actual.includes(expected)
      : typeof actual === 'string' && actual.includes(String(expected));
  }

  private async readRemoteRules(): Promise<void> {
    try {
      await FirebaseRCService.waitForValues();
      this.firebaseInitDone = true;
    } catch {
      // The next event tries again.
    }
    const {destinations_data, satellite_list} = FirebaseRCService.getKafkaConfig();
    this.destinations = destinations_data ?? {};
    this.satellites = satellite_list ?? [];
  }
}

/** Follows a path such as "event_properties.items.0". */
const findValue = (source: object, path: string): unknown =>
  path.split('.').reduce<unknown>((value, key) => {
    const isFound = typeof value === 'object' && value !== null && Object.hasOwn(value, key);
    return isFound ? Reflect.get(value, key) : undefined;
  }, source);

export const EventFilter = new DestinationEventFilter();
