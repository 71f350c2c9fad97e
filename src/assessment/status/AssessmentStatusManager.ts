import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {keepTrying} from '@/utils/keepTrying';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {SilenceWatch} from '@/utils/SilenceWatch';
import {addMissingSets} from '../configuration/addMissingSets';
import {
  type AssessmentConfig,
  type AssessmentTestConfig,
  readRedoConfig,
} from '../configuration/assessmentConfig';
import {Status} from '../constants/vocabulary';
import type {AssessmentProgress} from '../progress/AssessmentProgress';
import {getSetKey, type TestProgress} from '../progress/testProgress';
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
import {copyVerdicts} from './verdicts';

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
/** So long the search for the outcome is begun again after a failure. One that is slow may take longer. ms */
const OUTCOME_LIMIT = 300_000;

/** What it reads and changes of the assessment. */
interface Root {
  assessmentProgress: AssessmentProgress;
  flowHandler: {
    assessment: {
      assessmentConfig: AssessmentConfig | null;
      setAssessmentConfig(config: AssessmentConfig): void;
    };
    postAssessment: {
      assessmentResultsObject: AssessmentResult | null;
      setAssessmentResults(result: AssessmentResult | null): void;
      setAssessmentSummaryArray(tests: TestProgress[]): void;
      setIncreaseAnalyzingAnimation(isHurried: boolean): void;
      setNextScreenType(screen: 'SUMMARY' | 'INSIGHTS'): void;
    };
  };
  refreshResults(userId: string, isRepeated: boolean): Promise<void>;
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
  /** How long earlier polls of the same analysis have waited, in ms. */
  private waitedBefore = 0;
  abortAssessment = false;
  didRedo = false;
  readonly initialStates = new AssessmentStatusStates();
  readonly redoStates = new AssessmentStatusStates();
  /** Gathered by the running poll. */
  readonly progressStates = new AssessmentStatusStates();
  /** A poll includes the search for the outcome at its end. */
  private readonly polls = new Runs();

  constructor(private readonly rootStore: Root) {
    makeReactive(this, {
      untracked: store => [store.interval, store.waitedBefore, store.rootStore, store.polls],
    });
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
    this.waitedBefore = 0;
  }

  /** Does nothing once the assessment has ended without results. */
  start(): void {
    this.progress.stopUploadCounter();
    if (this.interval || this.abortAssessment) {
      return;
    }
    const isSamePoll = this.polls.begin();
    const {timeToAnalyze} = this;
    this.interval = setInterval(() => void this.tick(isSamePoll, timeToAnalyze), POLL_PERIOD);
  }

  /** Whatever has not been found out by now is left to the next `start`. */
  stop(): void {
    this.stopTicks();
    this.polls.end();
  }

  reset(): void {
    this.stop();
    this.initialStates.reset();
    this.redoStates.reset();
    this.progressStates.reset();
    this.abortAssessment = false;
    this.setRedo(false);
  }

  increasePollingCounter(): number {
    this.pollingCounter += 1;
    return this.pollingCounter;
  }

  /** Takes the service's verdicts. True when every test had its final one before. */
  handleStatusResponse(reply: AssessmentStatusResponse, isConcluded = false): boolean {
    return copyVerdicts(reply, this.progress, this.progressStates, isConcluded);
  }

  /**
   * Decides how the assessment goes on. Trouble may pass, so a failed step is tried again. If it lasts, the
   * assessment ends.
   */
  async onFinishPolling(active = false): Promise<void> {
    const isSamePoll = this.polls.track();
    let isTimeUp = false;
    const watch = new SilenceWatch(OUTCOME_LIMIT, () => {
      isTimeUp = true;
    });
    watch.start();
    let hasFailed = false;
    const findOutcome = async () => {
      try {
        await this.findOutcome(active, hasFailed);
        hasFailed = false;
      } catch (error) {
        if (isSamePoll()) {
          logError(QAEvents.ON_ANALYZING_FINISH_ERROR, error);
        }
        hasFailed = true;
        throw error;
      }
    };
    await keepTrying(findOutcome, () => isSamePoll() && !isTimeUp);
    watch.stop();
    if (!isSamePoll()) {
      return;
    }
    if (hasFailed) {
      this.abort();
    } else {
      this.progressStates.reset();
      logSuccess(QAEvents.ON_ANALYZING_FINISH_SUCCESS, 'on analyzing finish success');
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
      // The first call copies the verdicts, the second one finds them final.
      this.handleStatusResponse(status, true);
      if (!this.handleStatusResponse(status, true)) {
        throw new Error(STATUS_MANAGER_ERROR_TYPES.ACTIVE_NO_STATUSES);
      }
    });
  }

  async initialStatusHandling(): Promise<void> {
    this.initialStates.setStates(this.progressStates);
    const {isAllSuccessful, isAllUnsuccessful} = this.initialStates;
    if (isAllSuccessful) {
      // Testers can go without films, and so without verdicts.
      await this.showResults({areCertain: !isAllUnsuccessful});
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
      const {assessmentProgress, testKeyArray, isUnknownToService} = this.progress;
      const {assessment} = this.rootStore.flowHandler;
      const redo = isUnknownToService ? [] : await this.getRedo();
      const config = addMissingSets(redo, assessment.assessmentConfig ?? [], (testKey, set) =>
        this.hasFailed(testKey, getSetKey(set)),
      );
      if (config.length === 0) {
        throw new Error('Nothing is to be filmed again');
      }
      assessment.setAssessmentConfig(config);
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
      await this.keep(this.rootStore.refreshResults(this.userId, true));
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

  private async findOutcome(isTimeUp: boolean, hasFailed: boolean): Promise<void> {
    if (hasFailed) {
      // While the whole service is away, the error view says so and waits for it.
      await this.keep(getAssessmentStatus(this.userId));
    }
    if (isTimeUp) {
      await this.activelyFinishDataPolling();
    }
    await (this.didRedo ? this.redoStatusHandling() : this.initialStatusHandling());
  }

  /** The sets that the service wants filmed again. */
  private async getRedo(): Promise<AssessmentTestConfig[]> {
    const skippedTests = this.progress.getSkippedTests();
    return readRedoConfig(await this.keep(getRedoAssessmentConfig(this.userId, skippedTests)));
  }

  private hasFailed(testKey: string, setKey: string): boolean {
    const test = this.progress.assessmentProgress[testKey];
    const set = test?.sets.find(other => getSetKey(other) === setKey);
    return test?.isSkipped === false && set?.status === Status.FAILED;
  }

  private stopTicks(): void {
    clearInterval(this.interval);
    this.interval = undefined;
    const waited = this.waitedBefore + (this.pollingCounter + 1) * POLL_PERIOD;
    // A transfer that breaks off begins anew, and needs as much time as before.
    this.waitedBefore = this.progress.uploadingManager.isUploading ? 0 : waited;
    this.pollingCounter = -1;
  }

  /** Results are certain when every set has succeeded: the service can only be late with them. */
  private async showResults({areCertain = false} = {}): Promise<void> {
    if (await this.handleAssessmentResults()) {
      this.postAssessment.setNextScreenType('INSIGHTS');
    } else if (areCertain) {
      throw new Error('The results are not there yet');
    } else {
      this.abort();
    }
  }

  private abort(): void {
    this.abortAssessment = true;
  }

  /** Asks for the status. Ticks don't wait for each other. */
  private async tick(isSamePoll: () => boolean, timeToAnalyze: number): Promise<void> {
    const time = this.waitedBefore + this.increasePollingCounter() * POLL_PERIOD;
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
      this.stopTicks();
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
