import {subDays} from 'date-fns/subDays';
import {autorun, observable, runInAction, untracked, when} from 'mobx';
import {type SupportedFileExtension, SupportedFileExtensions} from '@/constants/appConstants';
import {FS_ASSETS_PATH} from '@/constants/mediaFolder';
import {ABSENT_MEDIA, ASSETS_CACHE_STORAGE_KEY} from '@/constants/storageKeys';
import {files} from '@/platform/files';
import {downloadFile, RefusedDownloadError} from '@/services/downloadFile';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {getMD5Hash} from '@/utils/md5';
import {Places} from '@/utils/Places';
import {Runs} from '@/utils/Runs';
import {getFileExtension} from '@/utils/texts';
import {AssetsRepositoryError, AssetsRepositoryErrorType} from './AssetsRepositoryError';
import type {CachedAsset} from './CachedAsset';
import {getPath, readAsset} from './readAsset';

/** What was downloaded when; by the MD5 of the address. */
type AssetCacheIndex = Record<string, {timestamp: number; filename: string}>;

/**
 * A plan brings more than a hundred files at once. iPhones open a session for each download and Androids a thread:
 * with more of them, the last ones would get nothing for so long that they count as broken off.
 */
const DOWNLOADS_AT_A_TIME = 12;

/** How long the deletion of old media waits for a network, in ms. Later, a workout may need them. */
const NETWORK_TIMEOUT = 5000;

/** The statuses with which a server says that it has no such file. */
const ABSENT: readonly number[] = [404, 410];

const createMemory = () => observable.map<string, CachedAsset>({}, {deep: false});

const isSupported = (extension: string): extension is SupportedFileExtension =>
  Object.hasOwn(SupportedFileExtensions, extension);

/** Whether the cache takes files of this kind. Web pages that a text links to are none. */
export const isSupportedMedium = (url: string): boolean => isSupported(getFileExtension(url));

/**
 * The videos, sounds, pictures and animations of exercises and lessons: downloaded once, kept on the
 * phone, and held in memory once they have been read.
 */
export class AssetsCache {
  /** By the MD5 of the address. */
  cachedAssets = createMemory();
  /** The addresses that are being fetched. */
  readonly queue = observable.set<string>();
  /** The addresses under which the server had no file when it was last asked. */
  private readonly absent = observable.set<string>();
  /** By the path of the file. */
  private readonly downloads = new Map<string, Promise<CachedAsset>>();
  private readonly places = new Places(DOWNLOADS_AT_A_TIME);
  /** Each ends with the deletion of every file. */
  private readonly runs = new Runs();

  constructor() {
    makeReactive(this, {
      untracked: store => [store.queue, store.absent, store.downloads, store.places, store.runs],
      byReference: store => [store.cachedAssets],
    });
  }

  /** Reads the file, which is downloaded first when the phone does not have it. */
  async getAsset(url: string): Promise<CachedAsset> {
    if (this.queue.has(url)) {
      throw new AssetsRepositoryError(
        AssetsRepositoryErrorType.AlreadyInQueue,
        `Already being fetched: ${url}`,
      );
    }
    this.queue.add(url);
    try {
      return this.getExistingAsset(url) ?? (await this.load(url));
    } finally {
      runInAction(() => this.queue.delete(url));
    }
  }

  getExistingAsset(url: string): CachedAsset | undefined {
    return this.cachedAssets.get(getMD5Hash(url));
  }

  isExist(url: string): boolean {
    return this.cachedAssets.has(getMD5Hash(url));
  }

  /** Whether nobody need wait for it: the server has no such file. */
  isAbsent(url: string): boolean {
    return this.absent.has(url);
  }

  /** Downloads the file again. Listeners of the address are told when it has arrived. */
  reloadAsset(url: string): void {
    this.cachedAssets.delete(getMD5Hash(url));
    this.download(url).catch(() => {});
  }

  /** Calls back now and after each change, with nothing while the cache holds nothing. */
  addEventListener(url: string, listener: (asset: CachedAsset | undefined) => void): () => void {
    const key = getMD5Hash(url);
    return autorun(() => {
      const asset = this.cachedAssets.get(key);
      untracked(() => listener(asset));
    });
  }

  // Public; the app itself doesn't use it.
  /** Calls back now and after each change with the number of files that are being fetched. */
  addAssetsListener(listener: (amount: number) => void): () => void {
    return autorun(() => {
      const amount = this.queue.size;
      untracked(() => listener(amount));
    });
  }

  /**
   * Deletes what was downloaded at least so many days ago. Offline nothing could take its place, so it is left
   * to the next start.
   */
  async clearCache(days: number): Promise<void> {
    try {
      await when(() => MobileDevice.isConnectedToInternet, {timeout: NETWORK_TIMEOUT});
    } catch {
      return;
    }
    const latest = subDays(Date.now(), days).getTime();
    const isOld = ({timestamp}: {timestamp: number}) => timestamp <= latest;
    const index = (await AsyncStorage.get<AssetCacheIndex>(ASSETS_CACHE_STORAGE_KEY)) ?? {};
    const old = Object.entries(index).filter(([, entry]) => isOld(entry));
    if (old.length === 0) {
      return;
    }
    try {
      const oldNames = old.map(([, {filename}]) => filename);
      const names = await files.list(FS_ASSETS_PATH);
      await this.removeFiles(names.filter(name => oldNames.includes(name)));
      // Some may have come since. The next requests tell.
      await AsyncStorage.remove(ABSENT_MEDIA);
      // Whatever has been downloaded meanwhile stays.
      await AsyncStorage.update<AssetCacheIndex>(ASSETS_CACHE_STORAGE_KEY, stored =>
        Object.fromEntries(Object.entries(stored ?? {}).filter(([, entry]) => !isOld(entry))),
      );
      runInAction(() => {
        for (const [key] of old) {
          this.cachedAssets.delete(key);
        }
      });
    } catch {
      // The next start tries again.
    }
  }

