import {waitBeforeRetry} from '@/utils/keepTrying';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {VexaActivityLevel} from '../constants/vocabulary';
import type {FlowHandler} from '../flow/FlowHandler';
import {FLOW_PARTS, POST_ASSESSMENT_SCREENS} from '../flow/flowParts';
import {getAssessmentStatus} from '../service/endpoints';
import type {UserDetails} from '../service/mobileTask';

/** What it reads and asks of the assessment. */
interface Assessment {
  readonly isServerReachable: boolean;
  readonly flowHandler: FlowHandler;
  readonly assessmentProgress: {userId: string | null; userDetails: UserDetails | null};
  readonly assessmentStatusManager: {stop(): void};
  setAssessmentConfig(): void;
}

/** What happens when the internet or the assessment service is gone, and when it comes back. */
export class AssessmentErrorRecovery {
  private readonly probes = new Runs();

  constructor(private readonly root: Assessment) {
    makeReactive(this, {untracked: store => [store.root, store.probes]});
  }

  /**
   * Asks the service now and then whether it is back: the pages behind the error view make no requests. Returns
   * what stops it, for a view that closes before that.
   */
  handleOnError(): () => void {
    const {flowHandler, assessmentStatusManager} = this.root;
    const isAnalyzing =
      flowHandler.currentFlowPart === FLOW_PARTS.POST_ASSESSMENT &&
      flowHandler.postAssessment.currentScreenType === POST_ASSESSMENT_SCREENS.ANALYZING;
    if (isAnalyzing) {
      assessmentStatusManager.stop();
    }
    void this.probe(this.probes.begin());
    return this.stopProbing;
  }

  /** Asks again for what did not come. */
  handleOnRecovery(): void {
    this.stopProbing();
    this.askForConfig();
  }

  stopProbing(): void {
    this.probes.end();
  }

  private async probe(isWanted: () => boolean): Promise<void> {
    for (let failures = 1; isWanted(); failures += 1) {
      await waitBeforeRetry(failures);
      if (isWanted() && !this.root.isServerReachable) {
        await this.askForSign();
      }
    }
  }

  /**
   * Any answer tells that the service is back. What is missing tells it best: if only that fails, the error
   * view would otherwise come and go without end.
   */
  private async askForSign(): Promise<void> {
    const {userId} = this.root.assessmentProgress;
    if (!this.askForConfig() && userId) {
      await getAssessmentStatus(userId).catch(() => {});
    }
  }

  /** False when nothing is missing of what to film. */
  private askForConfig(): boolean {
    const {flowHandler, assessmentProgress, setAssessmentConfig} = this.root;
    if (flowHandler.currentFlowPart !== FLOW_PARTS.PRE_ASSESSMENT) {
      return false;
    }
    const {isConfigAwaited, hasAnswersRequestFailed} = flowHandler;
    const isConfigMissing = !flowHandler.assessment.assessmentConfig && !isConfigAwaited;
    const isActive = assessmentProgress.userDetails?.activity_level === VexaActivityLevel.HIGH;
    if (isConfigMissing) {
      setAssessmentConfig();
    }
    if ((isConfigMissing && isActive) || hasAnswersRequestFailed) {
      void flowHandler.handleOnQuestionsAnswered();
    }
    return isConfigMissing || hasAnswersRequestFailed || isConfigAwaited;
  }
}
