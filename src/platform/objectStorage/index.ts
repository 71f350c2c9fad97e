import {loadModule} from '../moduleLoading';
import {type ObjectStorage, REGION} from './types';

export {REGION} from './types';

/** Only who films needs it. */
const loadLibrary = () => import('expo-file-system');

export const objectStorage: ObjectStorage = {
  identityUrl: `https://cognito-identity.${REGION}.amazonaws.com/`,
  getBucketUrl: bucket => `https://${bucket}.s3.${REGION}.amazonaws.com`,
  putFile: async ({file, toUrl, contentType, onProgress, signal}) => {
    const {File, UploadTask} = await loadModule(loadLibrary);
    const upload = new UploadTask(new File(toFileUrl(file)), toUrl, {
      httpMethod: 'PUT',
      headers: {'Content-Type': contentType},
      onProgress: ({bytesSent, totalBytes}) => onProgress(bytesSent, totalBytes),
      signal,
    });
    return upload.uploadAsync();
  },
};

const toFileUrl = (file: string) => (file.startsWith('/') ? `file://${encodeURI(file)}` : file);
