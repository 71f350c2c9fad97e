import {runInAction} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {areRecordingsMirrored} from '@/platform/camera/mirroring';
import {Logger} from '@/services/logger/Logger';
import {keepTrying} from '@/utils/keepTrying';
import {Turns} from '@/utils/Turns';
import {Status} from '../constants/vocabulary';
import type {MobileTaskRequest, UserDetails} from '../service/mobileTask';
import type {UploadingManager} from '../upload/UploadingManager';
import type {UploadingStatus} from '../upload/UploadingStatus';
import type {SetProgress, TestProgress} from './testProgress';

interface Recording {
  file: string;
  test: TestProgress;
  set: SetProgress;
}

interface Person {
  userId: string;
  userDetails: UserDetails;
}

export const logRecordingFailure = (error: unknown): void =>
  Logger.log(
    LogSeverity.ERROR,
    LogTag.VEXA_UPLOADING,
    QAEvents.COMPLETE_SET_RECORDING_ERROR,
    `error: ${error}`,
  );

/**
 * Tells the assessment service which recordings will come. It names a test in its first answer, so the sets of a
 * test are announced one at a time.
 */
export class Announcements {
  private readonly open = new Set<Recording>();
  /** By test key. */
  private readonly requests = new Map<string, Turns>();

  constructor(private readonly uploads: Pick<UploadingManager, 'create'>) {}

  get areUnderWay(): boolean {
    return this.open.size > 0;
  }

  /** Nobody waits for them any more. */
  clear(): void {
    this.open.clear();
    this.requests.clear();
  }

  /**
   * Gives the upload that can begin now; nothing when the recording is no longer wanted. Until then it is
   * announced again after each failure: otherwise the user would have to film the set again.
   */
  async announce(
    recording: Recording,
    person: Person,
    isWanted: () => boolean,
  ): Promise<UploadingStatus | undefined> {
    this.open.add(recording);
    let hasFailed = false;
    const upload = await keepTrying(async () => {
      try {
        return await this.request(recording, person, isWanted);
      } catch (error) {
        if (!hasFailed) {
          hasFailed = true;
          logRecordingFailure(error);
        }
        throw error;
      }
    }, isWanted);
    this.open.delete(recording);
    return upload;
  }

  /** Waits for its turn: a set that the service refuses holds up no other. */
  private request(
    {file, test, set}: Recording,
    person: Person,
    isWanted: () => boolean,
  ): Promise<UploadingStatus | undefined> {
    const turns = this.requests.get(test.testKey) ?? new Turns();
    this.requests.set(test.testKey, turns);
    return turns.take(async () => {
      const upload = isWanted()
        ? await this.uploads.create(file, createRequest(test, set, person))
        : undefined;
      if (!isWanted()) {
        return undefined;
      }
      if (!upload) {
        throw new Error('The service has not taken the recording');
      }
      const {test_execution_uuid, repetition_uuid} = upload.mobileTask;
      runInAction(() => {
        test.testId = test_execution_uuid ?? test.testId;
        set.setId = repetition_uuid;
      });
      return upload;
    });
  }
}

const createRequest = (
  test: TestProgress,
  set: SetProgress,
  {userId, userDetails}: Person,
): MobileTaskRequest => ({
  user_id: userId,
  user_details: {...userDetails},
  mirror_video: areRecordingsMirrored(),
  status: Status.RECORDING,
  stage: Status.RECORDING,
  test_type: test.testKey,
  test_sub_type: set.side,
  camera_aspect: set.cameraAspect,
  test_execution_uuid: test.testId,
});
