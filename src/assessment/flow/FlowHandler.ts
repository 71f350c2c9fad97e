import {LatestReply} from '@/utils/LatestReply';
import {makeReactive} from '@/utils/makeReactive';
import {reportFailure} from '@/utils/reportFailure';
import {unawaited} from '@/utils/unawaited';
import {readAssessmentConfig} from '../configuration/assessmentConfig';
import {VexaRecoveryService} from '../recovery/VexaRecoveryService';
import {getAssessmentConfig} from '../service/endpoints';
import {AssessmentFlowHandler} from './AssessmentFlowHandler';
import {FLOW_PARTS} from './flowParts';
import {PostAssessmentFlowHandler} from './PostAssessmentFlowHandler';
import {PreAssessmentFlowHandler} from './PreAssessmentFlowHandler';

/** Which part of the assessment is on, with one handler for each part. */
export class FlowHandler {
  /** Null until the first assessment. */
  currentFlowPart: FLOW_PARTS | null = null;
  readonly preAssessment = new PreAssessmentFlowHandler();
  readonly assessment = new AssessmentFlowHandler();
  readonly postAssessment = new PostAssessmentFlowHandler();
  /** The latest request for the tests that the answers add has failed. */
  hasAnswersRequestFailed = false;
  private readonly configReplies = new LatestReply();

  /** `onConfigFailure` is called after each request for a configuration that has failed. */
  constructor(private readonly onConfigFailure = () => {}) {
    makeReactive(this, {
      untracked: store => [
        store.preAssessment,
        store.assessment,
        store.postAssessment,
        store.configReplies,
        store.hasAnswersRequestFailed,
        store.onConfigFailure,
      ],
    });
  }

  get isConfigAwaited(): boolean {
    return this.configReplies.isAwaited;
  }

  /** The camera work can begin: what to film is known for certain, and its media are there. */
  get isAssessmentReady(): boolean {
    const {assessmentConfig, isAssetsReady} = this.assessment;
    return assessmentConfig !== null && !this.isConfigAwaited && isAssetsReady;
  }

  initAssessment(): void {
    this.assessment.initAssessmentFlow();
  }

  initPostAssessment(): void {
    this.postAssessment.initPostAssessmentFlow();
  }

  reset(): void {
    this.setCurrentFlowPart(FLOW_PARTS.PRE_ASSESSMENT);
    this.initAssessment();
    // The next assessment asks anew what to film.
    this.assessment.stopLoadingMedia();
    this.preAssessment.initPreAssessmentFlow();
    this.initPostAssessment();
    // An outcome that nobody has seen does not belong to the next assessment.
    this.postAssessment.setNextScreenType(null);
    this.hasAnswersRequestFailed = false;
  }

  redoAssessment(): void {
    this.initAssessment();
    this.initPostAssessment();
    this.setCurrentFlowPart(FLOW_PARTS.ASSESSMENT);
  }

  setCurrentFlowPart(flowPart: FLOW_PARTS): void {
    this.currentFlowPart = flowPart;
    if (flowPart === FLOW_PARTS.ASSESSMENT) {
      // A new configuration would start the running set again.
      this.configReplies.dropOpen();
    }
    unawaited('Noting the part of the assessment', VexaRecoveryService.setFlowPart(flowPart));
  }

  /** Forgets which tests to do, also those that are being asked for. */
  clearConfig(): void {
    this.configReplies.dropOpen();
    this.assessment.clearAssessmentConfig();
  }

  /** Asks which tests to do. Never rejects; false when there was no usable answer. */
  async requestConfig(additionalTests?: readonly string[]): Promise<boolean> {
    try {
      await this.configReplies.take(getAssessmentConfig(additionalTests), reply =>
        this.assessment.setAssessmentConfig(readAssessmentConfig(reply)),
      );
      return true;
    } catch (error) {
      reportFailure('Loading the assessment configuration', error);
      this.onConfigFailure();
      return false;
    }
  }

  /** Asks for the tests that the answers add, unless they have been asked for. */
  async handleOnQuestionsAnswered(): Promise<void> {
    const {preAssessment} = this;
    // Once the answers were taken back, nothing is missing.
    this.hasAnswersRequestFailed = false;
    if (!preAssessment.shouldRequestNewConfig) {
      return;
    }
    const {requestedTests: before, additionalTests} = preAssessment;
    preAssessment.setAdditionalTestsRequested();
    const hasArrived = await this.requestConfig(additionalTests);
    // Later answers or the next assessment may have changed the request meanwhile.
    if (!hasArrived && preAssessment.requestedTests === additionalTests) {
      preAssessment.setRequestedTests(before);
      this.hasAnswersRequestFailed = true;
    }
  }
}
