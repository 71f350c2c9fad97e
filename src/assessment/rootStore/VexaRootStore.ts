import {session} from '@/services/session';
import {LatestReply} from '@/utils/LatestReply';
import {makeReactive} from '@/utils/makeReactive';
import {reportFailure} from '@/utils/reportFailure';
import {unawaited} from '@/utils/unawaited';
import {FlowHandler} from '../flow/FlowHandler';
import {FLOW_PARTS, POST_ASSESSMENT_SCREENS} from '../flow/flowParts';
import {AssessmentProgress} from '../progress/AssessmentProgress';
import type {GivenUserDetails} from '../progress/userDetails';
import {AssessmentErrorRecovery} from '../recovery/AssessmentErrorRecovery';
import {AssessmentKillRecoveryManager} from '../recovery/AssessmentKillRecoveryManager';
import {getAssessmentComparisonResults, getManyAssessmentResults} from '../service/endpoints';
import {
  type AssessmentResult,
  readAssessmentResult,
  readAssessmentResults,
} from '../service/results';
import {VexaApiService} from '../service/VexaApiService';
import {AssessmentStatusManager} from '../status/AssessmentStatusManager';
import {discardAllRecordings} from '../upload/recordings';
import {VexaQaModeManager} from './VexaQaModeManager';

/** Everything that the camera assessment knows. It reads none of the app's stores. */
export class VexaRootStore {
  /** Newest first; null until they have been loaded. */
  assessmentResults: AssessmentResult[] | null = null;
  userToken: string | null = null;
  /** False after a request to the assessment service that failed, until the next answer. */
  isServerReachable = true;
  /** Whom the app has named; testers may be assessed as somebody else. */
  visitor: {userId: string; userDetails: GivenUserDetails} | null = null;
  private resultsOwner: string | null = null;
  private readonly resultReplies = new LatestReply();

  // In this order: their constructors may use those above them.
  readonly vexaQaModeManager: VexaQaModeManager = new VexaQaModeManager(this);
  readonly assessmentStatusManager: AssessmentStatusManager = new AssessmentStatusManager(this);
  readonly assessmentKillRecoveryManager: AssessmentKillRecoveryManager =
    new AssessmentKillRecoveryManager(this);
  readonly flowHandler = new FlowHandler(() => this.setServerReachable(false));
  readonly assessmentProgress = new AssessmentProgress(this.vexaQaModeManager);
  readonly assessmentErrorRecovery: AssessmentErrorRecovery = new AssessmentErrorRecovery(this);

  constructor() {
    makeReactive(this, {
      untracked: store => [
        store.resultsOwner,
        store.resultReplies,
        store.vexaQaModeManager,
        store.assessmentStatusManager,
        store.assessmentKillRecoveryManager,
        store.flowHandler,
        store.assessmentProgress,
        store.assessmentErrorRecovery,
      ],
      byReference: store => [store.assessmentResults, store.visitor],
    });
    VexaApiService.addServerListener(this.setServerReachable);
  }

  get authToken(): string | null {
    return this.userToken;
  }

  /** Gives back how to stop. */
  start(): () => void {
    unawaited('Deleting old recordings', discardAllRecordings());
    return session.onEnd(this.forgetUser);
  }

  /** Begins an assessment. Nothing of an earlier one is left. */
  init(userId: string, userDetails: GivenUserDetails): void {
    this.visitor = {userId, userDetails};
    this.setUserInformation(userId, userDetails);
    // The reset below leaves this request alone.
    this.flowHandler.clearConfig();
    this.setAssessmentConfig();
    this.assessmentKillRecoveryManager.recover(userId);
  }

  reset(): void {
    this.flowHandler.reset();
    this.assessmentProgress.initAssessmentProgress();
    this.assessmentStatusManager.reset();
    this.assessmentKillRecoveryManager.reset();
  }

  /** Asks which tests everybody does. */
  setAssessmentConfig(): void {
    void this.flowHandler.requestConfig();
  }

  setUserInformation(userId: string, userDetails: GivenUserDetails): void {
    this.assessmentProgress.setUser(userId, userDetails);
  }

  /**
   * Never rejects. After a failure the earlier results of the same person stay. `isRepeated` says that nobody
   * has to wait for them.
   */
  async refreshResults(userId: string, isRepeated = false): Promise<void> {
    if (userId !== this.resultsOwner) {
      this.forgetResults();
      this.resultsOwner = userId;
    }
    try {
      await this.resultReplies.take(getManyAssessmentResults(userId, isRepeated), reply => {
        this.assessmentResults = readAssessmentResults(reply);
      });
    } catch (error) {
      reportFailure('Refreshing the results', error);
    }
  }

  /** The results, with one of them compared with another. Nothing after a failure. */
  async getAssessmentComparisonResults(
    battery: string,
    otherBattery: string,
  ): Promise<AssessmentResult[] | undefined> {
    try {
      const compared = readAssessmentResult(
        await getAssessmentComparisonResults(battery, otherBattery),
      );
      return (this.assessmentResults ?? []).map(result =>
        result.battery === battery ? compared : result,
      );
    } catch (error) {
      reportFailure('Comparing the results', error);
      return undefined;
    }
  }

  /**
   * A failure counts only where the user has to wait for the service. Elsewhere the error view would cost
   * them what they have filmed, or hide the results that they read.
   */
  setServerReachable(isReachable: boolean, isRepeated = false): void {
    if (isReachable || this.isServiceNeeded(isRepeated)) {
      this.isServerReachable = isReachable;
    }
  }

  setAuthToken(token: string | null): void {
    this.userToken = token;
    VexaApiService.setAuthToken(token);
  }

  private isServiceNeeded(isRepeated: boolean): boolean {
    const {currentFlowPart, postAssessment} = this.flowHandler;
    const isFilming = currentFlowPart === FLOW_PARTS.ASSESSMENT;
    const isAnalyzed =
      currentFlowPart === FLOW_PARTS.POST_ASSESSMENT &&
      postAssessment.currentScreenType !== POST_ASSESSMENT_SCREENS.ANALYZING;
    return !isRepeated && !isFilming && !isAnalyzed;
  }

  private forgetResults(): void {
    this.assessmentResults = null;
    this.resultsOwner = null;
    this.resultReplies.dropOpen();
  }

  private forgetUser(): void {
    this.reset();
    this.flowHandler.clearConfig();
    this.assessmentErrorRecovery.stopProbing();
    this.assessmentProgress.userId = null;
    this.assessmentProgress.userDetails = null;
    this.visitor = null;
    this.forgetResults();
    this.setAuthToken(null);
  }
}
