import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {sentry} from '@/platform/sentry';
import {settings} from '@/platform/settings';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {session} from '@/services/session';
import {getHashedUserID} from '@/utils/masking';
import {unawaited} from '@/utils/unawaited';
import {Logger} from './Logger';

/** Crash reporting. Off until remote configuration supplies an address (DSN) to report to. */
export class SentryReporting {
  sentry_dsn = '';
  private stopFollowingSession = () => {};

  start(): void {
    this.stopFollowingSession = session.onEnd(() => this.forgetUser());
    unawaited('Starting crash reporting', this.init());
  }

  stop(): void {
    this.stopFollowingSession();
  }

  /** Never rejects: without remote configuration this run has no crash reporting. */
  async init(): Promise<void> {
    try {
      await FirebaseRCService.init();
    } catch {
      return;
    }
    const {sentry_dsn: dsn} = FirebaseRCService.getFeatureFlags();
    if (dsn) {
      await sentry.start({
        dsn,
        environment: settings.ENV,
        ignoreErrors: [/Network request failed/i],
      });
      this.sentry_dsn = dsn;
    } else {
      console.info('Crash reporting is off: sentry_dsn is not set');
    }
  }

  setUser(id: string, brazeIdentifier?: string): void {
    if (!this.sentry_dsn) {
      return;
    }
    Logger.log(
      LogSeverity.INFO,
      LogTag.REPORTING,
      QAEvents.REPORT_REGISTER_USER,
      `dest: 'sentry', userId: ${getHashedUserID(id)}`,
    );
    sentry.setUser({id, brazeIdentifier});
  }

  forgetUser(): void {
    if (this.sentry_dsn) {
      sentry.setUser(null);
    }
  }

  reportError(error: Error): void {
    if (this.sentry_dsn) {
      sentry.captureException(error);
    }
  }

  setTag(key: string, value: string): void {
    if (this.sentry_dsn) {
      sentry.setTag(key, value);
    }
  }
}

export const SentryService = new SentryReporting();
