import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import type {TestProgress} from '../progress/testProgress';
import {VexaRecoveryService} from '../recovery/VexaRecoveryService';
import type {AssessmentResult} from '../service/results';
import {POST_ASSESSMENT_SCREENS} from './flowParts';

const {ANALYZING, INSIGHTS} = POST_ASSESSMENT_SCREENS;

/** The pages after the camera work, and what they show. */
export class PostAssessmentFlowHandler {
  currentScreenType: POST_ASSESSMENT_SCREENS = ANALYZING;
  /** Where the analysis leads; null until its outcome is known. */
  nextScreenType: POST_ASSESSMENT_SCREENS | null = null;
  /** The analysis is over: its progress bar goes quickly to its end. */
  increaseAnalyzingAnimation = false;
  assessmentSummaryArray: readonly TestProgress[] = [];
  assessmentResultsObject: AssessmentResult | null = null;

  constructor() {
    makeReactive(this, {
      byReference: store => [store.assessmentSummaryArray, store.assessmentResultsObject],
    });
  }

  get shouldIncreaseAnalyzingAnimation(): boolean {
    return this.increaseAnalyzingAnimation;
  }

  initPostAssessmentFlow(): void {
    this.assessmentSummaryArray = [];
    this.assessmentResultsObject = null;
    this.currentScreenType = ANALYZING;
    this.increaseAnalyzingAnimation = false;
  }

  setCurrentScreenType(screen: POST_ASSESSMENT_SCREENS): void {
    if (screen === INSIGHTS) {
      unawaited('Noting the end of the assessment', VexaRecoveryService.setAssessmentDone(true));
    }
    this.currentScreenType = screen;
  }

  setIncreaseAnalyzingAnimation(isIncreased: boolean): void {
    this.increaseAnalyzingAnimation = isIncreased;
  }

  setNextScreenType(screen: POST_ASSESSMENT_SCREENS | null): void {
    this.nextScreenType = screen;
  }

  /** Stays on the page while the outcome of the analysis is not known. */
  onAnalyzingAnimationScreenNext(): void {
    if (this.nextScreenType) {
      this.setCurrentScreenType(this.nextScreenType);
      this.nextScreenType = null;
    }
  }

  setAssessmentSummaryArray(tests: readonly TestProgress[]): void {
    this.assessmentSummaryArray = tests;
  }

  setAssessmentResults(result: AssessmentResult | null): void {
    this.assessmentResultsObject = result;
  }
}
