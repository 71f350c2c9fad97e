import type {SupportedFileExtension} from '@/constants/appConstants';

/** A cached media file. */
export type CachedAsset =
  /** An animation, as an object. */
  | {url: string; type: 'json'; file: unknown}
  /** The text of a drawing; in base64 what pictures, videos and sounds consist of. The last two are only read here. */
  | {url: string; type: Exclude<SupportedFileExtension, 'json'>; file: string};
