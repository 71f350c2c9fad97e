/*
 * Runs SlideshowPlayer against a real ScreenSlideshowHandler, with fakes for the camera, the voice
 * and the clock. Calls to the fakes land in events with the second they came in, and each film
 * leaves its note in notes, so a test can check both when filming ran and whether the film counts.
 * A screen is opened before start(), as the player begins from the handler's current screen.
 */
import {createConfiguration} from '@simulator/server/assessment/configuration';
import {ScreenSlideshowHandler} from '../../flow/ScreenSlideshowHandler';
import type {RecordingNote} from '../../kit/Camera';
import {SlideshowPlayer} from './SlideshowPlayer';

const SCREENS = createConfiguration('media')[0]?.sets[0]?.screens ?? [];
/** Positions among the screens of a set. */
const COUNTDOWN = 2;
const RECORDING = 3;

let slideshow: ScreenSlideshowHandler;
let player: SlideshowPlayer;
let notes: RecordingNote[];
/** In place of the screens' own. */
let seconds: number | undefined;
/** What has happened, and in which second. */
let events: [number, string][];

const openAt = (index: number) => {
  const screen = SCREENS[index];
  if (!screen) {
    throw new Error('The set has no such screen');
  }
  slideshow.setCurrentScreen({screen, index});
};

const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  const start = Date.now();
  events = [];
  notes = [];
  seconds = undefined;
  const note = (event: string) => events.push([(Date.now() - start) / 1000, event]);
  slideshow = new ScreenSlideshowHandler();
  slideshow.setCurrentScreens(SCREENS);
  player = new SlideshowPlayer(slideshow, {
    camera: {startRecording: () => note('film'), stopRecording: () => note('stop')},
    voice: {pause: () => note('hush'), resume: () => note('speak')},
    // The player has to hold this very object, because a failing camera reports by setting
    // isInterrupted on it.
    createNote: () => {
      const made = {testKey: 'FULL_SQUAT', setIndex: 0, isInterrupted: false};
      notes.push(made);
      return made;
    },
    getDuration: ({durationInSec}) => seconds ?? durationInSec,
    onLastScreen: () => note('end'),
  });
});
afterEach(() => jest.useRealTimers());

const isInterrupted = () => notes.map(note => note.isInterrupted);

test('a set is filmed from the last second of its countdown to the end of its recording screen', () => {
  openAt(0);
  player.start();
  pass(60);
  // A screen of n seconds takes n + 1, as another second passes after 0. The countdown screen
  // opens at 7 with 5, shows 1 at 11 and ends at 13; the 16 s recording screen reaches 0 at 29,
  // and the last screen ends at 32.
  expect(events).toEqual([
    [11, 'film'],
    [29, 'stop'],
    [32, 'end'],
  ]);
  expect(isInterrupted()).toEqual([false]);
});

test('after a tap the set is filmed again, and only the second film counts', () => {
  openAt(COUNTDOWN);
  player.start();
  pass(10);
  expect(player.recordedSeconds).toBe(4);
  player.tap();
  pass(20);
  expect(slideshow.isStoppedDialogVisible).toBe(true);
  player.restart();
  expect(slideshow.isStoppedDialogVisible).toBe(false);
  pass(30);
  expect(events).toEqual([
    [4, 'film'],
    [10, 'stop'],
    [34, 'film'],
    [52, 'stop'],
    [55, 'end'],
  ]);
  expect(isInterrupted()).toEqual([true, false]);
});

test.each([1, 8])('a camera that fails after %s s stops the set', seconds => {
  openAt(COUNTDOWN);
  player.start();
  // After 1 s the countdown screen still stands, and the failure is noticed on entering the
  // recording screen at 6 s. After 8 s the next tick notices it.
  pass(4 + seconds);
  const [note] = notes;
  if (note) {
    note.isInterrupted = true;
  }
  pass(2);
  expect(slideshow.isStoppedDialogVisible).toBe(true);
  expect(player.isRecording).toBe(false);
});

test('a tap in the second after the recording changes nothing', () => {
  openAt(COUNTDOWN);
  player.start();
  // 6 s of countdown screen and 16 s of recording: the countdown is 0 and the film is closed,
  // though the screen stands until 23 s.
  pass(22);
  player.tap();
  expect(slideshow.isStoppedDialogVisible).toBe(false);
  expect(isInterrupted()).toEqual([false]);
});

test.each([
  [3, []],
  [4, ['film', 'stop']],
  [5, ['film', 'stop']],
])('the question about the exit holds a countdown and its film after %s s', (seconds, before) => {
  // After 3 s the countdown is 2 and nothing is filmed yet. After 4 and 5 s it is 1 and 0, so the
  // running film is cut off and a new one starts as soon as the user stays.
  openAt(COUNTDOWN);
  player.start();
  pass(seconds);
  const {countdown} = player;
  player.askForExit();
  pass(30);
  expect(player.countdown).toBe(countdown);
  player.dismissExit();
  pass(10);
  expect(slideshow.currentScreen?.index).toBe(RECORDING);
  expect(events.map(([, event]) => event)).toEqual([...before, 'hush', 'speak', 'film']);
});

test('whoever leaves the app is not filmed, and the set begins again', () => {
  openAt(COUNTDOWN);
  player.start();
  pass(4);
  player.leave();
  pass(60);
  player.comeBack();
  expect(player.countdown).toBe(5);
  pass(10);
  player.leave();
  player.comeBack();
  expect(slideshow.isStoppedDialogVisible).toBe(true);
  expect(isInterrupted()).toEqual([true, true]);
});

test('a stopped recording is still stopped after a look at the instructions', () => {
  openAt(COUNTDOWN);
  const end = player.start();
  pass(10);
  player.tap();
  slideshow.setIsInstructionsPress(true);
  end();
  slideshow.setIsInstructionsPress(false);
  // Starting again must not enter the stopped screen, as that would clear the interruption and
  // play on; the player waits until restart() changes the current screen.
  player.start();
  pass(60);
  expect(slideshow.isStoppedDialogVisible).toBe(true);
  player.restart();
  pass(5);
  expect(isInterrupted()).toEqual([true, false]);
});

test('with films from the phone each screen takes two seconds, and the camera runs for three', () => {
  seconds = 1;
  openAt(0);
  player.start();
  pass(60);
  // The countdown screen opens at 4 with 1 left, so filming starts at once; the recording screen
  // opens at 6 and reaches 0 at 7.
  expect(events).toEqual([
    [4, 'film'],
    [7, 'stop'],
    [10, 'end'],
  ]);
});
