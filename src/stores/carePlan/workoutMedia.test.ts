import {AudioService} from '@/services/audio/AudioService';
import {loadSounds} from './workoutMedia';

test('before a lesson without sounds, those of the exercise fall silent but stay loaded', async () => {
  const url = 'https://media.example/well-done.mp3';
  await AudioService.loadAudio({url});
  await AudioService.play(url);
  await loadSounds([]);
  expect([AudioService.isPlaying(url), AudioService.sounds.has(url)]).toEqual([false, true]);
  await AudioService.unloadAudio();
});
