import {AudioPlayer} from '@simulator/phone/native/libraries';
import {AudioModule} from 'expo-audio';
import {phone} from '../phone';
import {audio} from './index';
import {noteFilm} from './sharedSession';

const FILE = 'file:///speech.mp3';

const loadSound = () => {
  const sound = audio.createSound(FILE);
  const loading = sound.load();
  const player = AudioPlayer.latest;
  const report = (isLoaded: boolean, error: string | null = null) =>
    player.emit('playbackStatusUpdate', {isLoaded, error});
  return {sound, loading, player, report};
};

test('a file that cannot be loaded neither plays nor gets a position', async () => {
  const {sound, loading, player, report} = loadSound();
  report(false);
  report(false, 'No such file');
  await expect(loading).rejects.toThrow('No such file');
  await expect(sound.play()).rejects.toThrow('not loaded');
  await sound.stop();
  expect(player.calls).toEqual([`replace ${FILE}`, 'pause']);
});

test('a loaded sound stops at its start', async () => {
  const {sound, loading, player, report} = loadSound();
  report(true);
  await loading;
  await sound.play();
  await sound.stop();
  expect(player.calls).toEqual([`replace ${FILE}`, 'play', 'pause', 'seekTo 0']);
});

test('nobody waits for a sound that was unloaded meanwhile', async () => {
  const {sound, loading, player} = loadSound();
  await Promise.all([expect(loading).rejects.toThrow('unloaded'), sound.unload()]);
  expect(player.calls).toContain('release');
});

test('the end of a sound leaves the film of an iPhone its session', () => {
  expect(loadSound().player.keepsSessionActive).toBe(phone.os === 'ios');
});

test('after a film, sounds silence other apps again', async () => {
  const setMode = jest.spyOn(AudioModule, 'setAudioModeAsync');
  await audio.playAlone();
  const {sound, loading, report} = loadSound();
  report(true);
  await loading;
  await sound.play();
  expect(setMode).toHaveBeenCalledTimes(1);
  noteFilm();
  await sound.play();
  expect(setMode).toHaveBeenCalledTimes(phone.os === 'ios' ? 2 : 1);
});
