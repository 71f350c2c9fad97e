import {SensorState} from '@/hooks/useTavo';
import {ZuzState} from '@/screens/posture/figure/zuzState';
import {SitStandEngine, type SitStandState} from '@/stores/sitStand/SitStandEngine';
import {getSitStandLook, nextReminderTargetMinutes, reminderDisplayMinutes} from './sitStandLook';

const lookAfter = (
  minutes: number,
  {
    state = 'SITTING' as SitStandState,
    sensorState = SensorState.CONNECTED as SensorState,
    zuzState = ZuzState.CALIBRATED,
    reminderThresholds = [30],
  } = {},
) => {
  const engine = new SitStandEngine();
  engine.setSettings({reminderThresholds});
  engine.syncFromFirmwareMss(state, minutes * 60, 0);
  return getSitStandLook({uiState: engine.getUiState(), zuzState, sensorState});
};

test.each([
  [29.9, {}, {sittingMinutes: 29, targetMinutes: 30, isReminderDue: false, isTracked: true}],
  [30, {}, {targetMinutes: 30, isReminderDue: true}],
  [45, {}, {sittingMinutes: 45, targetMinutes: 30, isReminderDue: true}],
  [45, {state: 'ACTIVE' as const}, {isReminderDue: false, isTracked: false}],
  [90, {reminderThresholds: []}, {targetMinutes: 60, isReminderDue: false}],
  [45, {sensorState: SensorState.CHARGING}, {sensorFigure: 'CHARGING', isReminderDue: false}],
  [
    5,
    {sensorState: SensorState.SEARCHING, zuzState: ZuzState.CALIBRATING},
    {isCalibrating: true, needsCalibration: false},
  ],
  [5, {zuzState: ZuzState.CALIBRATE_SENSOR}, {needsCalibration: true, isTracked: false}],
])('after %p minutes of sitting, with %j, the card shows %j', (minutes, situation, look) =>
  expect(lookAfter(minutes, situation)).toMatchObject(look),
);

test('the next threshold is the target; without one the reminder clock shows the usual time', () => {
  expect(nextReminderTargetMinutes(20, [45, 0, 15])).toBe(45);
  expect(reminderDisplayMinutes({reminderThresholds: []})).toBe(30);
});
