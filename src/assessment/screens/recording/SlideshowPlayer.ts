import {reaction} from 'mobx';
import {makeReactive} from '@/utils/makeReactive';
import type {AssessmentScreenConfig} from '../../configuration/assessmentConfig';
import {VexaScreenType} from '../../constants/vocabulary';
import type {ScreenSlideshowHandler} from '../../flow/ScreenSlideshowHandler';
import type {CameraRef, RecordingNote} from '../../kit/Camera';

/** What the slideshow needs of its page. */
interface Page {
  camera: CameraRef;
  /** Speaks the text of the current screen. */
  voice: {pause: () => void; resume: () => void};
  /** Says what is filmed now. */
  createNote: () => RecordingNote;
  /** Seconds that the screen stands; one more passes before the next one. */
  getDuration: (screen: AssessmentScreenConfig) => number;
  onLastScreen: () => void;
}

const {LOTTIE, RECORDING} = VexaScreenType;

/** Plays the timed screens of a set, and films while it does. */
export class SlideshowPlayer {
  /** Seconds that are left of the screen. After "0" another second passes. */
  countdown = 0;
  /** Runs from the last second of the countdown screen to the end of the recording screen. */
  recording: RecordingNote | null = null;
  private duration = 0;
  private ticks: ReturnType<typeof setInterval> | undefined;

  constructor(
    private readonly handler: ScreenSlideshowHandler,
    private readonly page: Page,
  ) {
    makeReactive(this, {
      untracked: store => [store.handler, store.page, store.ticks],
      byReference: store => [store.recording],
    });
  }

  get isRecording(): boolean {
    return this.recording !== null;
  }

  /** Seconds that the recording screen has stood, until it is stopped. */
  get recordedSeconds(): number {
    const isFilmed = this.isOn(RECORDING) && !this.handler.isRecordingInterrupted;
    return isFilmed ? this.duration - this.countdown : 0;
  }

  /** Plays from the current screen on. Returns how to stop. */
  start(): () => void {
    // After a look at the instructions, a stopped recording is still stopped.
    const isStopped = this.isOn(RECORDING) && this.handler.isRecordingInterrupted;
    const stopFollowing = reaction(() => this.handler.currentScreen, this.enterScreen, {
      fireImmediately: !isStopped,
    });
    return () => {
      stopFollowing();
      this.stopTicks();
      this.stopRecording(true);
    };
  }

  /** A tap anywhere stops the recording. */
  tap(): void {
    if (!this.isOn(RECORDING)) {
      return;
    }
    if (this.handler.isRecordingInterrupted) {
      // A dialog from elsewhere has taken the place of the one that leads on: it opens anew.
      this.handler.closeAllDialogs();
      setTimeout(this.handler.openStoppedDialog);
    } else if (this.countdown > 0) {
      this.interrupt();
    }
  }

  restart(): void {
    this.handler.restartRecording();
  }

  askForExit(): void {
    this.leave();
    this.page.voice.pause();
    this.handler.openExitDialog();
  }

  /** The user stays. */
  dismissExit(): void {
    if (this.handler.isRecordingInterrupted) {
      this.handler.openStoppedDialog();
    } else {
      this.handler.closeAllDialogs();
      this.page.voice.resume();
      this.play();
    }
  }

  /** Nobody exercises while the page is not in front, or while it asks about the exit. */
  leave(): void {
    this.stopTicks();
    if (this.isRecording) {
      this.isOn(RECORDING) ? this.interrupt() : this.stopRecording(true);
    }
  }

  comeBack(): void {
    const {isRecordingInterrupted, dialogsStates} = this.handler;
    if (isRecordingInterrupted || dialogsStates.isExitDialogVisible) {
      return;
    }
    if (this.isOn(RECORDING)) {
      this.play();
    } else {
      this.enterScreen();
    }
  }

  private isOn(type: VexaScreenType): boolean {
    return this.handler.currentScreen?.screen.screenType === type;
  }

  private enterScreen(): void {
    const {currentScreen, handleReset, setIsRecordingInterrupted} = this.handler;
    if (!currentScreen) {
      return;
    }
    handleReset();
    setIsRecordingInterrupted(false);
    if (!this.isOn(RECORDING)) {
      this.stopRecording(true);
    }
    this.duration = Math.round(this.page.getDuration(currentScreen.screen));
    this.countdown = this.duration;
    this.play();
  }

  /** Goes on from where the countdown stands. */
  private play(): void {
    this.startTicks();
    this.film();
  }

  private tick(): void {
    this.countdown -= 1;
    this.film();
    if (this.countdown < 0) {
      this.stopTicks();
      if (!this.handler.continueToNextScreen()) {
        this.page.onLastScreen();
      }
    }
  }

  private film(): void {
    if (this.isOn(LOTTIE) && this.countdown <= 1 && !this.isRecording) {
      this.recording = this.page.createNote();
      this.page.camera.startRecording(this.recording);
    } else if (this.isOn(RECORDING) && this.recording?.isInterrupted) {
      // The camera has failed, so the set has to be filmed again anyway.
      this.interrupt();
    } else if (this.isOn(RECORDING) && this.countdown <= 0) {
      this.stopRecording(false);
    }
  }

  private interrupt(): void {
    this.stopTicks();
    this.stopRecording(true);
    this.handler.setIsRecordingInterrupted(true);
    this.handler.openStoppedDialog();
  }

  private stopRecording(isInterrupted: boolean): void {
    if (this.recording) {
      this.recording.isInterrupted = isInterrupted;
      this.recording = null;
      this.page.camera.stopRecording();
    }
  }

  private startTicks(): void {
    this.stopTicks();
    this.ticks = setInterval(this.tick, 1000);
  }

  private stopTicks(): void {
    clearInterval(this.ticks);
    this.ticks = undefined;
  }
}
