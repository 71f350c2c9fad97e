import {VisibleDialogs} from '@/constants/visibleDialogs';
import {CalibrationStatus} from '@/device/sensorCodes';
import {
  isExercising,
  openTraining,
  type TrainingEvent,
  type TrainingState,
  train,
} from './trainingFlow';

const {CALIBRATED, CALIBRATING, UNCALIBRATED} = CalibrationStatus;

const sensor = (calibration?: CalibrationStatus): TrainingEvent => ({
  type: 'sensorChanged',
  isConnected: calibration !== undefined,
  calibration,
});
const lost = sensor();
const counted = ({countdown}: TrainingState): TrainingEvent => ({
  type: 'countdownEnded',
  countdown,
});
const begun = [sensor(CALIBRATING), sensor(CALIBRATED), counted];
const setDone: TrainingEvent = {type: 'setFinished', hasMoreSets: true};
const allDone: TrainingEvent = {type: 'setFinished', hasMoreSets: false};
const skip: TrainingEvent = {type: 'skipped'};
const pause: TrainingEvent = {type: 'paused'};
const refuse = (countdown: number): TrainingEvent => ({type: 'calibrationRefused', countdown});
const failureDue: TrainingEvent = {type: 'failureDue'};
const giveUp: TrainingEvent = {type: 'sensorGivenUp'};
/** The server has named no file. */
const assetFails: TrainingEvent = {type: 'assetFailed', url: ''};

interface Case {
  opened?: {withSensor?: boolean; isConnected?: boolean; isLastItem?: boolean};
  events: readonly (TrainingEvent | ((state: TrainingState) => TrainingEvent))[];
  overlay: keyof typeof VisibleDialogs;
  effects?: string;
}

const play = ({opened, events}: Case) => {
  const effects: string[] = [];
  let state = openTraining({
    withSensor: true,
    isConnected: true,
    isLastItem: false,
    calibration: UNCALIBRATED,
    ...opened,
  });
  for (const event of events) {
    const [next, ...following] = train(state, typeof event === 'function' ? event(state) : event);
    state = next;
    effects.push(...following.map(({type}) => type));
  }
  return {state, overlay: VisibleDialogs[state.overlay], effects: effects.join(' ')};
};

test.each<[string, Case]>([
  ['begins', {events: begun, overlay: 'NONE', effects: 'reportStart'}],
  [
    'rests between sets and goes on',
    {
      events: [...begun, setDone, {type: 'restEnded'}],
      overlay: 'NONE',
      effects: 'reportStart reportSet nextSet',
    },
  ],
  [
    'celebrates the last set, then opens the next item',
    {
      events: [...begun, allDone, {type: 'celebrated'}],
      overlay: 'NONE',
      effects: 'reportStart reportSet reportComplete markDone nextItem',
    },
  ],
  [
    'ends with the last item of the playlist',
    {
      opened: {isLastItem: true},
      events: [...begun, allDone],
      overlay: 'SUMMARY',
      effects: 'reportStart reportSet reportComplete markDone',
    },
  ],
  [
    'asks the same questions when the last item is skipped',
    {
      opened: {isLastItem: true},
      events: [...begun, skip],
      overlay: 'SUMMARY',
      effects: 'reportStart reportSkip markDone',
    },
  ],
  [
    'skips once, however often the user taps',
    {
      events: [...begun, skip, skip, pause, allDone],
      overlay: 'NONE',
      effects: 'reportStart reportSkip markDone nextItem',
    },
  ],
  [
    'finishes no set while it is paused',
    {events: [...begun, pause, setDone], overlay: 'PAUSE', effects: 'reportStart reportPause'},
  ],
  [
    'begins anew after the pause',
    {
      events: [...begun, pause, {type: 'restarted', popupName: 'Pause'}],
      overlay: 'CALIBRATION',
      effects: 'reportStart reportPause resetCounts reportRestart',
    },
  ],

  // The sensor
  ['counts down again for a sensor that is back', {events: [lost, ...begun], overlay: 'NONE'}],
  ['begins nothing without its sensor', {events: [lost, counted], overlay: 'NONE', effects: ''}],
  [
    'begins when the user goes on without the sensor',
    {events: [lost, counted, giveUp], overlay: 'NONE', effects: 'reportStart'},
  ],
  [
    'says that the sensor has not calibrated',
    {
      events: [counted, failureDue],
      overlay: 'CALIBRATION_FAILED',
      effects: 'reportStart reportFailure',
    },
  ],
  [
    'says so too when that happens in the middle',
    {events: [...begun, sensor(UNCALIBRATED), failureDue], overlay: 'CALIBRATION_FAILED'},
  ],
  [
    'keeps the failure up when the countdown would have ended',
    {events: [refuse(1), failureDue, counted], overlay: 'CALIBRATION_FAILED'},
  ],
  [
    'notices a refusal that takes longer than the countdown',
    {events: [...begun, refuse(1), failureDue], overlay: 'CALIBRATION_FAILED'},
  ],
  [
    'drops the failure of an earlier countdown',
    {events: [refuse(1), {type: 'restarted'}, refuse(1), failureDue], overlay: 'CALIBRATION'},
  ],
  [
    'goes on without the sensor after a failure',
    {
      events: [refuse(1), failureDue, giveUp, sensor(UNCALIBRATED), failureDue],
      overlay: 'NONE',
      effects: 'reportFailure reportStart',
    },
  ],
  [
    'needs no sensor once the item is done',
    {
      opened: {isLastItem: true},
      events: [...begun, allDone, lost, sensor(UNCALIBRATED), counted, refuse(1), failureDue],
      overlay: 'SUMMARY',
    },
  ],

  // The way out
  [
    'goes nowhere after the page was left',
    {
      events: [...begun, allDone, {type: 'left'}, {type: 'celebrated'}],
      overlay: 'NONE',
      effects: 'reportStart reportSet reportComplete markDone',
    },
  ],
  [
    'skips an exercise that cannot be shown',
    {
      events: [assetFails, assetFails, lost, counted, {type: 'assetErrorClosed'}, skip],
      overlay: 'NONE',
      effects: 'silence reportAsset reportSkip markDone nextItem',
    },
  ],
  [
    'records that skip also after the page was left',
    {
      events: [assetFails, {type: 'left'}, lost, skip],
      overlay: 'NONE',
      effects: 'silence reportSkip markDone',
    },
  ],
])('%s', (_, given) => {
  const {overlay, effects} = play(given);
  expect(overlay).toBe(given.overlay);
  if (given.effects !== undefined) {
    expect(effects).toBe(given.effects);
  }
});

