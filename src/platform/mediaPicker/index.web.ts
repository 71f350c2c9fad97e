import {simulatedFiles} from '../simulatedFiles';
import type {MediaPicker} from './types';

/** Asks for a video of the computer that the browser runs on. */
const chooseFile = (): Promise<File> =>
  new Promise((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'video/*';
    const settle = () => {
      const [file] = input.files ?? [];
      file ? resolve(file) : reject(new Error('No video was picked'));
    };
    input.addEventListener('change', settle);
    input.addEventListener('cancel', settle);
    input.click();
  });

export const mediaPicker: MediaPicker = {
  pickVideo: async () => {
    const file = await chooseFile();
    const path = `/picked/${file.name}`;
    await simulatedFiles.write(path, new Uint8Array(await file.arrayBuffer()));
    return path;
  },
};
