import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import type {
  AssessmentConfig,
  AssessmentSetConfig,
  AssessmentTestConfig,
  TestInstructions,
} from '../configuration/assessmentConfig';
import {ConfigurationMedia} from '../configuration/ConfigurationMedia';
import {ScreenSlideshowHandler} from './ScreenSlideshowHandler';

/** Which tests are done, and at which test and set the user is. */
export class AssessmentFlowHandler {
  assessmentConfig: AssessmentConfig | null = null;
  currentTestIndex = 0;
  /** Within the current test. */
  currentSetIndex = 0;
  readonly screenSlideshowHandler = new ScreenSlideshowHandler();
  private readonly media = new ConfigurationMedia();

  constructor() {
    makeReactive(this, {
      untracked: store => [store.screenSlideshowHandler, store.media],
      byReference: store => [store.assessmentConfig],
    });
  }

  /** The camera pages find the media of all tests on the phone. */
  get isAssetsReady(): boolean {
    return this.media.isReady;
  }

  get numberOfTests(): number {
    return this.assessmentConfig?.length ?? 0;
  }

  /** Missing, as all that follows from it, while there is no configuration. */
  get currentTestConfig(): AssessmentTestConfig | undefined {
    return this.assessmentConfig?.[this.currentTestIndex];
  }

  get currentTestKey(): string | undefined {
    return this.currentTestConfig?.testKey;
  }

  get currentTestName(): string | undefined {
    return this.currentTestConfig?.testName;
  }

  get currentTestInstructions(): TestInstructions | undefined {
    return this.currentTestConfig?.testInstructions;
  }

  /** One picture for each test that has one. */
  get testInstructionsSvgs(): (string | undefined)[] {
    return (this.assessmentConfig ?? []).map(test => test.testInstructions.asset.icon);
  }

  setAssessmentConfig(config: AssessmentConfig): void {
    this.assessmentConfig = config;
    unawaited('Loading the media of the assessment', this.media.load(config));
  }

  clearAssessmentConfig(): void {
    this.assessmentConfig = null;
    this.stopLoadingMedia();
  }

  stopLoadingMedia(): void {
    this.media.stop();
  }

  /** Back to the first set of the first test. */
  initAssessmentFlow(): void {
    this.currentTestIndex = 0;
    this.currentSetIndex = 0;
  }

  /** False after the last set of the test. */
  continueToNextSet(): boolean {
    const hasNext = this.currentSetIndex + 1 < (this.currentTestConfig?.sets.length ?? 0);
    if (hasNext) {
      this.currentSetIndex += 1;
    }
    return hasNext;
  }

  /** False after the last test. */
  continueToNextTest(): boolean {
    const hasNext = this.currentTestIndex + 1 < this.numberOfTests;
    if (hasNext) {
      this.currentTestIndex += 1;
      this.currentSetIndex = 0;
    }
    return hasNext;
  }

  /** Starts the screens of the current set. */
  setScreens(): void {
    const screens = this.currentSetConfig?.screens;
    if (screens?.[0]) {
      this.screenSlideshowHandler.setCurrentScreens(screens);
      this.screenSlideshowHandler.setCurrentScreen({screen: screens[0], index: 0});
    }
  }

  private get currentSetConfig(): AssessmentSetConfig | undefined {
    return this.currentTestConfig?.sets[this.currentSetIndex];
  }
}
