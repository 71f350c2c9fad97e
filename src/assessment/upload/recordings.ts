import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {RECORDINGS_FOLDER} from '@/platform/camera/recordingPaths';
import {files} from '@/platform/files';
import {gallery} from '@/platform/gallery';
import {Logger} from '@/services/logger/Logger';
import {unawaited} from '@/utils/unawaited';

/** By the path of a film: ends when the gallery has its copy, or can't have it. */
const copies = new Map<string, Promise<void>>();

async function copyToGallery(path: string): Promise<void> {
  try {
    await gallery.saveVideo(path);
    Logger.log(
      LogSeverity.INFO,
      LogTag.PHOTO_GALLERY,
      QAEvents.SAVE_TO_GALLERY_SUCCESS,
      'info: save to gallery successful',
    );
  } catch (error) {
    Logger.log(
      LogSeverity.ERROR,
      LogTag.PHOTO_GALLERY,
      QAEvents.SAVE_TO_GALLERY_ERROR,
      `error: ${error}`,
    );
  }
}

/** Puts a copy of the film where the user finds it. The phone must allow it. */
export function saveToGallery(path: string): void {
  copies.set(
    path,
    copyToGallery(path).finally(() => copies.delete(path)),
  );
}

/** Nobody needs the film any more. Files that did not come from the camera stay. */
export function discardRecording(path: string): void {
  const remove = async () => {
    await copies.get(path);
    await files.remove(path);
  };
  if (path.startsWith(`${RECORDINGS_FOLDER}/`)) {
    unawaited('Deleting a recording', remove());
  }
}

/** Also finds those that were left when the app was closed. */
export async function discardAllRecordings(): Promise<void> {
  for (const name of await files.list(RECORDINGS_FOLDER)) {
    discardRecording(`${RECORDINGS_FOLDER}/${name}`);
  }
}
