import {makeAutoObservable, runInAction} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {areRecordingsMirrored} from '@/platform/camera/mirroring';
import {Logger} from '@/services/logger/Logger';
import {Runs} from '@/utils/Runs';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';
import {DEFAULT_FAIL_TIMER} from '../constants/limits';
import {Status} from '../constants/vocabulary';
import {VexaRecoveryService} from '../recovery/VexaRecoveryService';
import type {MobileTaskRequest, UserDetails} from '../service/mobileTask';
import {discardAllRecordings, discardRecording} from '../upload/recordings';
import {UploadingManager} from '../upload/UploadingManager';
import type {UploadingStatus} from '../upload/UploadingStatus';
import {
  createTestProgress,
  getSetKey,
  type SetProgress,
  type TestOutline,
  type TestProgress,
  type TestProgressMap,
} from './testProgress';
import {UploadCounter, UploadCounterType} from './UploadCounter';
import {type GivenUserDetails, toUserDetails} from './userDetails';

/** How often a recording is announced to the service again before it is given up. */
const CREATION_RETRIES = 4;

/** What testers have chosen in place of the camera and the service. */
interface QaMode {
  isMocked: boolean;
  getVideoPath(testKey: string, setIndex: number): string | null | undefined;
}

/** What has been filmed in the running assessment, how far its upload is, and what the service says. */
export class AssessmentProgress {
  userId: string | null = null;
  userDetails: UserDetails | null = null;
  assessmentProgress: TestProgressMap = {};
  /** In the order in which the tests were started. */
  testKeyArray: string[] = [];
  readonly uploadedSetsCounter = new UploadCounter();
  readonly uploadingManager = new UploadingManager();
  /** A pass ends when the record begins anew. */
  private readonly passes = new Runs();
  /** By test key: the newest announcement of a recording, while it is under way. */
  private announcements = new Map<string, Promise<unknown>>();

  constructor(private readonly vexaQaModeManager: QaMode) {
    makeAutoObservable<this, 'vexaQaModeManager' | 'passes' | 'announcements'>(
      this,
      {vexaQaModeManager: false, passes: false, announcements: false},
      {autoBind: true},
    );
  }

  /** Also when no test was started. */
  get allTestsSkipped(): boolean {
    return this.getSkippedTests().length === this.testKeyArray.length;
  }

  setUser(userId: string, details: GivenUserDetails): void {
    this.userId = userId;
    this.userDetails = toUserDetails(details);
  }

  initAssessmentProgress(): void {
    this.cancelUploads();
    this.setAssessmentData({});
    this.uploadedSetsCounter.reset();
  }

  /** Nobody needs the recordings any more that have not arrived by now. */
  cancelUploads(): void {
    this.passes.end();
    this.announcements.clear();
    this.uploadingManager.cancelAll();
    unawaited('Old recordings were not deleted', discardAllRecordings());
  }

  startTest(config: TestOutline): void {
    const {testKey} = config;
    if (this.testKeyArray.includes(testKey)) {
      return;
    }
    this.testKeyArray.push(testKey);
    this.assessmentProgress[testKey] = createTestProgress(config);
    unawaited(
      'The progress of the assessment',
      VexaRecoveryService.updateAssessmentProgressData(this.assessmentProgress, this.testKeyArray),
    );
  }

  startSet(testKey: string, setIndex: number): void {
    const test = this.assessmentProgress[testKey];
    if (test?.stage === Status.NONE) {
      test.stage = Status.STARTED;
    }
    this.setStage(testKey, setIndex, Status.STARTED);
  }

  startSetRecording(testKey: string, setIndex: number): void {
    this.setStage(testKey, setIndex, Status.RECORDING);
  }

  /** Takes the recording on its way to the service. Nobody has to wait for it, and it never rejects. */
  async completeSetRecording(
    testKey: string,
    setIndex: number,
    recordedFile: string,
  ): Promise<void> {
    const test = this.assessmentProgress[testKey];
    const set = test?.sets[setIndex];
    if (!test || !set) {
      discardRecording(recordedFile);
      return;
    }
    const chosenFile = this.vexaQaModeManager.getVideoPath(testKey, setIndex);
    const file = chosenFile ?? recordedFile;
    if (chosenFile || this.vexaQaModeManager.isMocked) {
      discardRecording(recordedFile);
    }
    set.stage = Status.RECORDING_COMPLETE;
    set.internalRecordingPath = file;
    if (this.vexaQaModeManager.isMocked) {
      return;
    }
    const isSamePass = this.trackPass();
    this.uploadedSetsCounter.update(UploadCounterType.UPLOADING);
    try {
      const upload = await this.announceInTurn(test, set, file);
      const key = upload && (await this.uploadingManager.upload(file, upload));
      if (!isSamePass()) {
        return;
      }
      runInAction(() => {
        set.externalRecordingPath = key ?? null;
      });
      this.uploadedSetsCounter.update(UploadCounterType.UPLOADED);
      Logger.log(
        LogSeverity.INFO,
        LogTag.VEXA_UPLOADING,
        QAEvents.COMPLETE_SET_RECORDING_SUCCESS,
        `complete set recording success, testKey: ${testKey}, testName: ${test.testName} , setId: ${set.setId} `,
      );
    } catch (error) {
      discardRecording(file);
      Logger.log(
        LogSeverity.ERROR,
        LogTag.VEXA_UPLOADING,
        QAEvents.COMPLETE_SET_RECORDING_ERROR,
        `error: ${error}`,
      );
    }
  }

