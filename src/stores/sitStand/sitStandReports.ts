import {MS_IN_MIN} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import type {SitStandState, SitStandUiState} from './SitStandEngine';

/** Who decided between sitting and standing. */
export const STATE_SOURCE = {stateSource: 'firmware_mss'};

const toMinutes = (ms: number): number => Math.round((ms / MS_IN_MIN) * 100) / 100;

export function logSitStandStateTransition(from: SitStandState, now: SitStandUiState): void {
  Logger.log(LogSeverity.INFO, LogTag.SIT_STAND, QAEvents.SIT_STAND_STATE_CHANGE, {
    from,
    to: now.state,
    ...STATE_SOURCE,
    state: now.state,
    label: now.displayMotionLabel,
    sittingMin: toMinutes(now.sittingTimerMs),
    activeMin: toMinutes(now.activeTimerMs),
  });
}

export function logSitStandFalseClassificationReport(report: object): void {
  Logger.log(LogSeverity.INFO, LogTag.SIT_STAND, QAEvents.SIT_STAND_FALSE_CLASSIFICATION, {
    ...report,
    ...STATE_SOURCE,
  });
}

export function sendKindraActivityStateChangedAnalytics(
  previousState: SitStandState,
  newState: SitStandState,
  timers: {sittingTimerSeconds: number; activeTimerSeconds: number},
): void {
  void Analytics.sendEvent('kindra_activity_state_changed', {
    previous_state: previousState,
    new_state: newState,
    ...timers,
  });
}
