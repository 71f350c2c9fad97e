import type {SupportedFileExtension} from '@/constants/appConstants';

/** A cached media file. */
export type CachedAsset =
  /** An animation, as an object. */
  | {url: string; type: 'json'; file: unknown}
  /**
   * The text of a drawing; in base64 what pictures, videos and sounds consist of. Videos and sounds are read
   * anew whenever somebody asks for it.
   */
  | {url: string; type: Exclude<SupportedFileExtension, 'json'>; file: string};