/** What the page offers at the moment, or does by itself. */
function listWaysOn(state: TrainingState): readonly TrainingEvent[] {
  const {overlay, withSensor, isConnected, calibration, countdown} = state;
  if (state.isFailing) {
    return [failureDue];
  }
  switch (overlay) {
    case VisibleDialogs.CALIBRATION:
      return [counted(state)];
    case VisibleDialogs.CALIBRATION_FAILED:
      return withSensor ? [giveUp] : [];
    case VisibleDialogs.PAUSE:
      return [{type: 'resumed'}, {type: 'restarted'}, skip];
    case VisibleDialogs.RELAX:
      return [{type: 'restEnded'}];
    case VisibleDialogs.ASSETS_ERROR:
      return [{type: 'assetErrorClosed'}];
    case VisibleDialogs.DONE:
      return [{type: 'celebrated'}];
  }
  if (state.failedAsset !== undefined) {
    return [skip];
  }
  if (!isExercising(state)) {
    return [];
  }
  if (withSensor && !isConnected) {
    return [giveUp];
  }
  if (withSensor && calibration !== CALIBRATED) {
    return calibration === CALIBRATING ? [refuse(countdown)] : [];
  }
  return [pause, skip, {type: 'restarted'}, setDone, allDone];
}

test('leads on from every state, and marks each item as done once', () => {
  const nameOf = (state: TrainingState) =>
    JSON.stringify({...state, overlay: VisibleDialogs[state.overlay], countdown: undefined});
  const bools = [true, false];
  const states = new Map<string, TrainingState>();
  const nextOf = new Map<string, string[]>();
  for (const withSensor of bools) {
    for (const isLastItem of bools) {
      const first = openTraining({
        withSensor,
        isLastItem,
        isConnected: false,
        calibration: undefined,
      });
      states.set(nameOf(first), first);
    }
  }
  const follow = (state: TrainingState, event: TrainingEvent): string => {
    const [next, ...effects] = train(state, event);
    const marks = effects.filter(({type}) => type === 'markDone');
    expect(marks).toHaveLength(next.isItemDone && !state.isItemDone ? 1 : 0);
    const name = nameOf(next);
    if (!states.has(name)) {
      states.set(name, next);
    }
    return name;
  };
  // Also visits the states that are found on the way.
  for (const [name, state] of states) {
    nextOf.set(
      name,
      listWaysOn(state).map(event => follow(state, event)),
    );
    for (const event of [
      ...[undefined, CALIBRATING, CALIBRATED, UNCALIBRATED].map(sensor),
      refuse(state.countdown),
      assetFails,
      giveUp,
      {type: 'left'} as const,
    ]) {
      follow(state, event);
    }
  }

  const leading = new Set(
    [...states]
      .filter(
        ([, {isItemDone, hasLeft, overlay}]) =>
          hasLeft || (isItemDone && overlay !== VisibleDialogs.DONE),
      )
      .map(([name]) => name),
  );
  for (let known = -1; known < leading.size; ) {
    known = leading.size;
    for (const [name, next] of nextOf) {
      if (next.some(other => leading.has(other))) {
        leading.add(name);
      }
    }
  }
  expect([...states.keys()].filter(name => !leading.has(name))).toEqual([]);
});