  /** Deletes every file, also those that are still on their way. */
  async clearRepository(): Promise<void> {
    this.runs.end();
    this.downloads.clear();
    runInAction(() => this.queue.clear());
    const names = await files.list(FS_ASSETS_PATH);
    AsyncStorage.multiRemove([ASSETS_CACHE_STORAGE_KEY, ABSENT_MEDIA]).catch(warnAboutIndex);
    runInAction(() => {
      this.cachedAssets = createMemory();
    });
    await this.removeFiles(names);
  }

  private async load(url: string): Promise<CachedAsset> {
    const type = getSupportedExtension(url);
    const path = getPath(url, type);
    const isWanted = this.runs.track();
    if (this.downloads.has(path) || !(await files.exists(path))) {
      requireWanted(isWanted);
      return this.download(url);
    }
    const asset = await readAsset(path, url, type);
    requireWanted(isWanted);
    return this.hold(asset);
  }

  private hold(asset: CachedAsset): CachedAsset {
    this.cachedAssets.set(getMD5Hash(asset.url), asset);
    return asset;
  }

  /** A reload and a request for one file share its download. */
  private async download(url: string): Promise<CachedAsset> {
    const type = getSupportedExtension(url);
    const path = getPath(url, type);
    const running =
      this.downloads.get(path) ??
      this.transfer(url, type, path).finally(() => {
        if (this.downloads.get(path) === running) {
          this.downloads.delete(path);
        }
      });
    this.downloads.set(path, running);
    return running;
  }

  private async transfer(
    url: string,
    type: SupportedFileExtension,
    path: string,
  ): Promise<CachedAsset> {
    const isWanted = this.runs.track();
    try {
      await files.makeFolder(FS_ASSETS_PATH);
      const asset = await this.places.take(async () => {
        requireWanted(isWanted);
        return downloadFile(url, path, async arrivedPath => {
          const arrived = await readAsset(arrivedPath, url, type);
          requireWanted(isWanted);
          return arrived;
        });
      });
      this.remember(url, type);
      runInAction(() => this.absent.delete(url));
      return this.hold(asset);
    } catch (error) {
      if (await isLackedByServer(url, error)) {
        runInAction(() => this.absent.add(url));
      }
      throw toDownloadError(url, error);
    }
  }

  private remember(url: string, type: SupportedFileExtension): void {
    const key = getMD5Hash(url);
    const entry = {timestamp: Date.now(), filename: `${key}.${type}`};
    AsyncStorage.mergeItem(ASSETS_CACHE_STORAGE_KEY, {[key]: entry}).catch(warnAboutIndex);
  }

  private async removeFiles(names: string[]): Promise<void> {
    await Promise.all(names.map(name => files.remove(`${FS_ASSETS_PATH}/${name}`)));
  }
}

function requireWanted(isWanted: () => boolean): void {
  if (!isWanted()) {
    throw new Error('The media were deleted meanwhile');
  }
}

/** Without an answer the one of an earlier run counts: a workout can begin offline. */
async function isLackedByServer(url: string, error: unknown): Promise<boolean> {
  if (!(error instanceof RefusedDownloadError)) {
    const known = await AsyncStorage.get<string[]>(ABSENT_MEDIA).catch(() => null);
    return known?.includes(url) ?? false;
  }
  const isLacked = ABSENT.includes(error.status);
  if (isLacked) {
    const add = (known: string[] | null) => [...new Set(known).add(url)];
    AsyncStorage.update(ABSENT_MEDIA, add).catch(warnAboutIndex);
  }
  return isLacked;
}

const getSupportedExtension = (url: string): SupportedFileExtension => {
  const extension = getFileExtension(url);
  if (!isSupported(extension)) {
    throw new AssetsRepositoryError(
      AssetsRepositoryErrorType.UnsupportedFileExtension,
      `type: ${extension}`,
    );
  }
  return extension;
};

const toDownloadError = (url: string, error: unknown): AssetsRepositoryError => {
  const {NoInternet, ServerIssues, Unknown} = AssetsRepositoryErrorType;
  const answered = error instanceof RefusedDownloadError ? ServerIssues : Unknown;
  const type = MobileDevice.isConnectedToInternet ? answered : NoInternet;
  return new AssetsRepositoryError(type, `Asset: ${url}, Message: ${getErrorMessage(error)}`);
};

const warnAboutIndex = (error: unknown) =>
  console.warn('The list of cached media was not written:', error);

export const AssetsRepository = new AssetsCache();
