import {simulatedPhone} from '@/platform/simulatedPhone';
import {Logger} from '@/services/logger/Logger';
import {AudioPlayback, type PlaybackStatus} from './AudioService';

const SPEECH = 'https://media.example/speech.mp3';
const BEEP = 'https://media.example/beep.mp3';
const TIMED_OUT = {isLoaded: false, error: 'Timeout'};

let player: AudioPlayback;
let events: (string | undefined)[];

beforeEach(async () => {
  jest.useFakeTimers();
  simulatedPhone.reset();
  simulatedPhone.turn({soundLength: 2000});
  events = [];
  jest.spyOn(Logger, 'log').mockImplementation((...record) => {
    events.push(record[2]);
  });
  player = new AudioPlayback();
  await player.loadAudio({url: SPEECH});
  await player.loadAudio({url: BEEP});
});

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** What a workout hears while it waits for a sound. */
const listen = (url: string, timeout?: number) => {
  const reports: PlaybackStatus[] = [];
  player.subscribe(url, status => reports.push(status), timeout);
  return reports;
};

const isFinished = (status: PlaybackStatus) => status.isLoaded && status.didJustFinish;

test('a sound plays alone, and for as long as it takes', async () => {
  await player.play(SPEECH);
  await player.play(BEEP);
  expect([player.isPlaying(SPEECH), player.isPlaying(BEEP)]).toEqual([false, true]);
  const reports = listen(BEEP);
  await jest.advanceTimersByTimeAsync(1999);
  expect(reports.some(isFinished)).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(reports.some(isFinished)).toBe(true);
});

test('a sound that is stopped before it has begun stays silent', async () => {
  await Promise.all([player.play(SPEECH), player.playOver(BEEP), player.stopAll()]);
  expect([player.isPlaying(SPEECH), player.isPlaying(BEEP)]).toEqual([false, false]);
  await Promise.all([player.play(SPEECH), player.play(BEEP)]);
  expect([player.isPlaying(SPEECH), player.isPlaying(BEEP)]).toEqual([false, true]);
});

test('a beep over a spoken text starts anew and leaves the text playing more quietly', async () => {
  await player.play(SPEECH);
  await player.playOver(BEEP);
  await jest.advanceTimersByTimeAsync(1500);
  await player.playOver(BEEP);
  expect(player.sounds.get(SPEECH)).toMatchObject({volume: 0.5});
  expect(player.isPlaying(SPEECH)).toBe(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect([player.isPlaying(SPEECH), player.isPlaying(BEEP)]).toEqual([false, true]);
});

test('a paused sound goes on from where it was', async () => {
  await player.play(SPEECH);
  await jest.advanceTimersByTimeAsync(1500);
  await player.pause(SPEECH);
  await jest.advanceTimersByTimeAsync(5000);
  await player.resume(SPEECH);
  await jest.advanceTimersByTimeAsync(499);
  expect(player.isPlaying(SPEECH)).toBe(true);
  await jest.advanceTimersByTimeAsync(1);
  expect(player.isPlaying(SPEECH)).toBe(false);
});

test('what was stopped while the user was away stays silent on their return', async () => {
  await player.play(SPEECH);
  await jest.advanceTimersByTimeAsync(500);
  simulatedPhone.turn({appState: 'background'});
  await player.stop(SPEECH);
  simulatedPhone.turn({appState: 'active'});
  await jest.advanceTimersByTimeAsync(0);
  expect(player.isPlaying(SPEECH)).toBe(false);
});

describe('the watchdog', () => {
  test('answers for a sound that never starts, whatever the idle player reports', async () => {
    simulatedPhone.turn({sounds: 'fail to start'});
    const reports = listen(SPEECH, 6000);
    await player.play(SPEECH);
    await jest.advanceTimersByTimeAsync(5999);
    expect(reports.length).toBeGreaterThan(0);
    expect(reports).not.toContainEqual(TIMED_OUT);
    await jest.advanceTimersByTimeAsync(1);
    expect(reports.at(-1)).toEqual(TIMED_OUT);
    expect(events).toEqual(['play_audio_error', 'subscribed_listener_stop_audio_error']);
  });

  test('answers for a sound that is not there, and keeps quiet once one plays', async () => {
    const missing = listen('https://media.example/missing.mp3', 6000);
    const playing = listen(SPEECH, 1000);
    await player.play(SPEECH);
    await jest.advanceTimersByTimeAsync(6000);
    expect(missing).toEqual([TIMED_OUT]);
    expect(playing).not.toContainEqual(TIMED_OUT);
  });

  test('ends with its subscription', async () => {
    const reports = listen('https://media.example/missing.mp3', 6000);
    player.subscribe('https://media.example/missing.mp3');
    await jest.advanceTimersByTimeAsync(6000);
    expect(reports).toEqual([]);
  });
});

test('what was unloaded stays silent until it is loaded again', async () => {
  await player.unloadAudio();
  await player.play(SPEECH);
  expect(events).toEqual([]);
  await player.loadAudio({url: SPEECH});
  await player.play(SPEECH);
  expect(player.isPlaying(SPEECH)).toBe(true);
});

test('a sound that cannot be loaded says so to whoever loads it', async () => {
  simulatedPhone.turn({sounds: 'fail to load'});
  await player.unloadAudio();
  await expect(player.loadAudio({url: SPEECH})).rejects.toThrow('Cannot load');
  await expect(player.loadAudio({url: SPEECH})).resolves.toBeUndefined();
  await expect(player.loadAudio(undefined)).rejects.toThrow('not downloaded');
  expect(player.sounds.size).toBe(1);
});
