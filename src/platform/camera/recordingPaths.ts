import {files} from '@/platform/files';

/** Where the films of the camera lie until they are deleted. */
export const RECORDINGS_FOLDER = `${files.temporaryFolder}/recordings`;

let count = 0;

export const createRecordingPath = (): string => {
  count += 1;
  return `${RECORDINGS_FOLDER}/${Date.now()}-${count}.mp4`;
};
