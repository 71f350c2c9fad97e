import {AnalyticProperties} from '@/constants/analyticProperties';
import {IS_ORVELLO} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {ANALYTICS_USER_PROPERTIES} from '@/constants/storageKeys';
import {FeatureType, type TestUserIndicator} from '@/constants/userConstants';
import {settings} from '@/platform/settings';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {transformAnalyticsPayload} from '@/utils/analyticsText';
import {isPlainObject} from '@/utils/objects';
import {
  BrazeAnalyticsProvider,
  KafkaAnalyticsProvider,
  SegmentAnalyticsProvider,
} from './analyticsProviders';
import type {SentIntervalsCallback} from './CustomSegmentDestination';
import {getPrefix} from './programPrefix';
import type {AnalyticsProperties, AnalyticsProvider} from './types';

/** `subscription` of events before sign-in. */
const FIRST_SUBSCRIPTION = IS_ORVELLO ? FeatureType.POS : undefined;

type ProviderCall = (provider: AnalyticsProvider) => void | Promise<void>;

/**
 * The app's one way to report what users do. Names each event for the user's program, adds what
 * every event carries and hands it to all providers. Callers may ignore every promise it returns.
 */
export class AnalyticsFacade {
  /** What is known about the user. Outlives the app's run and goes along with every event. */
  userProperties: AnalyticsProperties = {};
  prefix = '';
  subscription: FeatureType | undefined = FIRST_SUBSCRIPTION;
  language = 'en';
  currentActiveScreen: string | undefined;
  private restored: Promise<void> = Promise.resolve();
  private setup: Promise<void> | undefined;
  private stopFollowingSession = () => {};

  constructor(readonly providers: readonly AnalyticsProvider[]) {}

  start(): void {
    this.restored = this.getUserProperty();
    this.stopFollowingSession = session.onEnd(() => this.forgetUser());
    for (const provider of this.providers) {
      provider.start?.();
    }
  }

  stop(): void {
    this.stopFollowingSession();
    for (const provider of this.providers) {
      provider.stop?.();
    }
  }

  /** Keeps back whatever is reported in this session until the providers are ready for it. */
  waitForSetup(setup: Promise<void>): void {
    this.setup = setup;
    void setup.finally(() => {
      if (this.setup === setup) {
        this.setup = undefined;
      }
    });
  }

  sendEvent(name: string, properties: AnalyticsProperties = {}): Promise<void> {
    transformAnalyticsPayload(properties);
    const event = {...this.commonProperties, ...properties};
    const fullName = this.prefix + name;
    return this.fanOut(provider => provider.logEvent?.(fullName, event, this.userProperties));
  }

  async registerUser(
    externalUserId: string | null | undefined,
    subscription: FeatureType,
    eid: string | null | undefined,
    test: TestUserIndicator | null | undefined,
  ): Promise<void> {
    this.prefix = getPrefix(subscription);
    this.subscription = subscription;
    this.userProperties.eid = eid;
    void this.fanOut(provider => {
      if (!provider.registerUser) {
        return;
      }
      const registration = provider.registerUser(externalUserId, eid, test);
      Logger.log(
        LogSeverity.INFO,
        LogTag.REPORTING,
        QAEvents.REPORT_REGISTER_USER,
        `dest: '${provider.getProviderName()}', externalUserId: ${externalUserId}`,
      );
      return registration;
    });
  }

  registerVisitor(): Promise<void> {
    return this.fanOut(provider => provider.registerVisitor?.());
  }

  setAttribute(key: string, value: string | number): Promise<void> {
    this.setUserProperty(key, value);
    return this.fanOut(provider => provider.setProperty?.(key, value));
  }

  // Public; the app itself doesn't use it.
  setMultipleAttributes(attributes: AnalyticsProperties): Promise<void> {
    return this.fanOut(provider => provider.setProperties?.(attributes));
  }

  setUserProperty(key: string, value: string | number): void {
    this.userProperties[key] = value;
    // After the stored record has been read, so that writing can't lose what it holds.
    this.restored
      .then(() => AsyncStorage.set(ANALYTICS_USER_PROPERTIES, this.userProperties))
      .catch(ignoreStorageFailure);
  }

  /** Takes over the stored record; what was set in the meantime is newer and stays. */
  async getUserProperty(): Promise<void> {
    try {
      const stored = await session.keep(
        AsyncStorage.get<AnalyticsProperties>(ANALYTICS_USER_PROPERTIES),
      );
      this.userProperties = {...(isPlainObject(stored) && stored), ...this.userProperties};
    } catch {
      // Nothing to take over: the record can't be read, or its user has signed out.
    }
  }

  setCurrentScreen(name: string): void {
    this.currentActiveScreen = name;
  }

  setLanguage(code: string): void {
    this.language = code;
  }

  unsubscribe(): Promise<void> {
    return this.fanOut(provider => provider.unsubscribe?.());
  }

  // Public; the app itself doesn't use it.
  registerSegmentSentIntervalsCb(callback: SentIntervalsCallback): void {
    SegmentAnalyticsProvider.registerIntervalsSentCb(callback);
  }

  /** Otherwise the next person's events would carry this one's properties. */
  async forgetUser(): Promise<void> {
    this.prefix = '';
    this.subscription = FIRST_SUBSCRIPTION;
    this.userProperties = {};
    await AsyncStorage.remove(ANALYTICS_USER_PROPERTIES);
  }

  private get commonProperties(): AnalyticsProperties {
    const properties: AnalyticsProperties = {
      [AnalyticProperties.screenName]: this.currentActiveScreen,
      [AnalyticProperties.subscription]: this.subscription,
      [AnalyticProperties.applicationName]: settings.APP_BRAND,
      [AnalyticProperties.language]: this.language,
    };
    transformAnalyticsPayload(properties);
    return properties;
  }

  private fanOut(call: ProviderCall): Promise<void> {
    const completion = this.callProviders(call);
    // Callers that don't wait must not cause an unhandled rejection.
    completion.catch(() => {});
    return completion;
  }

  /** Calls every provider in turn, whatever becomes of the others. */
  private async callProviders(call: ProviderCall): Promise<void> {
    if (this.setup) {
      await session.keep(this.setup);
    }
    await Promise.all(this.providers.map(async provider => call(provider)));
  }
}

/** The next change writes the whole record again. */
const ignoreStorageFailure = () => {};

export const Analytics = new AnalyticsFacade([
  SegmentAnalyticsProvider,
  BrazeAnalyticsProvider,
  KafkaAnalyticsProvider,
]);
