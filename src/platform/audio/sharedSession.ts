import {type AudioMode, setAudioModeAsync} from 'expo-audio';
import {phone} from '../phone';

let mode: Partial<AudioMode> | undefined;
let isTaken = false;

/** How the app's sounds get on with other apps and with the silent switch. */
export async function setUpSession(newMode: Partial<AudioMode>): Promise<void> {
  mode = newMode;
  isTaken = false;
  await setAudioModeAsync(newMode);
}

/** On iPhones all players share one session, and a film sets it up in its own way. */
export const noteFilm = (): void => {
  isTaken = phone.os === 'ios';
};

/** Before a sound plays. */
export async function takeSessionBack(): Promise<void> {
  if (isTaken && mode) {
    await setUpSession(mode);
  }
}
