import {remoteConfig} from '@/platform/remoteConfig';
import {tryParseJSON} from '@/utils/masking';
import {getValue} from './getValue';
import {
  type ContactSupportDetails,
  type FeatureFlags,
  JSON_DEFAULTS,
  type KafkaConfig,
  type ManageSubscriptionConfig,
  REMOTE_CONFIG_DEFAULTS,
  SCALAR_DEFAULTS,
} from './remoteConfigDefaults';

type JsonKey = keyof typeof JSON_DEFAULTS;
type ScalarKey = keyof typeof SCALAR_DEFAULTS;

/** A setting and where it comes from: "default" is the app's own value. */
export interface RemoteConfigValue<Value = unknown> {
  value: Value;
  source: string;
}

const DEFAULT_TYPES = new Map<string, string>(
  Object.entries(SCALAR_DEFAULTS).map(([key, value]) => [key, typeof value]),
);

/** Settings that change without a new version of the app. Each has a local default. */
export class RemoteConfigService {
  readonly defaultConfig: Readonly<Record<string, RemoteConfigValue>> = Object.fromEntries(
    Object.entries(REMOTE_CONFIG_DEFAULTS).map(([key, value]) => [key, {value, source: 'default'}]),
  );
  /** What was fetched. */
  _config: Record<string, RemoteConfigValue> = {};

  private fetching: Promise<void> | undefined;

  /**
   * Fetches. Whatever comes of it, the values then in force are there when it settles. The many who
   * ask at the start of the app share one fetch and its outcome.
   */
  init(): Promise<void> {
    this.fetching ??= this.fetch().finally(() => {
      this.fetching = undefined;
    });
    return this.fetching;
  }

  getFeature<Key extends JsonKey>(key: Key): RemoteConfigValue<(typeof JSON_DEFAULTS)[Key]>;
  /** Whoever runs the service can send a value of another type than the default's. */
  getFeature(key: ScalarKey): RemoteConfigValue<boolean | number | string>;
  getFeature(key: JsonKey | ScalarKey): RemoteConfigValue {
    const fetched = this._config[key];
    return fetched
      ? {value: fetched.value, source: 'remote'}
      : {value: REMOTE_CONFIG_DEFAULTS[key], source: 'default'};
  }

  /** Fetched flags replace the defaults as a whole, so any of them can be missing. */
  getFeatureFlags(): Partial<FeatureFlags> {
    return this.getFeature('features').value;
  }

  getManageSubscription(employerId: string): ManageSubscriptionConfig | undefined {
    return this.getFeatureFlags().manage_subscription?.[employerId];
  }

  getKafkaConfig(): Partial<KafkaConfig> {
    return this.getFeature('kafkaConfig').value;
  }

  getContactDetails(language: 'en' | 'es'): ContactSupportDetails | undefined {
    return this.getFeature('support_contact').value[language];
  }

  getIsStandSitFeatureActive(): boolean | undefined {
    const text = String(this.getFeature('is_stand_sit_feature_active').value).trim().toLowerCase();
    return text === 'true' ? true : text === 'false' ? false : undefined;
  }

  getAllFeatures(): Readonly<Record<string, RemoteConfigValue>> {
    return Object.keys(this._config).length > 0 ? this._config : this.defaultConfig;
  }

  private async fetch(): Promise<void> {
    try {
      await remoteConfig.fetchAndActivate();
      await remoteConfig.fetch({seconds: 3600});
    } finally {
      this.copyActiveValues();
    }
  }

  private copyActiveValues(): void {
    const config: Record<string, RemoteConfigValue> = {};
    for (const [key, {text, source}] of Object.entries(remoteConfig.getAll())) {
      const value =
        key in JSON_DEFAULTS ? parseRecord(text) : getValue(text, DEFAULT_TYPES.get(key));
      if (value === undefined) {
        console.warn(`Remote configuration: "${key}" is no valid JSON, the default stays in force`);
      } else {
        config[key] = {value, source};
      }
    }
    this._config = config;
  }
}

/** The JSON object or list that the text holds, if it holds one. */
const parseRecord = (text: string): object | undefined => {
  const value = tryParseJSON(text);
  return typeof value === 'object' && value !== null ? value : undefined;
};

export const FirebaseRCService = new RemoteConfigService();
