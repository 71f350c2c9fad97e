import {AssetsRepository} from '@/services/assets/AssetsRepository';

/** Up to the quotation mark that ends it in JSON. During development the media lie on this computer. */
const ADDRESS =
  /https?:\/\/(?:www\.)?(?:[-\w@:%.+~#=]{1,256}\.[a-zA-Z\d()]{1,6}|localhost)\b[-\w()@:%+.~#?&/=]*/g;

export const extractAssetsUrls = (value: unknown): string[] | null =>
  JSON.stringify(value)?.match(ADDRESS) ?? null;

/** Brings the media that an answer names into the phone's cache, from which the screens take them. */
export const AssetsLoaderService = {
  assetsReady: (value: unknown): boolean =>
    extractAssetsUrls(value)?.every(AssetsRepository.isExist) ?? true,

  loadAllAssets: (value: unknown): Promise<void> =>
    AssetsLoaderService.loadAssets(extractAssetsUrls(value) ?? []),

  /** One after the other. */
  async loadAssets(addresses: readonly string[]): Promise<void> {
    for (const address of addresses) {
      await AssetsLoaderService.loadAsset(address);
    }
  },

  /** Leaves an address out that somebody else is fetching, or that can't be fetched. */
  async loadAsset(address: string): Promise<void> {
    if (!AssetsRepository.isExist(address)) {
      await AssetsRepository.getAsset(address).catch(() => {});
    }
  },
};
