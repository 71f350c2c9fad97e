import {audio} from './index';

type Listener = (status: {isLoaded: boolean; error: string | null}) => void;

/** The phone's player, as far as a sound can go wrong in it. */
class Player {
  listeners = new Set<Listener>();
  replace = jest.fn();
  play = jest.fn();
  pause = jest.fn();
  seekTo = jest.fn(async () => {});
  release = jest.fn();

  addListener(_event: string, listener: Listener) {
    this.listeners.add(listener);
    return {remove: () => this.listeners.delete(listener)};
  }

  report(isLoaded: boolean, error: string | null = null) {
    for (const listener of [...this.listeners]) {
      listener({isLoaded, error});
    }
  }
}

let mockPlayer: Player;
jest.mock('expo-audio', () => ({createAudioPlayer: () => mockPlayer}));

beforeEach(() => {
  mockPlayer = new Player();
});

test('a file that cannot be loaded neither plays nor gets a position', async () => {
  const sound = audio.createSound('file:///missing.mp3');
  const loading = sound.load();
  mockPlayer.report(false);
  mockPlayer.report(false, 'No such file');
  await expect(loading).rejects.toThrow('No such file');
  await expect(sound.play()).rejects.toThrow('not loaded');
  await sound.stop();
  expect(mockPlayer.seekTo).not.toHaveBeenCalled();
});

test('a loaded sound stops at its start', async () => {
  const sound = audio.createSound('file:///speech.mp3');
  const loading = sound.load();
  mockPlayer.report(true);
  await loading;
  await sound.play();
  await sound.stop();
  expect(mockPlayer.seekTo).toHaveBeenCalledWith(0);
});

test('nobody waits for a sound that was unloaded meanwhile', async () => {
  const sound = audio.createSound('file:///speech.mp3');
  const loading = sound.load();
  await Promise.all([expect(loading).rejects.toThrow('unloaded'), sound.unload()]);
  expect(mockPlayer.release).toHaveBeenCalled();
});
