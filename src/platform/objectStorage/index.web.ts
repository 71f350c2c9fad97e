import axios from 'axios';
import {simulatedFiles} from '../simulatedFiles';
import {simulatedPhone} from '../simulatedPhone';
import type {ObjectStorage} from './types';

export {REGION} from './types';

/** In the simulated world, which keeps the bytes. */
export const objectStorage: ObjectStorage = {
  identityUrl: `${simulatedPhone.worldUrl}/identity`,
  getBucketUrl: bucket => `${simulatedPhone.worldUrl}/storage/${bucket}`,
  putFile: async ({file, toUrl, contentType, onProgress, signal}) => {
    const {status, data} = await axios.put<unknown>(toUrl, await readFile(file), {
      headers: {'Content-Type': contentType},
      validateStatus: () => true,
      onUploadProgress: ({loaded, total = loaded}) => onProgress(loaded, total),
      signal,
    });
    return {status, body: typeof data === 'string' ? data : ''};
  },
};

/** Videos that testers pick in the browser have an address in place of a path. */
const readFile = async (file: string): Promise<ArrayBuffer> =>
  /^(blob|data):/.test(file)
    ? (await fetch(file)).arrayBuffer()
    : (await simulatedFiles.read(file.replace('file://', ''))).buffer;
