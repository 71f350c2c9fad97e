import {decodeUintByteArray} from '../../../src/utils/base64.ts';
import {files as disk, encodeAll} from './keptData.ts';

/** What the network answers to a download; the content in base64. */
export interface Download {
  status: number;
  content: string;
}

const nothing = () => {};

/** The native half of the files' library. */
export const createFiles = (download: (url: string) => Promise<Download>) => {
  const get = (path: string): Uint8Array | null => {
    const content = disk.get(path);
    if (content === undefined) {
      throw new Error(`There is no ${path}`);
    }
    return content;
  };
  const describe = (path: string) => {
    const content = get(path);
    const type = content ? 'file' : 'folder';
    return {path, name: path.split('/').at(-1), size: content?.length ?? 0, type};
  };

  return {
    getConstants: () => ({
      DocumentDirectoryPath: '/documents',
      CachesDirectoryPath: '/caches',
      FileTypeRegular: 'file',
      FileTypeDirectory: 'folder',
    }),
    exists: async (path: string) => disk.has(path),
    stat: async (path: string) => describe(path),
    read: async (path: string, length: number, position: number) =>
      encodeAll((get(path) ?? new Uint8Array()).subarray(position, position + length)),
    mkdir: async (path: string) => {
      disk.set(path, null);
    },
    readDir: async (folder: string) =>
      [...disk.keys()]
        .filter(path => path.slice(0, path.lastIndexOf('/')) === folder)
        .map(describe),
    moveFile: async (from: string, to: string) => {
      disk.set(to, get(from));
      disk.delete(from);
    },
    unlink: async (removed: string) => {
      for (const path of disk.keys()) {
        if (path === removed || path.startsWith(`${removed}/`)) {
          disk.delete(path);
        }
      }
    },
    downloadFile: async (order: {jobId: number; fromUrl: string; toFile: string}) => {
      const {status, content} = await download(order.fromUrl);
      const bytes = decodeUintByteArray(content);
      disk.set(order.toFile, bytes);
      return {jobId: order.jobId, statusCode: status, bytesWritten: bytes.length};
    },
    stopDownload: nothing,
    onDownloadBegin: () => ({remove: nothing}),
    onDownloadProgress: () => ({remove: nothing}),
    onDownloadResumable: () => ({remove: nothing}),
  };
};
