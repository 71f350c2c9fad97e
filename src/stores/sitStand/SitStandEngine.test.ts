import {SitStandEngine, type SitStandState} from './SitStandEngine';

type Step =
  [state: SitStandState, sittingSeconds: number, reminder?: number] | ['dismiss' | 'acknowledge'];

test.each<{name: string; thresholds?: number[]; steps: Step[]}>([
  {
    name: 'reminds once the user has sat for half an hour',
    steps: [
      ['SITTING', 1799.9],
      ['SITTING', 1800, 30],
      ['SITTING', 1900, 30],
      ['ACTIVE', 0, 30],
    ],
  },
  {
    name: 'reminds once while they stay seated, and again after they stood',
    steps: [
      ['SITTING', 1860, 30],
      ['dismiss'],
      ['SITTING', 4000],
      ['ACTIVE', 4000],
      ['SITTING', 1800, 30],
    ],
  },
  {
    name: 'reminds for one threshold after the other',
    thresholds: [30, 15],
    steps: [['SITTING', 1860, 15], ['dismiss'], ['SITTING', 1861, 30]],
  },
  {
    name: 'waits until the sensor has begun to count anew',
    steps: [
      ['SITTING', 1900, 30],
      ['acknowledge'],
      ['SITTING', 2000],
      ['SITTING', 9],
      ['SITTING', 1799],
      ['SITTING', 1800, 30],
    ],
  },
  {
    name: 'reminds again who stood up and left the phone behind for a while',
    steps: [
      ['SITTING', 1900, 30],
      ['acknowledge'],
      ['SITTING', 300],
      ['SITTING', 1800, 30],
      ['dismiss'],
      ['SITTING', 300],
      ['SITTING', 1800, 30],
    ],
  },
  {
    name: 'leaves those alone who stand',
    steps: [
      ['ACTIVE', 9000],
      ['SITTING', -5],
    ],
  },
])('$name', ({thresholds, steps}) => {
  const engine = new SitStandEngine();
  if (thresholds) {
    engine.setSettings({reminderThresholds: thresholds});
  }
  for (const [index, [step, seconds = 0, minutes]] of steps.entries()) {
    if (step === 'dismiss') {
      engine.dismissReminder();
    } else if (step === 'acknowledge') {
      engine.acknowledgeReminder();
      expect(engine.getUiState().sittingTimerMs).toBe(0);
    } else {
      engine.syncFromFirmwareMss(step, seconds, 0);
      const {reminder, sittingTimerMs} = engine.getUiState();
      expect([index, reminder.triggerMinutes]).toEqual([index, minutes]);
      expect(sittingTimerMs).toBe(Math.max(0, Math.floor(seconds) * 1000));
    }
  }
});

test('takes up the one threshold that was stored, and no longer list', () => {
  const engine = new SitStandEngine();
  engine.hydrate({lastUpdatedAt: 5, settings: {reminderThresholds: [15, 45]}});
  expect(engine.settings.reminderThresholds).toEqual([30]);
  engine.hydrate({lastUpdatedAt: 5, settings: {reminderThresholds: [45]}});
  expect(engine.getPersistedState()).toEqual({
    lastUpdatedAt: 5,
    settings: {reminderThresholds: [45]},
  });
});
