import {makeAutoObservable, observable} from 'mobx';
import {VexaDatabase} from '@/database/VexaDatabase';
import {createRecording} from '../service/endpoints';
import {type MobileTask, type MobileTaskRequest, readMobileTask} from '../service/mobileTask';
import {S3Uploader} from './S3Uploader';
import {UploadingStatus} from './UploadingStatus';

/** Brings recordings into the cloud storage, several at a time. */
export class UploadingManager {
  /** The newest upload of each file. */
  readonly list = observable.map<string, UploadingStatus>({}, {deep: false});
  readonly s3Uploader = new S3Uploader();

  constructor() {
    makeAutoObservable(this, {list: false, s3Uploader: false}, {autoBind: true});
  }

  /** Announces a recording to the service. Gives nothing when that fails. */
  async create(file: string, request: MobileTaskRequest): Promise<UploadingStatus | undefined> {
    try {
      const task = readMobileTask(request, await createRecording(request));
      const upload = new UploadingStatus(this.s3Uploader, task);
      this.list.set(file, upload);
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

  /** The recordings of an assessment that has ended are not needed any more. */
  cancelAll(): void {
    for (const upload of this.list.values()) {
      upload.cancel();
    }
  }

  /** Keeps what `restartFailedUploads` needs. */
  async saveToDB(file: string, task: MobileTask): Promise<void> {
    await VexaDatabase.openConnection();
    VexaDatabase.uploadStatus?.save({...task, path: file});
  }

  async restartFailedUploads(): Promise<void> {
    await VexaDatabase.openConnection();
    for (const {path, ...task} of VexaDatabase.uploadStatus?.get() ?? []) {
      void this.start(path, task);
    }
  }
}
