import {runInAction} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {unawaited} from '@/utils/unawaited';
import {Status} from '../constants/vocabulary';
import {VexaRecoveryService} from '../recovery/VexaRecoveryService';
import type {UserDetails} from '../service/mobileTask';
import {discardAllRecordings, discardRecording} from '../upload/recordings';
import {UploadingManager} from '../upload/UploadingManager';
import {Announcements, logRecordingFailure} from './Announcements';
import {
  createTestProgress,
  getSetKey,
  type SetProgress,
  type TestOutline,
  type TestProgressMap,
} from './testProgress';
import {UploadCounter, UploadCounterType} from './UploadCounter';
import {type GivenUserDetails, toUserDetails} from './userDetails';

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
  private readonly announcements = new Announcements(this.uploadingManager);

  constructor(private readonly vexaQaModeManager: QaMode) {
    makeReactive(this, {
      untracked: store => [store.vexaQaModeManager, store.passes, store.announcements],
    });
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
    unawaited('Deleting old recordings', discardAllRecordings());
  }

  startTest(config: TestOutline): void {
    const {testKey} = config;
    if (this.testKeyArray.includes(testKey)) {
      return;
    }
    this.testKeyArray.push(testKey);
    this.assessmentProgress[testKey] = createTestProgress(config);
    unawaited(
      'Noting the progress of the assessment',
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
      const {userId, userDetails} = this;
      if (!userId || !userDetails) {
        throw new Error('Nobody is being assessed');
      }
      const upload = await this.announcements.announce(
        {file, test, set},
        {userId, userDetails},
        isSamePass,
      );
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
      logRecordingFailure(error);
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
        'Noting the progress of the assessment',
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

  /** The service does not know of all recordings yet. Slow phones complete the last film late. */
  isAnnouncing(): boolean {
    const isFilmMissing = Object.values(this.assessmentProgress).some(
      ({isSkipped, sets}) => !isSkipped && sets.some(({stage}) => stage === Status.RECORDING),
    );
    return isFilmMissing || this.announcements.areUnderWay;
  }

  /** A film of the set was begun, and the service is to have it. Testers can go without. */
  isFilmed({stage}: SetProgress): boolean {
    return stage !== Status.NONE && !this.vexaQaModeManager.isMocked;
  }

  /** There are films, but none of them could be announced. */
  get isUnknownToService(): boolean {
    const films = Object.values(this.assessmentProgress)
      .flatMap(({isSkipped, sets}) => (isSkipped ? [] : sets))
      .filter(this.isFilmed);
    return films.length > 0 && films.every(({setId}) => setId === null);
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
}
