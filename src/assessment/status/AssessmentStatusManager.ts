import {makeAutoObservable, runInAction} from 'mobx';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {Runs} from '@/utils/Runs';
import {type AssessmentConfig, readAssessmentConfig} from '../configuration/assessmentConfig';
import type {AssessmentProgress} from '../progress/AssessmentProgress';
import type {TestProgress} from '../progress/testProgress';
import {
  failAllProcessingSets,
  getAssessmentResults,
  getAssessmentStatus,
  getRedoAssessmentConfig,
} from '../service/endpoints';
import {type AssessmentResult, readLatestResult} from '../service/results';
import {type AssessmentStatusResponse, readAssessmentStatus} from '../service/status';
import {AssessmentStatusStates} from './AssessmentStatusStates';
import {prepareSummaryData} from './prepareSummaryData';
import {copyVerdicts, failUnknownTests} from './verdicts';

/** How long the analysis of a recording takes that is there already, in ms. */
export const UPLOADED_SETS_TIME_IN_MS = 20_000;
/** The same for one that is still on its way. */
export const UPLOADING_SETS_TIME_IN_MS = 30_000;
/** The shortest time for an analysis, in ms. */
export const DEFAULT_TIME_IN_MS = 180_000;

/** Which step of the finish has failed. */
export const STATUS_MANAGER_ERROR_TYPES = {
  ACTIVE: 'ACTIVE',
  RESULTS: 'RESULTS',
  REDO: 'REDO',
  ACTIVE_NO_STATUSES: 'ACTIVE_NO_STATUSES',
} as const;
type StepName = keyof typeof STATUS_MANAGER_ERROR_TYPES;

/** ms */
const POLL_PERIOD = 10_000;
/** So long before the end of the estimated time the analysis is ended. ms */
const FINISHING_MARGIN = 20_000;

/** What it reads and changes of the assessment. */
interface Root {
  assessmentProgress: AssessmentProgress;
  flowHandler: {
    assessment: {setAssessmentConfig(config: AssessmentConfig): void};
    postAssessment: {
      assessmentResultsObject: AssessmentResult | null;
      setAssessmentResults(result: AssessmentResult | null): void;
      setAssessmentSummaryArray(tests: TestProgress[]): void;
      setIncreaseAnalyzingAnimation(isHurried: boolean): void;
      setNextScreenType(screen: 'SUMMARY' | 'INSIGHTS'): void;
    };
  };
  refreshResults(userId: string): Promise<void>;
}

const logSuccess = (event: QAEvent, text: string) =>
  Logger.log(LogSeverity.INFO, LogTag.VEXA_ANALYZING, event, text);

const logError = (event: QAEvent, error: unknown) =>
  Logger.log(LogSeverity.ERROR, LogTag.VEXA_ANALYZING, event, `error: ${getErrorMessage(error)}`);

/**
 * Follows the analysis of the recordings, and decides how the assessment goes on: with its results, with
 * a redo of the failed sets, or not at all.
 */
export class AssessmentStatusManager {
  interval: ReturnType<typeof setInterval> | undefined;
  /** The number of the latest tick; -1 while there is no poll. */
  pollingCounter = -1;
  abortAssessment = false;
  didRedo = false;
  readonly initialStates = new AssessmentStatusStates();
  readonly redoStates = new AssessmentStatusStates();
  /** Gathered by the running poll. */
  readonly progressStates = new AssessmentStatusStates();
  private readonly polls = new Runs();
  /** The last poll ended in an error, so another one may still find the outcome. */
  private hasFinishFailed = false;

  constructor(private readonly rootStore: Root) {
    makeAutoObservable<this, 'rootStore' | 'polls' | 'hasFinishFailed'>(
      this,
      {
        interval: false,
        rootStore: false,
        polls: false,
        hasFinishFailed: false,
      },
      {autoBind: true},
    );
  }

