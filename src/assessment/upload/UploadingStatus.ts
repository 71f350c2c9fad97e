import {runInAction} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {isRefusedForGood} from '@/services/refusals';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {keepTrying} from '@/utils/keepTrying';
import {makeReactive} from '@/utils/makeReactive';
import {
  DEFAULT_FAIL_TIMER,
  MAX_UPLOAD_RETRY_ATTEMPTS,
  RECORDING_FILE_EXTENSION,
  UPDATING_UPLOAD_STATUS_ERROR,
} from '../constants/limits';
import {Status} from '../constants/vocabulary';
import {updateRecording} from '../service/endpoints';
import type {MobileTask} from '../service/mobileTask';
import {discardRecording} from './recordings';
import type {S3Uploader} from './S3Uploader';
import {UploadingStatusError} from './UploadingStatusError';

const logFailure = (error: unknown) =>
  Logger.log(LogSeverity.ERROR, LogTag.VEXA_UPLOADING, QAEvents.UPLOADING_ERROR, `error: ${error}`);

/** The upload of one recording: it tells the service how far it is, and tries again after a failure. */
export class UploadingStatus {
  retries = 0;
  /** What went wrong in the attempts before this one. */
  errors: string[] = [];
  /** The object's name in the storage. */
  externalPath: string | null = null;
  /** Bytes of the running attempt. */
  loaded = 0;
  total = 0;
  /** Until the next attempt. */
  timeout: ReturnType<typeof setTimeout> | undefined;
  private transfer: AbortController | undefined;
  private isCancelled = false;

  constructor(
    private readonly s3Uploader: S3Uploader,
    /** As the service has confirmed it last. */
    public mobileTask: MobileTask,
  ) {
    makeReactive(this, {
      untracked: store => [store.s3Uploader, store.timeout, store.transfer, store.isCancelled],
      byReference: store => [store.mobileTask],
    });
  }

  /** One attempt. Gives the object's name; nothing after a failure, when others follow by themselves. */
  async upload(file: string, previousError?: string): Promise<string | undefined> {
    if (this.retries > MAX_UPLOAD_RETRY_ATTEMPTS) {
      await this.failed().catch(logFailure);
      discardRecording(file);
      return undefined;
    }
    if (previousError !== undefined) {
      this.updateStatusBeforeRetry(previousError);
    }
    try {
      const key = await this.send(file);
      discardRecording(file);
      return key;
    } catch (error) {
      if (!this.isCancelled) {
        logFailure(error);
        this.startCounter(DEFAULT_FAIL_TIMER * (this.retries + 1), () => {
          void this.upload(file, getErrorMessage(error));
        });
      }
      return undefined;
    }
  }

  /** Nobody needs the recording any more. */
  cancel(): void {
    this.isCancelled = true;
    this.resetTimeout();
    this.transfer?.abort();
  }

  async setStatus(stage: Status): Promise<void> {
    const task = {...this.mobileTask, stage};
    try {
      await updateRecording(task);
    } catch (error) {
      const errors = [...this.errors, getErrorMessage(error)];
      throw new UploadingStatusError(UPDATING_UPLOAD_STATUS_ERROR, errors, error);
    }
    runInAction(() => {
      this.mobileTask = task;
    });
  }

  async failed(): Promise<never> {
    this.resetProgress();
    await this.tellStage(Status.UPLOADING_FAILED);
    throw new UploadingStatusError(Status.UPLOADING_FAILED, this.errors);
  }

  updateStatusBeforeRetry(message: string): void {
    this.retries += 1;
    this.errors.push(message);
    this.resetProgress();
  }

  updateProgress(loaded: number, total: number): void {
    this.loaded = loaded;
    this.total = total;
  }

  resetProgress(): void {
    this.updateProgress(0, 0);
  }

  /** Does nothing while another attempt is waiting already. */
  startCounter(seconds: number, action: () => void): void {
    this.timeout ??= setTimeout(() => {
      this.resetTimeout();
      action();
    }, seconds * 1000);
  }

  resetTimeout(): void {
    clearTimeout(this.timeout);
    this.timeout = undefined;
  }

  /**
   * Tells the service until it knows. Only failures of the transfer itself and final refusals use up attempts: a
   * service that is away for a while costs nobody their film, nor a second transfer.
   */
  private async tellStage(stage: Status): Promise<void> {
    const tell = async () => {
      try {
        await this.setStatus(stage);
      } catch (error) {
        if (error instanceof Error && isRefusedForGood(error.cause)) {
          return error;
        }
        logFailure(error);
        throw error;
      }
      return undefined;
    };
    const refusal = await keepTrying(tell, () => !this.isCancelled);
    if (refusal || this.isCancelled) {
      throw refusal ?? new Error('The upload was cancelled');
    }
  }

  private async send(file: string): Promise<string> {
    await this.tellStage(Status.UPLOADING);
    const key = `${this.mobileTask.repetition_uuid}${RECORDING_FILE_EXTENSION}`;
    this.transfer = new AbortController();
    runInAction(() => {
      this.externalPath = key;
    });
    await this.s3Uploader.upload(file, key, this.updateProgress, this.transfer);
    await this.tellStage(Status.UPLOADED);
    Logger.log(
      LogSeverity.INFO,
      LogTag.VEXA_UPLOADING,
      QAEvents.UPLOADING_SUCCESS,
      'upload success',
    );
    return key;
  }
}
