import {FrameClock} from './FrameClock';

const draw = jest.fn();
const onFinish = jest.fn();
let clock: FrameClock;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  clock = new FrameClock(draw, onFinish);
});
afterEach(() => jest.useRealTimers());

test('a play takes its time in either direction and ends on its last frame', () => {
  clock.play({from: 50, to: 0, framesPerMs: 0.025, isLoop: false});
  jest.advanceTimersByTime(1000);
  expect(clock.frame).toBeCloseTo(25, -1);
  expect(onFinish).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1100);
  expect(clock.frame).toBe(0);
  expect(onFinish.mock.calls).toEqual([[false]]);
});

test('a loop goes on until something takes its place', () => {
  clock.play({from: 10, to: 20, framesPerMs: 0.01, isLoop: true});
  jest.advanceTimersByTime(10_500);
  expect(clock.frame).toBeGreaterThan(13);
  expect(clock.frame).toBeLessThan(17);
  clock.show(3);
  jest.advanceTimersByTime(1000);
  expect(clock.frame).toBe(3);
  expect(onFinish.mock.calls).toEqual([[true]]);
});

test('a paused loop goes on from where it was, and repeats whole', () => {
  clock.play({from: 0, to: 100, framesPerMs: 0.01, isLoop: true});
  jest.advanceTimersByTime(6000);
  clock.pause();
  jest.advanceTimersByTime(60_000);
  expect(clock.frame).toBeCloseTo(60, -1);
  clock.resume();
  jest.advanceTimersByTime(8000);
  expect(clock.frame).toBeCloseTo(40, -1);
  expect(onFinish).not.toHaveBeenCalled();

  clock.pause();
  clock.stop();
  clock.resume();
  expect(jest.getTimerCount()).toBe(0);
});
