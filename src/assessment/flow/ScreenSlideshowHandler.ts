import {makeReactive} from '@/utils/makeReactive';
import type {AssessmentScreenConfig} from '../configuration/assessmentConfig';
import {VexaScreenType} from '../constants/vocabulary';

interface CurrentScreen {
  screen: AssessmentScreenConfig;
  index: number;
}

const NO_DIALOGS = {
  isSkipDialogVisible: false,
  isStoppedDialogVisible: false,
  isExitDialogVisible: false,
};

/** The timed screens of one set, and the dialogs that interrupt it. */
export class ScreenSlideshowHandler {
  currentScreens: readonly AssessmentScreenConfig[] | null = null;
  currentScreen: CurrentScreen | null = null;
  /** At most one is true. */
  dialogsStates = NO_DIALOGS;
  /** The user looks at the demonstration again, in the middle of a set. */
  isInstructionsPress = false;
  /** A tap has stopped the recording. */
  isRecordingInterrupted = false;

  constructor() {
    makeReactive(this, {
      byReference: store => [store.currentScreens, store.currentScreen, store.dialogsStates],
    });
  }

  get isStoppedDialogVisible(): boolean {
    return this.dialogsStates.isStoppedDialogVisible && !this.isInstructionsPress;
  }

  setCurrentScreens(screens: readonly AssessmentScreenConfig[]): void {
    this.currentScreens = screens;
  }

  setCurrentScreen(screen: CurrentScreen): void {
    this.currentScreen = screen;
  }

  /** False after the last screen. */
  continueToNextScreen(): boolean {
    return this.moveBy(1);
  }

  /** Back to the countdown before the recording. False where there is none. */
  restartRecording(): boolean {
    return this.moveBy(-1, screen => screen.screenType === VexaScreenType.LOTTIE);
  }

  openStoppedDialog(): void {
    this.dialogsStates = {...NO_DIALOGS, isStoppedDialogVisible: true};
  }

  openExitDialog(): void {
    this.dialogsStates = {...NO_DIALOGS, isExitDialogVisible: true};
  }

  openSkipDialog(): void {
    this.dialogsStates = {...NO_DIALOGS, isSkipDialogVisible: true};
  }

  closeAllDialogs(): void {
    this.dialogsStates = NO_DIALOGS;
  }

  handleReset(): void {
    this.closeAllDialogs();
    this.isInstructionsPress = false;
  }

  setIsRecordingInterrupted(isInterrupted: boolean): void {
    this.isRecordingInterrupted = isInterrupted;
  }

  setIsInstructionsPress(isPressed: boolean): void {
    this.isInstructionsPress = isPressed;
  }

  private moveBy(steps: number, isAllowed = (_: AssessmentScreenConfig) => true): boolean {
    if (!this.currentScreen) {
      return false;
    }
    const index = this.currentScreen.index + steps;
    const screen = this.currentScreens?.[index];
    if (!screen || !isAllowed(screen)) {
      return false;
    }
    this.currentScreen = {screen, index};
    return true;
  }
}
