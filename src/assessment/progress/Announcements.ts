import {runInAction} from 'mobx';
import {areRecordingsMirrored} from '@/platform/camera/mirroring';
import {Status} from '../constants/vocabulary';
import {keepTrying} from '../service/keepTrying';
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

/**
 * Tells the assessment service which recordings will come. It names a test in its first answer, so the further
 * sets of the test wait for that.
 */
export class Announcements {
  /** By test key: the newest one, while it is under way. */
  private readonly newest = new Map<string, Promise<unknown>>();

  constructor(private readonly uploads: Pick<UploadingManager, 'create'>) {}

  get areUnderWay(): boolean {
    return this.newest.size > 0;
  }

  /** Nobody waits for them any more. */
  clear(): void {
    this.newest.clear();
  }

  /**
   * Gives the upload that can begin now; nothing when the recording is no longer wanted. Until then it is
   * announced again after each failure: otherwise the user would have to film the set again.
   */
  announce(
    recording: Recording,
    person: Person,
    isWanted: () => boolean,
  ): Promise<UploadingStatus | undefined> {
    const {testKey} = recording.test;
    const previous = this.newest.get(testKey) ?? Promise.resolve();
    const announcement = previous
      .catch(() => {})
      .then(() => this.tryToAnnounce(recording, person, isWanted))
      .finally(() => {
        if (this.newest.get(testKey) === announcement) {
          this.newest.delete(testKey);
        }
      });
    this.newest.set(testKey, announcement);
    return announcement;
  }

  private async tryToAnnounce(
    {file, test, set}: Recording,
    person: Person,
    isWanted: () => boolean,
  ): Promise<UploadingStatus | undefined> {
    const upload = await keepTrying(async () => {
      const created = await this.uploads.create(file, createRequest(test, set, person));
      if (!created) {
        throw new Error('The service has not taken the recording');
      }
      return created;
    }, isWanted);
    if (!upload || !isWanted()) {
      return undefined;
    }
    const {test_execution_uuid, repetition_uuid} = upload.mobileTask;
    runInAction(() => {
      test.testId = test_execution_uuid ?? test.testId;
      set.setId = repetition_uuid;
    });
    return upload;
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
