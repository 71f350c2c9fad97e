import {ControllerCommand} from './ControllerCommand';
import {VideoPlayback} from './VideoPlayback';

const {PLAY_PAUSE, SCREEN_TOUCH, SEEKING_START, SEEKING_FINISH} = ControllerCommand;

const outcomes = {onComplete: jest.fn(), onSkip: jest.fn()};
const seek = jest.fn();
let playback: VideoPlayback;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Without the time that a fade takes.
  playback = new VideoPlayback({fadeOverlay: (_, onEnd) => onEnd(), seek}, outcomes);
});
afterEach(() => jest.useRealTimers());

test('a video waits until it is enabled', () => {
  playback.handleLoad(90);
  expect(playback).toMatchObject({isPaused: true, duration: 90});
  playback.enable();
  expect(playback.isPaused).toBe(false);
});

test('the controls leave a playing video, and stay with a paused one', () => {
  playback.enable();
  playback.toggleControls();
  jest.advanceTimersByTime(2999);
  expect(playback.areControlsShown).toBe(true);
  jest.advanceTimersByTime(1);
  expect(playback.areControlsShown).toBe(false);

  playback.toggleControls();
  playback.handleCommand(PLAY_PAUSE);
  jest.advanceTimersByTime(10_000);
  expect(playback).toMatchObject({isPaused: true, areControlsShown: true});

  playback.handleCommand(PLAY_PAUSE);
  expect(playback).toMatchObject({isPaused: false, areControlsShown: false});
});

test('the controls stay for whoever has to find them by ear', () => {
  playback.enable();
  playback.keepControls(true);
  playback.toggleControls();
  playback.handleCommand(SEEKING_START);
  playback.handleCommand(SEEKING_FINISH);
  jest.advanceTimersByTime(60_000);
  expect(playback).toMatchObject({isPaused: false, areControlsShown: true});
});

test('a command without controls only shows them', () => {
  playback.enable();
  playback.handleCommand(PLAY_PAUSE);
  expect(playback).toMatchObject({isPaused: false, areControlsShown: true});
  playback.handleCommand(SCREEN_TOUCH);
  expect(playback.areControlsShown).toBe(false);
});

test('the finger leads while it drags', () => {
  playback.enable();
  playback.toggleControls();
  playback.handleCommand(SEEKING_START);
  playback.seekTo(12.5);
  playback.handleProgress(3);
  jest.advanceTimersByTime(10_000);
  expect(playback).toMatchObject({currentTime: 12.5, areControlsShown: true});
  expect(seek).toHaveBeenCalledWith(12.5);

  playback.handleCommand(SEEKING_FINISH);
  playback.handleProgress(13);
  expect(playback).toMatchObject({currentTime: 13, areControlsShown: false});
});

test.each([PLAY_PAUSE, SEEKING_START])('%s keeps controls that have begun to fade', command => {
  let endFade = () => {};
  const fadeOverlay = (opacity: 0 | 1, onEnd: () => void) => {
    endFade = opacity === 0 ? onEnd : () => {};
  };
  playback = new VideoPlayback({fadeOverlay, seek}, outcomes);
  playback.enable();
  playback.toggleControls();
  jest.advanceTimersByTime(3000);
  playback.handleCommand(command);
  endFade();
  expect(playback.areControlsShown).toBe(true);
});

test.each([
  ['closed twice', ['skip', 'skip'], [0, 1]],
  ['closed after its end', ['handleEnd', 'skip'], [1, 0]],
  ['over after it failed', ['skip', 'handleEnd'], [0, 1]],
] as const)('a video that is %s has one outcome', (_, steps, [completed, skipped]) => {
  playback.enable();
  for (const step of steps) {
    playback[step]();
  }
  expect(outcomes.onComplete).toHaveBeenCalledTimes(completed);
  expect(outcomes.onSkip).toHaveBeenCalledTimes(skipped);
});

test('a skipped video stays paused', () => {
  playback.skip();
  playback.enable();
  playback.toggleControls();
  playback.handleCommand(PLAY_PAUSE);
  expect(playback.isPaused).toBe(true);
});
