import {CalibrationStatus} from '@/device/sensorCodes';
import {type FigureInputs, PostureFigure} from './PostureFigure';
import {ZuzState} from './zuzState';

const {CALIBRATED, CALIBRATING, UNCALIBRATED} = CalibrationStatus;

const WEARING: FigureInputs = {
  isConnected: true,
  isTryingToConnect: false,
  isCharging: false,
  calibrationAck: CALIBRATED,
  goalReached: false,
};
const AWAY: Partial<FigureInputs> = {isConnected: false, calibrationAck: undefined};

/** Writes down each new state, and each event in quotes. What happens at the start is left out. */
function watch(start: Partial<FigureInputs> = {}) {
  const log: string[] = [];
  const figure = new PostureFigure(event => log.push(`"${event}"`));
  let inputs = {...WEARING, ...start};
  figure.follow(inputs);
  let shown = figure.state;
  figure.subscribe(() => {
    if (figure.state !== shown) {
      shown = figure.state;
      log.push(String(shown));
    }
  });
  log.splice(0);
  return {
    figure,
    turn: (changes: Partial<FigureInputs>) => {
      inputs = {...inputs, ...changes};
      figure.follow(inputs);
    },
    seen: () => log.splice(0),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

test.each<[string, Partial<FigureInputs>, ZuzState]>([
  ['charging', {isCharging: true}, ZuzState.CHARGING],
  ['away', AWAY, ZuzState.DISCONNECTED],
  ['looked for', {...AWAY, isTryingToConnect: true}, ZuzState.SEARCHING_SENSOR],
  ['new', {calibrationAck: UNCALIBRATED}, ZuzState.CALIBRATE_SENSOR],
  ['calibrating by itself', {calibrationAck: CALIBRATING}, ZuzState.CALIBRATING],
  [
    'calibrating on its charger',
    {calibrationAck: CALIBRATING, isCharging: true},
    ZuzState.CHARGING,
  ],
  ['worn by somebody who has reached the goal', {goalReached: true}, ZuzState.CALIBRATED],
])('a sensor that is %s', (_, inputs, expected) => {
  expect(watch(inputs).figure.state).toBe(expected);
});

describe('a calibration', () => {
  const send = async () => {};

  test('succeeds when the sensor says so', async () => {
    const {figure, turn, seen} = watch({calibrationAck: UNCALIBRATED});
    figure.calibrate(send);
    await pass(1);
    turn({calibrationAck: CALIBRATING});
    turn({calibrationAck: CALIBRATED});
    expect(seen()).toEqual(['CALIBRATING']);
    await pass(2);
    expect(seen()).toEqual(['"calibration_success"', 'CALIBRATION_SUCCESS']);
    await pass(2);
    expect(seen()).toEqual(['"posture_connection_active"', 'CALIBRATED']);
  });

  test.each<[string, (() => Promise<void>) | undefined]>([
    ['is refused', () => Promise.reject(new Error('No'))],
    ['never arrives', () => new Promise(() => {})],
    ['has nobody to go to', undefined],
  ])('fails when the command %s, whatever the sensor was before', async (_, failing) => {
    const {figure, seen} = watch();
    figure.calibrate(failing);
    await pass(3);
    expect(seen()).toEqual(['CALIBRATING', '"calibration_fail"', 'CALIBRATION_FAIL']);
    await pass(2);
    expect(seen()).toEqual(['"posture_calibration_needed"', 'CALIBRATE_SENSOR']);
  });

  test('leaves no dead end when the sensor goes meanwhile', async () => {
    const {figure, turn, seen} = watch();
    figure.calibrate(send);
    await pass(1);
    turn(AWAY);
    await pass(4);
    expect(seen()).toEqual([
      'CALIBRATING',
      '"calibration_fail"',
      'CALIBRATION_FAIL',
      '"posture_calibration_needed"',
      'DISCONNECTED',
    ]);
  });

  test('ends without a word when the sensor is put on its charger', async () => {
    const {figure, turn, seen} = watch();
    figure.calibrate(send);
    turn({isCharging: true});
    await pass(10);
    expect(seen()).toEqual(['CALIBRATING', 'CHARGING']);
  });

  test('that the sensor goes on with gets another window', async () => {
    const {turn, seen} = watch();
    turn({calibrationAck: CALIBRATING});
    await pass(3);
    expect(seen()).toEqual(['CALIBRATING', '"calibration_fail"']);
    turn({calibrationAck: CALIBRATED});
    await pass(3);
    expect(seen()).toEqual([
      '"posture_calibration_needed"',
      'CALIBRATE_SENSOR',
      '"calibration_success"',
      'CALIBRATION_SUCCESS',
    ]);
  });
});

test('a goal is celebrated once, when it is reached here', async () => {
  const {turn, seen} = watch();
  turn({goalReached: true});
  await pass(7);
  expect(seen()).toEqual(['GOAL_ACHIEVED', '"posture_connection_active"', 'CALIBRATED']);
  turn({goalReached: true});
  await pass(7);
  expect(seen()).toEqual([]);
});

test('a goal that was reached before the app started is not celebrated once it is known', async () => {
  const {turn, seen} = watch({goalReached: null});
  turn({goalReached: true});
  expect(seen()).toEqual([]);
});

test('a goal that was reached on another phone is not celebrated when the cloud tells of it', async () => {
  const {turn, seen} = watch(AWAY);
  turn({goalReached: true});
  expect(seen()).toEqual([]);
});

test('a search that finds nothing is reported, a sensor that was never looked for is not', () => {
  const {figure, turn, seen} = watch(AWAY);
  turn({isTryingToConnect: true});
  turn({isTryingToConnect: false});
  expect(seen()).toEqual(['SEARCHING_SENSOR', '"posture_disconnect_mode"', 'DISCONNECTED']);
  figure.loseFocus();
  expect(seen()).toEqual([]);
});
