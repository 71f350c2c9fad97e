import {makeObservable, observableRef, runInAction} from 'mobx';
import {remoteConfig} from '@/platform/remoteConfig';
import {withTimeout} from '@/utils/withTimeout';
import {getValue} from './getValue';
import {
  type ContactSupportDetails,
  type FeatureFlags,
  type JsonSettings,
  type KafkaConfig,
  type ManageSubscriptionConfig,
  REMOTE_CONFIG_DEFAULTS,
  SCALAR_DEFAULTS,
} from './remoteConfigDefaults';
import {isRecordKey, parseRecord} from './remoteRecords';

type JsonKey = keyof JsonSettings;
type ScalarKey = keyof typeof SCALAR_DEFAULTS;

/** A setting and where it comes from: "default" is the app's own value. */
export interface RemoteConfigValue<Value = unknown> {
  value: Value;
  source: string;
}

const DEFAULT_TYPES = new Map<string, string>(
  Object.entries(SCALAR_DEFAULTS).map(([key, value]) => [key, typeof value]),
);

/** Seconds. The service is not asked again for values that are younger. */
const VALUES_LIFE = 3600;

/** ms */
const MAX_WAIT = 5000;

/** Settings that change without a new version of the app. Each has a local default. */
export class FirebaseRemoteConfig {
  readonly defaultConfig: Readonly<Record<string, RemoteConfigValue>> = Object.fromEntries(
    Object.entries(REMOTE_CONFIG_DEFAULTS).map(([key, value]) => [key, {value, source: 'default'}]),
  );
  /** The fetched values in force. Observable. */
  _config: Record<string, RemoteConfigValue> = {};

  private copiedText = '{}';
  private request: {end: Promise<void>; firstSeconds: Promise<void>; isOver: boolean} | undefined;

  constructor() {
    makeObservable(this, {_config: observableRef});
  }

  /**
   * Fetches, and rejects when that fails. Whatever comes of it, the values then in force are there
   * when it settles. Calls during a fetch share it and its outcome.
   */
  init(): Promise<void> {
    if (!this.request || this.request.isOver) {
      this.request = this.startRequest();
    }
    return this.request.end;
  }

  /**
   * Waits for the fetch of this run, for its first 5 s only. When it rejects, the stored or default
   * values are in force, and the fetched ones follow when they come.
   */
  waitForValues(): Promise<void> {
    this.request ??= this.startRequest();
    return this.request.firstSeconds;
  }

  getFeature<Key extends JsonKey>(key: Key): RemoteConfigValue<JsonSettings[Key]>;
  /** A fetched value can have another type than the default. */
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

  // Public; the app itself doesn't use it.
  getAllFeatures(): Readonly<Record<string, RemoteConfigValue>> {
    return Object.keys(this._config).length > 0 ? this._config : this.defaultConfig;
  }

  private startRequest() {
    const end = this.fetch();
    const firstSeconds = withTimeout(end, MAX_WAIT, 'Remote configuration');
    firstSeconds.catch(() => {
      // Callers that don't wait must not cause an unhandled rejection.
    });
    const request = {end, firstSeconds, isOver: false};
    end.then(
      () => {
        request.isOver = true;
        // The values may have come after the first seconds.
        request.firstSeconds = end;
      },
      () => {
        // The next caller tries again.
        this.request = undefined;
      },
    );
    return request;
  }

  private async fetch(): Promise<void> {
    try {
      await remoteConfig.activate();
      this.copyActiveValues();
      await remoteConfig.fetch({seconds: VALUES_LIFE});
      await remoteConfig.activate();
    } finally {
      this.copyActiveValues();
    }
  }

  private copyActiveValues(): void {
    const values = remoteConfig.getAll();
    const text = JSON.stringify(values);
    if (text === this.copiedText) {
      return;
    }
    this.copiedText = text;
    const config: Record<string, RemoteConfigValue> = {};
    for (const [key, {text, source}] of Object.entries(values)) {
      const value = isRecordKey(key)
        ? parseRecord(key, text)
        : getValue(text, DEFAULT_TYPES.get(key));
      if (value === undefined) {
        console.warn(`Remote configuration: "${key}" is damaged, the default stays in force`);
      } else {
        config[key] = {value, source};
      }
    }
    runInAction(() => {
      this._config = config;
    });
  }
}

export const FirebaseRCService = new FirebaseRemoteConfig();
