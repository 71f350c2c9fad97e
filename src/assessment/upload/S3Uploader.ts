import {loadModule} from '@/platform/moduleLoading';
import {objectStorage, REGION} from '@/platform/objectStorage';
import {settings} from '@/platform/settings';
import {isWebPage} from '@/services/refusals';
import {SilenceWatch} from '@/utils/SilenceWatch';
import {IdentityPool} from './IdentityPool';

const CONTENT_TYPE = 'video/mpeg';
/** ms without a byte */
const SILENCE_LIMIT = 30_000;

const loadSigner = () => import('aws4fetch');

/** Puts recordings into the cloud storage, straight from disk: they never have to fit into memory. */
export class S3Uploader {
  private readonly identityPool = new IdentityPool(settings.VEXA_IDENTITY_POOL_ID);

  /** Resolves when the storage has the whole file under this name. The controller ends the transfer. */
  async upload(
    file: string,
    key: string,
    onProgress: (loaded: number, total: number) => void,
    controller = new AbortController(),
  ): Promise<void> {
    const {signal} = controller;
    const toUrl = await this.signAddress(key);
    if (signal.aborted) {
      throw new Error('The transfer was ended');
    }
    const aborted = new Promise<never>((_, reject) => {
      signal.addEventListener('abort', () => reject(new Error('The transfer broke off')));
    });
    const watch = new SilenceWatch(SILENCE_LIMIT, () => controller.abort());
    const noteProgress = (loaded: number, total: number) => {
      watch.noteSign();
      onProgress(loaded, total);
    };
    const transfer = {file, toUrl, contentType: CONTENT_TYPE, onProgress: noteProgress, signal};
    watch.start();
    try {
      const {status, body} = await Promise.race([objectStorage.putFile(transfer), aborted]);
      // A firewall may answer with a page in place of the storage. The film would be lost.
      if (status !== 200 || isWebPage(body)) {
        // Expired ones are refused with 400, a wrong signature with 403.
        this.identityPool.forgetCredentials();
        throw new Error(`The storage answered ${status}`);
      }
    } finally {
      watch.stop();
    }
  }

  /** Whoever has the address may write this one object. */
  private async signAddress(key: string): Promise<string> {
    const {AwsV4Signer} = await loadModule(loadSigner);
    const credentials = await this.identityPool.getCredentials();
    const bucketUrl = objectStorage.getBucketUrl(settings.VEXA_RECORDINGS_BUCKET);
    const {url} = await new AwsV4Signer({
      ...credentials,
      method: 'PUT',
      url: `${bucketUrl}/${encodeURIComponent(key)}`,
      service: 's3',
      region: REGION,
      signQuery: true,
      // 20270101T100900Z
      datetime: this.identityPool.now.toISOString().replace(/[-:]|\.\d+/g, ''),
    }).sign();
    return url.toString();
  }
}
