import {
  CachesDirectoryPath,
  DocumentDirectoryPath,
  downloadFile,
  exists,
  mkdir,
  moveFile,
  read,
  readdir,
  stat,
  stopDownload,
  unlink,
} from '@dr.pogodin/react-native-fs';
import {File} from 'expo-file-system';
import {SilenceWatch} from '@/utils/SilenceWatch';
import type {Files} from './types';

/** ms */
const PROGRESS_INTERVAL = 1000;

/**
 * iOS repeats a silent background transfer for an hour, and never settles one that broke off and
 * could go on. So it ends here.
 */
async function download(fromUrl: string, toFile: string, readTimeout: number): Promise<number> {
  let breakOff = () => {};
  const broken = new Promise<never>((_, reject) => {
    breakOff = () => reject(new Error('The download broke off'));
  });
  const watch = new SilenceWatch(readTimeout, () => {
    stopDownload(jobId);
    breakOff();
  });
  const {jobId, promise} = downloadFile({
    fromUrl,
    toFile,
    readTimeout,
    background: true,
    progressInterval: PROGRESS_INTERVAL,
    begin: watch.noteSign,
    progress: watch.noteSign,
    resumable: () => breakOff(),
  });
  watch.start();
  try {
    return (await Promise.race([promise, broken])).statusCode;
  } finally {
    watch.stop();
  }
}

export const files: Files = {
  documentsFolder: DocumentDirectoryPath,
  temporaryFolder: CachesDirectoryPath,
  makeFolder: path => mkdir(path, {NSURLIsExcludedFromBackupKey: true}),
  list: async folder => ((await exists(folder)) ? readdir(folder) : []),
  exists,
  getSize: async path => {
    const status = await stat(path);
    if (!status.isFile()) {
      throw new Error(`Not a file: ${path}`);
    }
    return status.size;
  },
  read: (path, position, length) => read(path, length, position, 'base64'),
  readAtOnce: path => new File(`file://${path}`).base64Sync(),
  download,
  move: async (from, to) => {
    if (await exists(to)) {
      await unlink(to);
    }
    await moveFile(from, to);
  },
  remove: unlink,
};
