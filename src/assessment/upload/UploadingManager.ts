import {observable} from 'mobx';
import {VexaDatabase} from '@/database/VexaDatabase';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {Status} from '../constants/vocabulary';
import {createRecording} from '../service/endpoints';
import {type MobileTask, type MobileTaskRequest, readMobileTask} from '../service/mobileTask';
import {S3Uploader} from './S3Uploader';
import {UploadingStatus} from './UploadingStatus';

const FINAL_STAGES: readonly string[] = [Status.UPLOADED, Status.UPLOADING_FAILED];

/** Brings recordings into the cloud storage, several at a time. */
export class UploadingManager {
  /** The newest upload of each file, until the recordings are not needed any more. */
  readonly list = observable.map<string, UploadingStatus>({}, {deep: false});
  readonly s3Uploader = new S3Uploader();
  private readonly passes = new Runs();

  constructor() {
    makeReactive(this, {untracked: store => [store.list, store.s3Uploader, store.passes]});
  }

  /** Whether recordings have yet to reach the storage, also those of which another attempt follows. */
  get isUploading(): boolean {
    return [...this.list.values()].some(({mobileTask}) => !FINAL_STAGES.includes(mobileTask.stage));
  }

  /** Announces a recording to the service. Gives nothing when that fails. */
  async create(file: string, request: MobileTaskRequest): Promise<UploadingStatus | undefined> {
    const isSamePass = this.passes.track();
    try {
      const task = readMobileTask(request, await createRecording(request));
      const upload = new UploadingStatus(this.s3Uploader, task);
      if (isSamePass()) {
        this.list.set(file, upload);
      }
      return upload;
    } catch {
      return undefined;
    }
  }

  /** Two recordings can share a file that a tester has chosen: then the upload says which one it is. */
  async upload(file: string, upload = this.list.get(file)): Promise<string | undefined> {
    if (!upload) {
      throw new Error('The service knows nothing of this recording');
    }
    try {
      return await upload.upload(file);
    } catch (error) {
      await this.saveToDB(file, upload.mobileTask);
      throw error;
    }
  }

  async start(file: string, request: MobileTaskRequest): Promise<string | undefined> {
    try {
      const upload = await this.create(file, request);
      return upload && (await this.upload(file, upload));
    } catch {
      return undefined;
    }
  }

  /** The recordings are not needed any more. The uploads also say who was filmed, so none is kept. */
  cancelAll(): void {
    this.passes.end();
    for (const upload of this.list.values()) {
      upload.cancel();
    }
    this.list.clear();
  }

  /** Keeps what `restartFailedUploads` needs. */
  async saveToDB(file: string, task: MobileTask): Promise<void> {
    await VexaDatabase.openConnection();
    VexaDatabase.uploadStatus?.save({...task, path: file});
  }

  // Public; the app itself doesn't use it.
  async restartFailedUploads(): Promise<void> {
    await VexaDatabase.openConnection();
    for (const {path, ...task} of VexaDatabase.uploadStatus?.get() ?? []) {
      void this.start(path, task);
    }
  }
}
