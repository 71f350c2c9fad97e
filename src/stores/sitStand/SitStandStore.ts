import {reaction} from 'mobx';
import {array, nullable, number, object, safeParse} from 'valibot';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {STANDUP_REMINDER_MINUTES} from '@/constants/sitStandConstants';
import type {FwMssState} from '@/device/fwMssState';
import {byteArrayToGeneralSettings} from '@/device/settingsCodecs';
import type {TavoDevice} from '@/device/TavoDevice';
import {appState} from '@/platform/appState';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {isRecent} from '@/utils/isRecent';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import type {UserRecord} from '../user/UserRecord';
import {ALGORITHM_LOG_SUMMARY, ALGORITHM_LOGS, ALGORITHM_SNAPSHOT} from './algorithmReports';
import {SitStandEngine, type SitStandSettings, type SitStandState} from './SitStandEngine';
import {
  logSitStandFalseClassificationReport,
  logSitStandStateTransition,
  STATE_SOURCE,
  sendKindraActivityStateChangedAnalytics,
} from './sitStandReports';

const STORAGE_KEY = 'sitStandStateV2';
/** ms after the last change. */
const PERSIST_DELAY = 5000;
/** Within this time after a return to the app it hears of a sensor that has gone meanwhile, in ms. */
const NEWS_DELAY = 5000;

const PersistedState = object({
  lastUpdatedAt: nullable(number()),
  settings: object({reminderThresholds: array(number())}),
});

interface Siblings {
  readonly userStore: {readonly currentUser: UserRecord | null | undefined};
  readonly peripheralStore: {readonly currentDevice: TavoDevice | undefined};
}

/** Tells sitting from standing, as the sensor reports it, and reminds the user to stand up. */
export class SitStandStore {
  firmwareMssState: FwMssState | undefined = undefined;
  private readonly engine = new SitStandEngine();
  uiState = this.engine.getUiState();
  private persistTimer: ReturnType<typeof setTimeout> | undefined;
  /** ms */
  private returnedAt = 0;