  /** How long the analysis will take, in ms. */
  get timeToAnalyze(): number {
    const {uploaded, uploading} = this.progress.getUploadSetsCounter();
    return Math.max(
      DEFAULT_TIME_IN_MS,
      uploaded * UPLOADED_SETS_TIME_IN_MS + uploading * UPLOADING_SETS_TIME_IN_MS,
    );
  }

  get shouldAbort(): boolean {
    return (!this.didRedo && this.progress.allTestsSkipped) || this.abortAssessment;
  }

  get allSetsUnsuccessful(): boolean {
    return (
      !this.didRedo &&
      (this.initialStates.isAllUnsuccessful || !this.postAssessment.assessmentResultsObject)
    );
  }

  get isRedo(): boolean {
    return this.didRedo;
  }

  setRedo(didRedo = true): void {
    this.didRedo = didRedo;
  }

  start(): void {
    this.progress.stopUploadCounter();
    if (this.interval) {
      return;
    }
    const isSamePoll = this.polls.begin();
    if (this.hasFinishFailed) {
      this.hasFinishFailed = false;
      this.abortAssessment = false;
      this.postAssessment.setIncreaseAnalyzingAnimation(false);
    }
    const {timeToAnalyze} = this;
    this.interval = setInterval(() => void this.tick(isSamePoll, timeToAnalyze), POLL_PERIOD);
  }

  stop(): void {
    clearInterval(this.interval);
    this.interval = undefined;
    this.pollingCounter = -1;
  }

  reset(): void {
    this.stop();
    this.polls.end();
    this.initialStates.reset();
    this.redoStates.reset();
    this.progressStates.reset();
    this.hasFinishFailed = false;
    this.abortAssessment = false;
    this.didRedo = false;
  }

  increasePollingCounter(): number {
    this.pollingCounter += 1;
    return this.pollingCounter;
  }

  /** Takes the service's verdicts. True when every test had its final one before. */
  handleStatusResponse(reply: AssessmentStatusResponse): boolean {
    return copyVerdicts(reply, this.progress, this.progressStates);
  }

  /** Decides how the assessment goes on. A failure of any step ends it. */
  async onFinishPolling(active = false): Promise<void> {
    const isSamePoll = this.polls.track();
    try {
      if (active) {
        await this.activelyFinishDataPolling();
      }
      await (this.didRedo ? this.redoStatusHandling() : this.initialStatusHandling());
      this.progressStates.reset();
      logSuccess(QAEvents.ON_ANALYZING_FINISH_SUCCESS, 'on analyzing finish success');
    } catch (error) {
      if (!isSamePoll()) {
        return;
      }
      logError(QAEvents.ON_ANALYZING_FINISH_ERROR, error);
      this.hasFinishFailed = true;
      this.abort();
    }
    this.postAssessment.setIncreaseAnalyzingAnimation(true);
  }

  /** Whatever is still processing has failed. */
  activelyFinishDataPolling(): Promise<void> {
    return this.takeStep('ACTIVE', async () => {
      await this.keep(failAllProcessingSets(this.userId));
      // The service would begin to analyse again.
      this.progress.cancelUploads();
      const status = readAssessmentStatus(await this.keep(getAssessmentStatus(this.userId)));
      runInAction(() => failUnknownTests(status, this.progress));
      // The first call copies the verdicts, the second one finds them final.
      this.handleStatusResponse(status);
      if (!this.handleStatusResponse(status)) {
        throw new Error(STATUS_MANAGER_ERROR_TYPES.ACTIVE_NO_STATUSES);
      }
    });
  }

  async initialStatusHandling(): Promise<void> {
    this.initialStates.setStates(this.progressStates);
    const {isAllSuccessful, isAllUnsuccessful} = this.initialStates;
    if (isAllSuccessful) {
      await this.showResults();
      return;
    }
    await this.handleShouldRedo();
    if (!isAllUnsuccessful) {
      await this.handleAssessmentResults();
    }
    this.postAssessment.setNextScreenType('SUMMARY');
  }

