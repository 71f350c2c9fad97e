import {simulatedFiles} from '../simulatedFiles';
import type {Files} from './types';

const PIECE = 0x8000;

const toBase64 = (bytes: Uint8Array): string => {
  let text = '';
  for (let start = 0; start < bytes.length; start += PIECE) {
    text += String.fromCharCode(...bytes.subarray(start, start + PIECE));
  }
  return btoa(text);
};

export const files: Files = {
  documentsFolder: '/simulated-phone/documents',
  temporaryFolder: '/simulated-phone/temporary',
  makeFolder: async () => {},
  list: async folder => {
    const paths = await simulatedFiles.listPaths();
    return paths
      .filter(path => path.startsWith(`${folder}/`))
      .map(path => path.slice(folder.length + 1));
  },
  exists: async path => (await simulatedFiles.listPaths()).includes(path),
  getSize: async path => (await simulatedFiles.read(path)).length,
  read: async (path, position, length) =>
    toBase64((await simulatedFiles.read(path)).subarray(position, position + length)),
  readAtOnce: path => toBase64(simulatedFiles.readAtOnce(path)),
  download: async (url, path) => {
    const response = await fetch(url);
    await simulatedFiles.write(path, new Uint8Array(await response.arrayBuffer()));
    return response.status;
  },
  move: async (from, to) => {
    await simulatedFiles.write(to, await simulatedFiles.read(from));
    await simulatedFiles.remove(from);
  },
  remove: simulatedFiles.remove,
};
