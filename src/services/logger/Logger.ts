import {format} from 'date-fns/format';
import {BRAND_NAME} from '@/constants/appConstants';
import {BluetoothState} from '@/constants/bluetoothState';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {appState} from '@/platform/appState';
import {network} from '@/platform/network';
import {phone} from '@/platform/phone';
import {settings} from '@/platform/settings';
import {getHashedUserID, prepareDataForLogging} from '@/utils/masking';
import {failures} from '@/utils/reportFailure';
import {getUserFeature} from '@/utils/userUtils';
import {SessionEndedError} from '../session';
import {CoralogixLogger} from './CoralogixLogger';
import {FirebaseAnalyticsProvider} from './FirebaseAnalyticsProvider';
import type {
  BluetoothStatus,
  LogAdditionalInfo,
  LoggedUser,
  LogMessage,
  LogProvider,
  PhoneLogInfo,
  SensorLogInfo,
} from './types';

/** The client framework, as the log service's dashboards name it. */
const SOURCE = 'react-native';

/**
 * The app's one way to log. Structured values are masked here; texts pass as they are, so nobody
 * writes personal data, tokens, passwords or codes into a text.
 */
export class AppLogger {
  readonly loggerSessionId = String(Math.floor(Math.random() * 999));
  readonly additionalInfo: LogAdditionalInfo = {};
  readonly logProviders: readonly LogProvider[];
  private readonly loggedFailures = new Set<string>();
  private stopListening = () => {};

  constructor(
    coralogix: LogProvider = new CoralogixLogger(),
    private readonly firebaseAnalytics = new FirebaseAnalyticsProvider(),
  ) {
    try {
      this.setAppInfo();
    } catch (error) {
      console.error('error in logger ----- ', error);
    }
    this.logProviders = [coralogix, firebaseAnalytics];
  }

  log(severity: LogSeverity, tag: LogTag, event: QAEvent | undefined, data?: unknown): void {
    // Every text that misses a translation would report itself on each render.
    if (event === QAEvents.TRANSLATION_MISSING) {
      return;
    }
    const eventMsg = typeof data === 'string' ? data : JSON.stringify(prepareDataForLogging(data));
    for (const provider of this.logProviders) {
      const message: LogMessage = {
        severity,
        tag,
        event,
        ...(eventMsg !== undefined && {eventMsg}),
        additionalInfo: this.additionalInfo,
        logSessionId: this.loggerSessionId,
      };
      provider.log(message).catch(ignoreReportedFailure);
    }
  }

  start(): void {
    this.stopListening = failures.subscribe(({action, error}) => this.logFailure(action, error));
    for (const provider of this.logProviders) {
      provider.start?.();
    }
  }

  shutDownProviders(): void {
    this.stopListening();
    for (const provider of this.logProviders) {
      provider.shutDown?.();
    }
  }

  /** The connected sensor, or nothing when it has gone. */
  setTavoDeviceInfo(info?: SensorLogInfo): void {
    if (info) {
      const {id, fw, hw, sn} = info;
      this.additionalInfo.tavo = {id, fw, hw, sn};
    } else {
      delete this.additionalInfo.tavo;
    }
  }

  setUserInfo(user?: LoggedUser | null): void {
    if (!user?.email) {
      delete this.additionalInfo.user;
      return;
    }
    this.firebaseAnalytics.setUserData(user).catch(ignoreReportedFailure);
    this.additionalInfo.user = {
      id: getHashedUserID(user.email),
      eid: user.eligibilityId ?? undefined,
      env: settings.ENV,
      sub: user.features ? getUserFeature(user.features) : null,
    };
  }

  /** Learns about the phone, its network and the app's state; keeps what it knew where that fails. */
  async setExtraData(bluetooth: BluetoothStatus): Promise<void> {
    try {
      const phone = await readPhoneInfo();
      this.additionalInfo.phone = {...phone, ...toBluetoothLogInfo(bluetooth)};
    } catch {
      this.updateBleStatus(bluetooth);
    }
    try {
      const {isConnected, isInternetReachable, type} = await network.refresh();
      this.additionalInfo.network = {isConnected, isReachable: isInternetReachable, type};
    } catch {}
    try {
      this.setAppInfo();
    } catch {}
  }

  updateBleStatus(bluetooth: BluetoothStatus): void {
    this.additionalInfo.phone = {
      ...this.additionalInfo.phone,
      ...toBluetoothLogInfo(bluetooth),
    };
  }

  /** The local time now, for example "03/27/2026 16:05:09:042". */
  timestamp(): string {
    return format(new Date(), 'MM/dd/yyyy HH:mm:ss:SSS');
  }

  /**
   * Each kind once in a run, because a phone without a network repeats them. Not the message: it may hold
   * personal data.
   */
  private logFailure(action: string, error: unknown): void {
    const name = error instanceof Error ? error.name : typeof error;
    const kind = `${action}: ${name}`;
    if (error instanceof SessionEndedError || this.loggedFailures.has(kind)) {
      return;
    }
    this.loggedFailures.add(kind);
    this.log(LogSeverity.WARN, LogTag.REPORTING, QAEvents.BACKGROUND_FAILURE, {
      action,
      error: name,
    });
  }

  private setAppInfo(): void {
    this.additionalInfo.app = {
      source: SOURCE,
      logSessionId: this.loggerSessionId,
      version: phone.appVersion,
      build: phone.buildNumber,
      state: appState.current,
      brand: BRAND_NAME,
    };
  }
}

/** Each sink writes its own failures to the console. */
const ignoreReportedFailure = () => {};

const toBluetoothLogInfo = ({state, permissionsStatus}: BluetoothStatus) => ({
  bleStatus: BluetoothState[state],
  blePermissions: permissionsStatus,
});

const readPhoneInfo = async (): Promise<PhoneLogInfo> => {
  const isAndroid = phone.os === 'android';
  return {
    os: phone.os,
    version: phone.systemVersion,
    model: phone.model || 'Unknown Model',
    macAddress: (isAndroid ? await phone.getMacAddress() : phone.id) || 'null',
    isAirplane: isAndroid ? await phone.isAirplaneMode() : 'unsupported',
  };
};

export const Logger = new AppLogger();
