import {CHUNK_SIZE, type SupportedFileExtension} from '@/constants/appConstants';
import {FS_ASSETS_PATH} from '@/constants/mediaFolder';
import {files} from '@/platform/files';
import {isWebPageFile} from '@/services/refusals';
import {decodeString} from '@/utils/base64';
import {parseByteFile, parseJsonFile} from '@/utils/cachedFiles';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {getMD5Hash} from '@/utils/md5';
import {AssetsRepositoryError, AssetsRepositoryErrorType} from './AssetsRepositoryError';
import type {CachedAsset} from './CachedAsset';

/** Films and sounds are played from their file. Held in memory, those of a plan would fill it on some phones. */
const isPlayed = (type: SupportedFileExtension) => type === 'mp3' || type === 'mp4';

/** How much of a file tells what it is, in bytes. */
const BEGINNING = 750;

/** No single read carries more than one piece, whose size is a multiple of 3: base64 can be joined. */
async function readBase64(path: string, limit: number): Promise<string> {
  const size = Math.min(await files.getSize(path), limit);
  const pieces = Array.from({length: Math.ceil(size / CHUNK_SIZE)}, (_, index) => {
    const start = index * CHUNK_SIZE;
    return files.read(path, start, Math.min(CHUNK_SIZE, size - start));
  });
  return (await Promise.all(pieces)).join('');
}

function parseFile(base64: string, url: string, type: SupportedFileExtension): CachedAsset {
  if (isWebPageFile(decodeString(base64.slice(0, (BEGINNING / 3) * 4)))) {
    throw new Error('A web page came in place of the file');
  }
  if (type === 'json') {
    return {url, type, file: parseJsonFile(base64)};
  }
  if (isPlayed(type)) {
    return {
      url,
      type,
      get file() {
        return files.readAtOnce(getPath(url, type));
      },
    };
  }
  return {url, type, file: type === 'svg' ? parseByteFile(base64) : base64};
}

/** Where a medium has its place. */
export const getPath = (url: string, type: SupportedFileExtension): string =>
  `${FS_ASSETS_PATH}/${getMD5Hash(url)}.${type}`;

/** Also reads a file that has yet to take its place. */
export async function readAsset(
  path: string,
  url: string,
  type: SupportedFileExtension,
): Promise<CachedAsset> {
  try {
    const base64 = await readBase64(path, isPlayed(type) ? BEGINNING : Infinity);
    try {
      return parseFile(base64, url, type);
    } catch (error) {
      // A damaged file: the next request downloads it again.
      await files.remove(path);
      throw error;
    }
  } catch (error) {
    throw new AssetsRepositoryError(AssetsRepositoryErrorType.ReadFailed, getErrorMessage(error));
  }
}
