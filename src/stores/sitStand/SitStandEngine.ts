import {MS_IN_MIN, MS_IN_SEC} from '@/constants/appConstants';
import {DEFAULT_STANDUP_REMINDER_MINUTES} from '@/constants/sitStandConstants';

export type SitStandState = 'SITTING' | 'ACTIVE';

export interface StandupReminder {
  visible: boolean;
  /** How long the user had been sitting when it came up. */
  triggerMinutes?: number;
}

export interface SitStandSettings {
  /** Minutes; one in practice. */
  reminderThresholds: readonly number[];
}

export interface SitStandUiState {
  state: SitStandState;
  displayMotionLabel: 'Sitting' | 'Standing';
  sittingTimerMs: number;
  activeTimerMs: number;
  reminder: StandupReminder;
  settings: SitStandSettings;
  /** ms; null before the first report of a sensor. */
  lastUpdatedAt: number | null;
}

export interface PersistedSitStandState {
  lastUpdatedAt: number | null;
  settings: SitStandSettings;
}

const NO_REMINDER: StandupReminder = {visible: false};
const DEFAULT_SETTINGS: SitStandSettings = {reminderThresholds: [DEFAULT_STANDUP_REMINDER_MINUTES]};

const toWholeSeconds = (seconds: number): number => Math.max(Math.floor(seconds), 0);

/**
 * Decides when to remind somebody to stand up. The sensor tells sitting from standing and counts both
 * times; each threshold reminds once while the user stays seated.
 */
export class SitStandEngine {
  state: SitStandState = 'SITTING';
  sittingTimerMs = 0;
  activeTimerMs = 0;
  reminder = NO_REMINDER;
  settings = DEFAULT_SETTINGS;
  private lastTs: number | null = null;
  /** Thresholds that have reminded since the user sat down. */
  private remindersTriggered = new Set<number>();
  /** The sensor was asked to count anew, and its reports don't show it yet. */
  private pendingFirmwareReset = false;

  syncFromFirmwareMss(state: SitStandState, sittingSeconds: number, activeSeconds: number): void {
    if (this.state === 'ACTIVE' && state === 'SITTING') {
      this.remindersTriggered.clear();
    }
    this.state = state;
    this.sittingTimerMs = toWholeSeconds(sittingSeconds) * MS_IN_SEC;
    this.activeTimerMs = toWholeSeconds(activeSeconds) * MS_IN_SEC;
    this.lastTs = Date.now();
    if (this.sittingTimerMs < Math.min(...this.thresholds) * MS_IN_MIN) {
      // A new sitting. The phone has missed its beginning if the user had walked away from it.
      this.remindersTriggered.clear();
      this.pendingFirmwareReset = false;
    }
    if (!this.pendingFirmwareReset) {
      this.applySittingReminderIfNeeded();
    }
  }

  setSettings(settings: SitStandSettings): void {
    this.settings = {...settings};
    this.applySittingReminderIfNeeded();
  }

  /** The user stands up: their sitting time begins anew. */
  acknowledgeReminder(): void {
    this.reminder = NO_REMINDER;
    this.sittingTimerMs = 0;
    this.remindersTriggered.clear();
    this.pendingFirmwareReset = true;
  }

  dismissReminder(): void {
    this.reminder = NO_REMINDER;
  }

  /** Nobody may be sitting there any more. If somebody is, the next report brings the reminder back. */
  withdrawReminder(): void {
    if (this.reminder.triggerMinutes !== undefined) {
      this.remindersTriggered.delete(this.reminder.triggerMinutes);
    }
    this.reminder = NO_REMINDER;
  }

  forceState(state: SitStandState): void {
    this.state = state;
    if (state === 'SITTING') {
      this.activeTimerMs = 0;
    }
  }

  reset(): void {
    this.state = 'SITTING';
    this.sittingTimerMs = 0;
    this.activeTimerMs = 0;
    this.reminder = NO_REMINDER;
    this.settings = DEFAULT_SETTINGS;
    this.lastTs = null;
    this.remindersTriggered.clear();
    this.pendingFirmwareReset = false;
  }

  hydrate({lastUpdatedAt, settings}: PersistedSitStandState): void {
    this.lastTs = lastUpdatedAt;
    if (settings.reminderThresholds.length === 1) {
      this.settings = settings;
    }
  }

  getPersistedState(): PersistedSitStandState {
    return {lastUpdatedAt: this.lastTs, settings: {...this.settings}};
  }

  getUiState(): SitStandUiState {
    return {
      state: this.state,
      displayMotionLabel: this.state === 'ACTIVE' ? 'Standing' : 'Sitting',
      sittingTimerMs: this.sittingTimerMs,
      activeTimerMs: this.activeTimerMs,
      reminder: {...this.reminder},
      settings: {...this.settings},
      lastUpdatedAt: this.lastTs,
    };
  }

  // For testers.

  debugForceStandupReminder(triggerMinutes?: number): void {
    const [shortest = DEFAULT_STANDUP_REMINDER_MINUTES] = this.thresholds;
    this.reminder = {visible: true, triggerMinutes: triggerMinutes ?? shortest};
  }

  debugSetSittingTimerToThreshold(): void {
    const [shortest] = this.thresholds;
    if (shortest !== undefined) {
      this.state = 'SITTING';
      this.sittingTimerMs = shortest * MS_IN_MIN;
      this.applySittingReminderIfNeeded();
    }
  }

  debugAlignSittingTimerWithNextReminder(): void {
    const {thresholds} = this;
    const next = thresholds.find(minutes => !this.remindersTriggered.has(minutes)) ?? thresholds[0];
    if (next !== undefined) {
      this.remindersTriggered.delete(next);
      this.reminder = NO_REMINDER;
      this.state = 'SITTING';
      this.sittingTimerMs = next * MS_IN_MIN;
      this.applySittingReminderIfNeeded();
    }
  }

  /** The shortest first. */
  private get thresholds(): number[] {
    return [...this.settings.reminderThresholds].sort((a, b) => a - b);
  }

  private applySittingReminderIfNeeded(): void {
    if (this.state !== 'SITTING' || this.reminder.visible) {
      return;
    }
    const due = this.thresholds.find(
      minutes =>
        this.sittingTimerMs >= minutes * MS_IN_MIN && !this.remindersTriggered.has(minutes),
    );
    if (due !== undefined) {
      this.remindersTriggered.add(due);
      this.reminder = {visible: true, triggerMinutes: due};
    }
  }
}
