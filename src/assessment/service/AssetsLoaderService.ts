import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {extractUrls} from '@/utils/extractUrls';

/** The media that an answer names. */
export const extractAssetsUrls = extractUrls;

/** Brings the media that an answer names into the phone's cache, from which the screens take them. */
export const AssetsLoaderService = {
  assetsReady: (value: unknown): boolean =>
    extractAssetsUrls(value).every(AssetsRepository.isExist),

  loadAllAssets: (value: unknown): Promise<void> =>
    AssetsLoaderService.loadAssets(extractAssetsUrls(value)),

  /** One after the other. */
  async loadAssets(addresses: readonly string[]): Promise<void> {
    for (const address of addresses) {
      await AssetsLoaderService.loadAsset(address);
    }
  },

  /** Leaves an address out that somebody else is fetching, or that can't be fetched. */
  async loadAsset(address: string): Promise<void> {
    await AssetsRepository.getAsset(address).catch(() => {});
  },
};