  async redoStatusHandling(): Promise<void> {
    this.redoStates.setStates(this.progressStates);
    if (this.initialStates.isAllUnsuccessful && this.redoStates.isAllUnsuccessful) {
      this.abort();
    } else {
      await this.showResults();
    }
  }

  /** Prepares the choice between the results so far and another try of the failed sets. */
  handleShouldRedo(): Promise<void> {
    return this.takeStep('REDO', async () => {
      const {assessmentProgress, testKeyArray} = this.progress;
      const skippedTests = this.progress.getSkippedTests();
      const reply = await this.keep(getRedoAssessmentConfig(this.userId, skippedTests));
      this.rootStore.flowHandler.assessment.setAssessmentConfig(readAssessmentConfig(reply));
      this.postAssessment.setAssessmentSummaryArray(
        prepareSummaryData(testKeyArray, assessmentProgress),
      );
    });
  }

  /** False when the service has no results. */
  handleAssessmentResults(): Promise<boolean> {
    return this.takeStep('RESULTS', async () => {
      const reply = await this.keep(getAssessmentResults(this.userId));
      const result = readLatestResult(reply);
      // The new result can be shown without the earlier ones.
      await this.keep(this.rootStore.refreshResults(this.userId));
      this.postAssessment.setAssessmentResults(result);
      return result !== null;
    });
  }

  private get progress(): AssessmentProgress {
    return this.rootStore.assessmentProgress;
  }

  private get postAssessment(): Root['flowHandler']['postAssessment'] {
    return this.rootStore.flowHandler.postAssessment;
  }

  private get userId(): string {
    const {userId} = this.progress;
    if (!userId) {
      throw new Error('Nobody is being assessed');
    }
    return userId;
  }

  private async showResults(): Promise<void> {
    if (await this.handleAssessmentResults()) {
      this.postAssessment.setNextScreenType('INSIGHTS');
    } else {
      this.abort();
    }
  }

  private abort(): void {
    this.abortAssessment = true;
  }

  /** Asks for the status. Ticks don't wait for each other. */
  private async tick(isSamePoll: () => boolean, timeToAnalyze: number): Promise<void> {
    const time = this.increasePollingCounter() * POLL_PERIOD;
    const isPolling = () => this.interval !== undefined && isSamePoll();
    // Until it knows of all films, the service judges a test by some of them, or by those before the redo.
    const isEverythingKnown = !this.progress.isAnnouncing();
    let isAnalyzed = false;
    try {
      const reply = await getAssessmentStatus(this.userId);
      if (isPolling()) {
        const status = readAssessmentStatus(reply);
        isAnalyzed = isEverythingKnown && this.handleStatusResponse(status);
        logSuccess(QAEvents.ON_ANALYZING_POLLING_SUCCESS, 'on analyzing polling success');
      }
    } catch (error) {
      if (isPolling()) {
        logError(QAEvents.ON_ANALYZING_POLLING_ERROR, error);
      }
    }
    const isTimeUp = timeToAnalyze - time <= FINISHING_MARGIN;
    if (isPolling() && (isAnalyzed || isTimeUp)) {
      this.stop();
      await this.onFinishPolling(!isAnalyzed);
    }
  }

  /** Whatever goes wrong in the step, the log names the step alone. */
  private async takeStep<Result>(name: StepName, step: () => Promise<Result>): Promise<Result> {
    try {
      return await step();
    } catch {
      throw new Error(STATUS_MANAGER_ERROR_TYPES[name]);
    }
  }

  /** Rejects when another poll has begun meanwhile. */
  private async keep<Result>(work: Promise<Result>): Promise<Result> {
    const isSamePoll = this.polls.track();
    const result = await work;
    if (!isSamePoll()) {
      throw new Error('Another poll has begun');
    }
    return result;
  }
}