  constructor(private readonly rootStore: Siblings) {
    makeReactive(this, {
      untracked: store => [store.rootStore, store.engine, store.persistTimer, store.returnedAt],
      byReference: store => [store.uiState, store.firmwareMssState],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(this.resetForLogout),
      // Also of somebody who comes back after the server has ended their session.
      reaction(
        () => this.rootStore.userStore.currentUser?.userId,
        userId => userId && unawaited('Restoring the stand-up reminder', this.restore()),
        {fireImmediately: true},
      ),
      reaction(
        () => this.rootStore.peripheralStore.currentDevice?.session.currentMssState,
        report => report && this.followFirmware(report),
      ),
      // What a sensor has counted on its charger was nobody's sitting, though it says so.
      reaction(
        () => this.isCharging,
        // A log-out lets go of it, too, and would store the default time for the next sign-in.
        () => this.rootStore.userStore.currentUser && this.acknowledgeStandupReminder(),
      ),
      reaction(() => this.rootStore.peripheralStore.currentDevice, this.forgetLostSensor),
      appState.subscribe(state => {
        if (state === 'active') {
          this.returnedAt = Date.now();
          this.forgetLostSensor();
        }
      }),
      this.cancelPersist,
    );
  }

  get reminder() {
    return this.uiState.reminder;
  }

  private get isCharging(): boolean {
    return this.rootStore.peripheralStore.currentDevice?.power.isCharging ?? false;
  }

  /** The user has stood up: the sensor begins to count anew. */
  acknowledgeStandupReminder(): void {
    this.engine.acknowledgeReminder();
    this.showAndPersist();
    const reset =
      this.rootStore.peripheralStore.currentDevice?.settings.resetFirmwareSittingReminderCounter();
    // Without it the sensor's count goes on, and holds reminders back until the user moves.
    reset?.catch(() => {});
  }

  dismissReminder(): void {
    this.engine.dismissReminder();
    this.show();
  }

  /** The reminder is out of date: the user stands, or the sensor counts anew. */
  dismissStandupReminderResetSittingTimer(): void {
    this.engine.dismissReminder();
    this.showAndPersist();
  }

  // Public; the app itself doesn't use it.
  remindLater(): void {
    this.dismissReminder();
  }

  setSettings(settings: SitStandSettings): void {
    this.engine.setSettings(settings);
    this.show();
    this.persistNow();
  }

  forceState(state: SitStandState): void {
    const {state: before} = this.uiState;
    this.engine.forceState(state);
    this.showAndPersist();
    if (before !== state) {
      logSitStandStateTransition(before, this.uiState);
    }
  }

  resetForLogout(): void {
    this.cancelPersist();
    this.engine.reset();
    this.firmwareMssState = undefined;
    this.show();
  }

  // Public; the app itself doesn't use it.
  reportUserCorrection(actualState: SitStandState): void {
    const {state, displayMotionLabel} = this.uiState;
    Logger.log(LogSeverity.INFO, LogTag.SIT_STAND, QAEvents.SIT_STAND_USER_CORRECTION, {
      ...STATE_SOURCE,
      detectedState: state,
      actualState,
      label: displayMotionLabel,
    });
  }

  // Public; the app itself doesn't use it.
  /** Counts only when the user says something else than the app shows. */
  reportSitStandMisclassification(userClaimedPosture: 'sitting' | 'standing'): void {
    const {state, displayMotionLabel} = this.uiState;
    const shownPosture = state === 'ACTIVE' ? 'standing' : 'sitting';
    if (userClaimedPosture !== shownPosture) {
      logSitStandFalseClassificationReport({
        kind: `app_shows_${shownPosture}_user_reports_${userClaimedPosture}`,
        detectedState: state,
        detectedLabel: displayMotionLabel,
        userClaimedPosture,
      });
    }
  }

  // For testers.

  debugForceStandupReminder(minutes?: number): void {
    this.engine.debugForceStandupReminder(minutes);
    this.show();
  }

  debugSetSittingTimerToThreshold(): void {
    this.engine.debugSetSittingTimerToThreshold();
    this.showAndPersist();
  }

  debugAlignSittingTimerWithNextReminder(): void {
    this.engine.debugAlignSittingTimerWithNextReminder();
    this.showAndPersist();
  }

  // Public; the app itself doesn't use them.

  exportAlgorithmLogs(): string {
    return JSON.stringify({exportedAt: new Date().toISOString(), ...ALGORITHM_LOGS});
  }

  getAlgorithmLogSummary() {
    return ALGORITHM_LOG_SUMMARY;
  }

  getCurrentAlgoSnapshot() {
    return {...ALGORITHM_SNAPSHOT, engineState: this.uiState.state};
  }

  getLastImuPath(): string {
    return STATE_SOURCE.stateSource;
  }

  private followFirmware(report: FwMssState): void {
    const {state, sittingTimerSeconds, activeTimerSeconds} = report;
    const {state: before} = this.uiState;
    this.firmwareMssState = report;
    this.engine.syncFromFirmwareMss(state, sittingTimerSeconds, activeTimerSeconds);
    if (this.isCharging) {
      this.engine.withdrawReminder();
    }
    this.showAndPersist();
    if (before !== state) {
      sendKindraActivityStateChangedAnalytics(before, state, {
        sittingTimerSeconds,
        activeTimerSeconds,
      });
      logSitStandStateTransition(before, this.uiState);
    }
  }

  /** Without a sensor, nobody knows whether whoever comes back to the app still has to stand up. */
  private forgetLostSensor(): void {
    if (!this.rootStore.peripheralStore.currentDevice && isRecent(this.returnedAt, NEWS_DELAY)) {
      this.engine.withdrawReminder();
      this.show();
    }
  }

  private show(): void {
    this.uiState = this.engine.getUiState();
  }

  private showAndPersist(): void {
    this.show();
    this.cancelPersist();
    this.persistTimer = setTimeout(this.persistNow, PERSIST_DELAY);
  }

  private cancelPersist(): void {
    clearTimeout(this.persistTimer);
  }

  /** The record lies there as text within text, as all versions of the app have written it. */
  private persistNow(): void {
    this.cancelPersist();
    const text = JSON.stringify(this.engine.getPersistedState());
    unawaited('Storing the stand-up reminder', AsyncStorage.set(STORAGE_KEY, text));
  }

  private async restore(): Promise<void> {
    const text = await session.keep(AsyncStorage.get<string>(STORAGE_KEY));
    const {output, success} = safeParse(PersistedState, JSON.parse(text ?? 'null'));
    const minutes = this.minutesOfAccount;
    if (success) {
      this.engine.hydrate(output);
    } else if (minutes !== undefined) {
      this.engine.setSettings({reminderThresholds: [minutes]});
    }
    this.show();
  }

  /** The sensor's settings in the account remember the choice after a log-out and on a new phone. */
  private get minutesOfAccount(): number | undefined {
    const {generalSettings = []} = this.rootStore.userStore.currentUser?.postureSettings ?? {};
    const {sittingReminderMinutes} = byteArrayToGeneralSettings(Int8Array.from(generalSettings));
    return STANDUP_REMINDER_MINUTES.find(minutes => minutes === sittingReminderMinutes);
  }
}
