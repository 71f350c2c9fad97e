import {
  DocumentDirectoryPath,
  downloadFile,
  exists,
  mkdir,
  moveFile,
  read,
  readdir,
  stat,
  unlink,
} from '@dr.pogodin/react-native-fs';
import type {Files} from './types';

export const files: Files = {
  documentsFolder: DocumentDirectoryPath,
  makeFolder: path => mkdir(path, {NSURLIsExcludedFromBackupKey: true}),
  list: readdir,
  exists,
  getSize: async path => {
    const status = await stat(path);
    if (!status.isFile()) {
      throw new Error(`Not a file: ${path}`);
    }
    return status.size;
  },
  read: (path, position, length) => read(path, length, position, 'base64'),
  download: async (fromUrl, toFile, readTimeout) => {
    const {promise} = downloadFile({fromUrl, toFile, readTimeout, background: true});
    return (await promise).statusCode;
  },
  move: async (from, to) => {
    if (await exists(to)) {
      await unlink(to);
    }
    await moveFile(from, to);
  },
  remove: unlink,
};
