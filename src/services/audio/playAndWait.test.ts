import {simulatedPhone} from '@/platform/simulatedPhone';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {AudioService} from './AudioService';
import {playAndWait, type SoundOutcome} from './playAndWait';
import {SpokenCues} from './SpokenCues';

const SPEECH = 'https://media.example/speech.mp3';
const BEEP = 'https://media.example/beep.mp3';

globalThis.fetch = async () => new Response('a sound');

beforeAll(async () => {
  await AssetsRepository.getAsset(SPEECH);
  await AssetsRepository.getAsset(BEEP);
});

beforeEach(async () => {
  jest.useFakeTimers();
  simulatedPhone.reset();
  simulatedPhone.turn({soundLength: 3000});
  await AudioService.unloadAudio();
});

afterEach(() => jest.useRealTimers());

/** When the waiting ended, in ms, and how. */
const follow = (waiting: Promise<SoundOutcome>) => {
  const start = Date.now();
  const ends: [ms: number, outcome: SoundOutcome][] = [];
  void waiting.then(outcome => ends.push([Date.now() - start, outcome]));
  return ends;
};

const playAnother = async () => {
  await jest.advanceTimersByTimeAsync(1000);
  await AudioService.loadAudio({url: BEEP});
  await AudioService.play(BEEP);
};
const unload = async () => {
  await jest.advanceTimersByTimeAsync(1000);
  await AudioService.unloadAudio();
};

test.each<
  [
    string,
    string | undefined,
    Partial<typeof simulatedPhone.switches>,
    (() => Promise<void>) | null,
    [number, SoundOutcome],
  ]
>([
  ['at the end', SPEECH, {}, null, [3000, 'played']],
  ['when another sound stops it', SPEECH, {}, playAnother, [1200, 'stopped']],
  ['2 s after its length when it never reports an end', SPEECH, {}, unload, [5000, 'failed']],
  ['at once without a sound', undefined, {}, null, [0, 'failed']],
  ['at once when the file is missing', 'https://media.example/no.mp3', {}, null, [0, 'failed']],
  ['at once when it cannot be loaded', SPEECH, {sounds: 'fail to load'}, null, [0, 'failed']],
  ['at once when it cannot start', SPEECH, {sounds: 'fail to start'}, null, [0, 'failed']],
])('the waiting ends %s', async (_, url, switches, meanwhile, end) => {
  simulatedPhone.turn(switches);
  const ends = follow(playAndWait(url));
  await meanwhile?.();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(ends).toEqual([end]);
});

test('a sound that another one silences before it begins counts as stopped', async () => {
  await Promise.all([SPEECH, BEEP].map(url => AudioService.loadAudio({url})));
  const ends = follow(playAndWait(SPEECH));
  while (!AudioService.isWanted(SPEECH)) {
    await null;
  }
  await AudioService.play(BEEP);
  expect(ends).toEqual([[0, 'stopped']]);
});

test('a paused sound is waited for anew, from where it was', async () => {
  const first = new AbortController();
  const given = follow(playAndWait(SPEECH, {signal: first.signal}));
  await jest.advanceTimersByTimeAsync(1000);
  first.abort();
  await AudioService.pause(SPEECH);
  await jest.advanceTimersByTimeAsync(60_000);
  const resumed = follow(playAndWait(SPEECH, {isResumed: true}));
  await jest.advanceTimersByTimeAsync(10_000);
  expect([given, resumed]).toEqual([[], [[2000, 'played']]]);
});

test('a text that was interrupted by the user’s absence is spoken to its end when the page goes on', async () => {
  const cues = new SpokenCues();
  cues.start([SPEECH, BEEP], 0);
  await jest.advanceTimersByTimeAsync(1000);
  simulatedPhone.turn({appState: 'background'});
  await jest.advanceTimersByTimeAsync(1000);
  cues.pause();
  simulatedPhone.turn({appState: 'active'});
  await jest.advanceTimersByTimeAsync(1000);
  const isHeard = () => [AudioService.isPlaying(SPEECH), AudioService.isPlaying(BEEP)];
  expect(isHeard()).toEqual([false, false]);
  cues.resume();
  await jest.advanceTimersByTimeAsync(1900);
  expect(isHeard()).toEqual([true, false]);
  await jest.advanceTimersByTimeAsync(200);
  expect(isHeard()).toEqual([false, true]);
});
