import {files} from '@/platform/files';
import {generateId} from '@/utils/generateId';

/** ms without a byte */
const READ_TIMEOUT = 5000;

/** The server answered, but not with the file. */
export class RefusedDownloadError extends Error {
  override readonly name = 'RefusedDownloadError';

  constructor(readonly status: number) {
    super('ServerIssues');
  }
}

/**
 * Everything that the app downloads comes this way. The bytes go into a temporary file of their own. It
 * takes its place only when it has arrived whole and `check` has read it; whatever fails leaves nothing
 * behind, and a file that was there before stays.
 */
export async function downloadFile<Content>(
  url: string,
  path: string,
  check: (arrivedPath: string) => Promise<Content>,
): Promise<Content> {
  const arrivingPath = `${files.temporaryFolder}/${generateId()}`;
  try {
    const status = await files.download(url, arrivingPath, READ_TIMEOUT);
    if (status !== 200) {
      throw new RefusedDownloadError(status);
    }
    const content = await check(arrivingPath);
    await files.move(arrivingPath, path);
    return content;
  } catch (error) {
    await files.remove(arrivingPath).catch(() => {});
    throw error;
  }
}
