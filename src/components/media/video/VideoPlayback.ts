import {makeReactive} from '@/utils/makeReactive';
import {ControllerCommand} from './ControllerCommand';

/** ms that the controls stay over a playing video. */
const CONTROLS_TIMEOUT = 3000;

interface Screen {
  /** Fades the controls in (1) or out (0). Calls back unless another fade takes over. */
  fadeOverlay: (opacity: 0 | 1, onEnd: () => void) => void;
  /** In seconds. */
  seek: (time: number) => void;
}

export interface Outcomes {
  onComplete?: () => void;
  onSkip?: () => void;
}

/** Whether a video plays, where it stands, and when its controls show. */
export class VideoPlayback {
  isPaused = true;
  areControlsShown = false;
  /** Closed or failed: it stays paused for good. */
  isSkipped = false;
  /** In seconds, like the elapsed time. */
  duration = 0;
  currentTime = 0;
  /** While the user drags the seek bar, its position counts and not the player's. */
  private isSeeking = false;
  /** The owner has been told that the video was completed or skipped, which happens once. */
  private hasOutcome = false;
  /** With a screen reader on, because it takes longer to find a control. */
  private keepsControls = false;
  private hideTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly screen: Screen,
    private readonly outcomes: Outcomes,
  ) {
    makeReactive(this, {
      untracked: store => [
        store.screen,
        store.outcomes,
        store.isSeeking,
        store.hasOutcome,
        store.keepsControls,
        store.hideTimer,
      ],
    });
  }

  /** The video may begin. */
  enable(): void {
    this.isPaused = this.isSkipped;
    this.hideControls();
  }

  pause(): void {
    this.stopHideTimer();
    this.isPaused = true;
  }

  /** The phone has paused the video, or lets it go on. */
  handlePauseChange(isPaused: boolean): void {
    if (isPaused) {
      this.pause();
    } else {
      this.isPaused = this.isSkipped;
    }
  }

  /** The controls then stay until the user hides them or lets the video go on. */
  keepControls(isWanted: boolean): void {
    this.keepsControls = isWanted;
  }

  toggleControls(): void {
    if (this.areControlsShown) {
      this.hideControls();
    } else {
      this.showControls();
    }
  }

  hideControls(): void {
    this.stopHideTimer();
    this.screen.fadeOverlay(0, this.handleFadedOut);
  }

  handleCommand(command: ControllerCommand): void {
    if (!this.areControlsShown) {
      this.showControls();
      return;
    }
    switch (command) {
      case ControllerCommand.PLAY_PAUSE:
        this.playOrPause();
        break;
      case ControllerCommand.SEEKING_START:
        this.holdControls();
        this.isSeeking = true;
        break;
      case ControllerCommand.SEEKING_FINISH:
        if (!(this.isPaused || this.keepsControls)) {
          this.hideControls();
        }
        this.isSeeking = false;
        break;
      case ControllerCommand.SCREEN_TOUCH:
        this.toggleControls();
        break;
      case ControllerCommand.CLOSE:
        this.skip();
        break;
    }
  }

  seekTo(time: number): void {
    this.screen.seek(time);
    this.currentTime = time;
  }

  handleLoad(duration: number): void {
    this.screen.seek(0);
    this.duration = duration;
  }

  handleProgress(time: number): void {
    if (!this.isSeeking) {
      this.currentTime = time;
    }
  }

  handleEnd(): void {
    this.report(this.outcomes.onComplete);
  }

  /** Back to the first frame, where the user may start it again. */
  rewind(): void {
    this.pause();
    this.seekTo(0);
    this.showControls();
  }

  skip(): void {
    this.isPaused = true;
    this.isSkipped = true;
    this.report(this.outcomes.onSkip);
  }

  stopHideTimer(): void {
    clearTimeout(this.hideTimer);
  }

  private showControls(): void {
    this.areControlsShown = true;
    this.holdControls();
    if (!(this.isPaused || this.keepsControls)) {
      this.hideTimer = setTimeout(this.hideControls, CONTROLS_TIMEOUT);
    }
  }

  /** Also when they have begun to fade: whoever reaches for them at the last moment needs them. */
  private holdControls(): void {
    this.stopHideTimer();
    this.screen.fadeOverlay(1, () => {});
  }

  private handleFadedOut(): void {
    this.areControlsShown = false;
  }

  private playOrPause(): void {
    if (this.isSkipped) {
      return;
    }
    this.isPaused = !this.isPaused;
    if (this.isPaused) {
      this.holdControls();
    } else {
      this.hideControls();
    }
  }

  private report(outcome?: () => void): void {
    if (!this.hasOutcome) {
      this.hasOutcome = true;
      outcome?.();
    }
  }
}