  finishTest(testKey: string): void {
    const test = this.assessmentProgress[testKey];
    if (test) {
      test.status = Status.RECORDING_COMPLETE;
    }
  }

  skipTest(testKey: string): void {
    const test = this.assessmentProgress[testKey];
    if (test) {
      test.isSkipped = true;
      unawaited(
        'The progress of the assessment',
        VexaRecoveryService.setAssessmentProgress(this.assessmentProgress),
      );
    }
  }

  getSkippedTests(): string[] {
    return this.testKeyArray.filter(testKey => this.assessmentProgress[testKey]?.isSkipped);
  }

  /** "Any_R"; nothing for a set that the test does not have. */
  getSetSideAspectAsKey(testKey: string, setIndex: number): string | undefined {
    const set = this.assessmentProgress[testKey]?.sets[setIndex];
    return set && getSetKey(set);
  }

  getUploadSetsCounter(): UploadCounter {
    return this.uploadedSetsCounter;
  }

  stopUploadCounter(): void {
    this.uploadedSetsCounter.stop();
  }

  setAssessmentData(progress: TestProgressMap, testKeys: string[] = []): void {
    this.setAssessmentProgress(progress);
    this.setAssessmentTestKeyArr(testKeys);
  }

  setAssessmentProgress(progress: TestProgressMap): void {
    this.assessmentProgress = progress;
  }

  setAssessmentTestKeyArr(testKeys: string[]): void {
    this.testKeyArray = testKeys;
  }

  /** The service has yet to hear of some recording. Slow phones complete the last film only now. */
  isAnnouncing(): boolean {
    const isFilmMissing = Object.values(this.assessmentProgress).some(
      ({isSkipped, sets}) => !isSkipped && sets.some(({stage}) => stage === Status.RECORDING),
    );
    return isFilmMissing || this.announcements.size > 0;
  }

  /** Says later whether the record has begun anew since. */
  trackPass(): () => boolean {
    return this.passes.track();
  }

  private setStage(testKey: string, setIndex: number, stage: Status): void {
    const set = this.assessmentProgress[testKey]?.sets[setIndex];
    if (set) {
      set.stage = stage;
    }
  }

  /** The service names a test in its first answer. Further sets of the test wait for that name. */
  private announceInTurn(
    test: TestProgress,
    set: SetProgress,
    file: string,
  ): Promise<UploadingStatus | undefined> {
    const previous = this.announcements.get(test.testKey) ?? Promise.resolve();
    const isSamePass = this.trackPass();
    const announcement = previous
      .catch(() => {})
      .then(() => this.announce(test, set, file, isSamePass))
      .finally(() => {
        if (this.announcements.get(test.testKey) === announcement) {
          this.announcements.delete(test.testKey);
        }
      });
    this.announcements.set(test.testKey, announcement);
    return announcement;
  }

  /** Gives nothing when the assessment ends before. */
  private async announce(
    test: TestProgress,
    set: SetProgress,
    file: string,
    isSamePass: () => boolean,
  ): Promise<UploadingStatus | undefined> {
    for (let retries = 0; isSamePass(); retries += 1) {
      const upload = await this.uploadingManager.create(file, this.createRequest(test, set));
      if (upload) {
        const {test_execution_uuid, repetition_uuid} = upload.mobileTask;
        runInAction(() => {
          test.testId = test_execution_uuid ?? test.testId;
          set.setId = repetition_uuid;
        });
        return isSamePass() ? upload : undefined;
      }
      if (retries === CREATION_RETRIES) {
        throw new Error('The service does not take the recording');
      }
      await sleep(DEFAULT_FAIL_TIMER * (retries + 1) * 1000);
    }
    return undefined;
  }

  private createRequest(test: TestProgress, set: SetProgress): MobileTaskRequest {
    const {userId, userDetails} = this;
    if (!userId || !userDetails) {
      throw new Error('Nobody is being assessed');
    }
    return {
      user_id: userId,
      user_details: {...userDetails},
      mirror_video: areRecordingsMirrored(),
      status: Status.RECORDING,
      stage: Status.RECORDING,
      test_type: test.testKey,
      test_sub_type: set.side,
      camera_aspect: set.cameraAspect,
      test_execution_uuid: test.testId,
    };
  }
}
