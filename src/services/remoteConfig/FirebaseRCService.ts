import {remoteConfig} from '@/platform/remoteConfig';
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
  /** What was fetched; settings of the JSON kind as their texts. */
  _config: Record<string, RemoteConfigValue> = {};

  /** Fetches. Whatever comes of it, the values then in force are there when it settles. */
  async init(): Promise<void> {
    try {
      await remoteConfig.fetchAndActivate();
      await remoteConfig.fetch({seconds: 3600});
    } finally {
      this.copyActiveValues();
    }
  }

  getFeature<Key extends JsonKey>(key: Key): RemoteConfigValue<(typeof JSON_DEFAULTS)[Key]>;
  /** Whoever runs the service can send a value of another type than the default's. */
  getFeature(key: ScalarKey): RemoteConfigValue<boolean | number | string>;
  getFeature(key: JsonKey | ScalarKey): RemoteConfigValue {
    const fetched = this._config[key];
    if (!fetched) {
      return {value: REMOTE_CONFIG_DEFAULTS[key], source: 'default'};
    }
    const value = key in JSON_DEFAULTS ? JSON.parse(String(fetched.value)) : fetched.value;
    return {value, source: 'remote'};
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

  private copyActiveValues(): void {
    const config: Record<string, RemoteConfigValue> = {};
    for (const [key, {text, source}] of Object.entries(remoteConfig.getAll())) {
      if (!(key in JSON_DEFAULTS)) {
        config[key] = {value: getValue(text, DEFAULT_TYPES.get(key)), source};
      } else if (isJsonRecord(text)) {
        config[key] = {value: text, source};
      } else {
        console.warn(`Remote configuration: "${key}" is no valid JSON, the default stays in force`);
      }
    }
    this._config = config;
  }
}

/** Whether the text is a JSON object or list. */
const isJsonRecord = (text: string): boolean => {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null;
  } catch {
    return false;
  }
};

export const FirebaseRCService = new RemoteConfigService();
