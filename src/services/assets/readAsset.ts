import {CHUNK_SIZE, type SupportedFileExtension} from '@/constants/appConstants';
import {files} from '@/platform/files';
import {isWebPageFile} from '@/services/refusals';
import {decodeString} from '@/utils/base64';
import {parseByteFile, parseJsonFile} from '@/utils/cachedFiles';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {AssetsRepositoryError, AssetsRepositoryErrorType} from './AssetsRepositoryError';
import type {CachedAsset} from './CachedAsset';

/** No single read carries more than one piece, whose size is a multiple of 3: base64 can be joined. */
async function readBase64(path: string): Promise<string> {
  const size = await files.getSize(path);
  const pieces = Array.from({length: Math.ceil(size / CHUNK_SIZE)}, (_, index) => {
    const start = index * CHUNK_SIZE;
    return files.read(path, start, Math.min(CHUNK_SIZE, size - start));
  });
  return (await Promise.all(pieces)).join('');
}

/** How much of a file tells what it is; in characters of base64. */
const BEGINNING = 1000;

function parseFile(base64: string, url: string, type: SupportedFileExtension): CachedAsset {
  if (isWebPageFile(decodeString(base64.slice(0, BEGINNING)))) {
    throw new Error('A web page came in place of the file');
  }
  return type === 'json'
    ? {url, type, file: parseJsonFile(base64)}
    : {url, type, file: type === 'svg' ? parseByteFile(base64) : base64};
}

export async function readAsset(
  path: string,
  url: string,
  type: SupportedFileExtension,
): Promise<CachedAsset> {
  try {
    const base64 = await readBase64(path);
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
