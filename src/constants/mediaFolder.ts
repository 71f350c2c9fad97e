import {files} from '@/platform/files';

/** Where downloaded media lie, each under the MD5 of its address. */
export const FS_ASSETS_PATH = `${files.documentsFolder}/assets`;
