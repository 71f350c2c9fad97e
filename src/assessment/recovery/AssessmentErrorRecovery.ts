import {makeAutoObservable} from 'mobx';
import {unawaited} from '@/utils/unawaited';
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

/** ms */
const PROBE_INTERVAL = 10_000;

/** What happens when the internet or the assessment service is gone, and when it comes back. */
export class AssessmentErrorRecovery {
  private probe: ReturnType<typeof setInterval> | undefined;

  constructor(private readonly root: Assessment) {
    makeAutoObservable<this, 'root' | 'probe'>(this, {root: false, probe: false}, {autoBind: true});
  }

  /**
   * Asks the service regularly whether it is back: the pages behind the error view make no requests. Returns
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
    this.stopProbing();
    this.probe = setInterval(this.askForSign, PROBE_INTERVAL);
    return this.stopProbing;
  }

  /** Asks again for what did not come. */
  handleOnRecovery(): void {
    this.stopProbing();
    const {flowHandler, assessmentProgress, setAssessmentConfig} = this.root;
    if (flowHandler.currentFlowPart !== FLOW_PARTS.PRE_ASSESSMENT) {
      return;
    }
    const isConfigMissing =
      !flowHandler.assessment.assessmentConfig && !flowHandler.isConfigAwaited;
    const isActive = assessmentProgress.userDetails?.activity_level === VexaActivityLevel.HIGH;
    if (isConfigMissing) {
      setAssessmentConfig();
    }
    if ((isConfigMissing && isActive) || flowHandler.hasAnswersRequestFailed) {
      void flowHandler.handleOnQuestionsAnswered();
    }
  }

  stopProbing(): void {
    clearInterval(this.probe);
    this.probe = undefined;
  }

  /** Any answer tells that the service is back. */
  private askForSign(): void {
    const {isServerReachable, assessmentProgress} = this.root;
    if (!isServerReachable && assessmentProgress.userId) {
      unawaited('The assessment service', getAssessmentStatus(assessmentProgress.userId));
    }
  }
}
