/** The videos, sounds and pictures of the exercises, kept on the phone. None is downloaded yet. */
export class MediaCache {
  /** Deletes what was downloaded at least so many days ago. */
  async clearCache(_days: number): Promise<void> {}
}

export const AssetsRepository = new MediaCache();
