import {PostureStatus, VibrationStatus} from '@/device/sensorCodes';
import {DelayMode} from '../dialogs/DelayMode';
import {DelayCountdown, type DelayInputs} from './DelayCountdown';

const UPRIGHT: DelayInputs = {
  delay: 30,
  postureStatus: PostureStatus.STRAIGHT,
  vibrationStatus: VibrationStatus.NOT_VIBRATING,
  isDisabled: false,
};
const SLOUCHING = {...UPRIGHT, postureStatus: PostureStatus.SLOUCH};
const VIBRATING = {...SLOUCHING, vibrationStatus: VibrationStatus.VIBRATING};

let clock: DelayCountdown;
const face = () => `${DelayMode[clock.face.mode]} ${clock.face.seconds}`;
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  clock = new DelayCountdown();
  clock.follow(UPRIGHT);
});
afterEach(() => {
  clock.stop();
  jest.useRealTimers();
});

test('a slouch counts down to the vibration, and sitting up ends both', () => {
  expect(face()).toBe('ICON 30');
  clock.follow(SLOUCHING);
  pass(10);
  expect(face()).toBe('COUNTER 20');
  clock.follow({...SLOUCHING, delay: 5});
  pass(7);
  expect(face()).toBe('COUNTER 0');
  clock.follow({...VIBRATING, delay: 5});
  clock.follow({...SLOUCHING, delay: 5});
  pass(2);
  expect(face()).toBe('VIBRATING 5');
  clock.follow({...VIBRATING, delay: 5});
  expect(clock.face.vibrations).toBe(2);
  clock.follow({...UPRIGHT, delay: 5});
  expect(face()).toBe('ICON 5');
});

test.each<[string, DelayInputs, string]>([
  ['vibrates already', VIBRATING, 'VIBRATING 30'],
  ['does not vibrate at all', {...SLOUCHING, isDisabled: true}, 'ICON 30'],
  ['has gone, with its settings', {...UPRIGHT, delay: undefined}, 'ICON 30'],
])('a sensor that %s', (_, inputs, expected) => {
  clock.follow(inputs);
  pass(2);
  expect(face()).toBe(expected);
});
