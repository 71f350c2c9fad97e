import {observable} from 'mobx';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {
  AssetsRepositoryError,
  AssetsRepositoryErrorType,
} from '@/services/assets/AssetsRepositoryError';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {sleep} from '@/utils/sleep';
import {extractAssetsUrls} from '../service/AssetsLoaderService';
import type {AssessmentConfig} from './assessmentConfig';

/** ms between two attempts to get what is missing. */
const RETRY_INTERVAL = 5000;
const SIMULTANEOUS_DOWNLOADS = 4;
/** After as many a file counts as missing or damaged: a server can also be busy once. */
const MAX_FAILURES = 3;

/** After these the file may still come. */
const TEMPORARY_ERRORS: readonly AssetsRepositoryErrorType[] = [
  AssetsRepositoryErrorType.NoInternet,
  AssetsRepositoryErrorType.AlreadyInQueue,
];

/**
 * Brings the media of a configuration into the phone's cache, from which the camera pages take them.
 * Those pages can do without a file that is missing or damaged, so it holds nobody up.
 */
export class ConfigurationMedia {
  private addresses: readonly string[] = [];
  /** The files that the camera pages do without. */
  private readonly givenUp = observable.set<string>();
  private readonly failures = new Map<string, number>();
  private readonly runs = new Runs();

  constructor() {
    makeReactive(this, {
      untracked: store => [store.givenUp, store.failures, store.runs, store.isMissing],
      byReference: store => [store.addresses],
    });
  }

  get isReady(): boolean {
    return !this.addresses.some(address => this.isMissing(address));
  }

  /** Tries until everything is there, or until `stop` or another `load`. */
  async load(config: AssessmentConfig): Promise<void> {
    const isLatest = this.runs.begin();
    this.addresses = [...new Set(extractAssetsUrls(config))];
    this.givenUp.clear();
    this.failures.clear();
    while (isLatest() && !this.isReady) {
      await this.loadMissing(isLatest);
      if (!this.isReady) {
        await sleep(RETRY_INTERVAL);
      }
    }
  }

  stop(): void {
    this.runs.end();
  }

  private async loadMissing(isLatest: () => boolean): Promise<void> {
    const missing = this.addresses.filter(address => this.isMissing(address)).values();
    const loadNext = async () => {
      // The loaders take their addresses from the same iterator.
      for (const address of missing) {
        if (!isLatest()) {
          return;
        }
        await AssetsRepository.getAsset(address).catch(error => this.noteFailure(address, error));
      }
    };
    await Promise.all(Array.from({length: SIMULTANEOUS_DOWNLOADS}, loadNext));
  }

  private noteFailure(address: string, error: unknown): void {
    const type = error instanceof AssetsRepositoryError ? error.errorType : undefined;
    if (type && TEMPORARY_ERRORS.includes(type)) {
      return;
    }
    const failures = (this.failures.get(address) ?? 0) + 1;
    this.failures.set(address, failures);
    if (failures === MAX_FAILURES || type === AssetsRepositoryErrorType.UnsupportedFileExtension) {
      this.givenUp.add(address);
    }
  }

  private isMissing(address: string): boolean {
    return !this.givenUp.has(address) && !AssetsRepository.isExist(address);
  }
}
