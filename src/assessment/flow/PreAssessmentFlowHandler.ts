import {makeReactive} from '@/utils/makeReactive';
import {type AdditionalTests, PreAssessmentScreens} from '../constants/vocabulary';

/** The pages before the camera work, and what the user answers there. */
export class PreAssessmentFlowHandler {
  currentScreen: PreAssessmentScreens = PreAssessmentScreens.INTRO_SCREEN;
  /** The tests that the user feels up to, in the order of the answers. */
  additionalTests: readonly AdditionalTests[] = [];
  /** Those that the configuration was last asked for with. */
  requestedTests: readonly AdditionalTests[] = [];

  constructor() {
    makeReactive(this, {byReference: store => [store.additionalTests, store.requestedTests]});
  }

  get shouldRequestNewConfig(): boolean {
    const {additionalTests, requestedTests} = this;
    return (
      additionalTests.some(test => !requestedTests.includes(test)) ||
      requestedTests.some(test => !additionalTests.includes(test))
    );
  }

  setAdditionalTestsRequested(): void {
    this.requestedTests = this.additionalTests;
  }

  setRequestedTests(tests: readonly AdditionalTests[]): void {
    this.requestedTests = tests;
  }

  setPreAssessmentQuestionResponses(test: AdditionalTests, isWanted: boolean): void {
    if (isWanted !== this.additionalTests.includes(test)) {
      this.additionalTests = isWanted
        ? [...this.additionalTests, test]
        : this.additionalTests.filter(other => other !== test);
    }
  }

  setCurrentScreen(screen: PreAssessmentScreens): void {
    this.currentScreen = screen;
  }

  initPreAssessmentFlow(): void {
    this.additionalTests = [];
    this.requestedTests = [];
    this.currentScreen = PreAssessmentScreens.INTRO_SCREEN;
  }
}
