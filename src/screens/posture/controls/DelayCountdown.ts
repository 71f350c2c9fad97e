import {PostureStatus, VibrationStatus} from '@/device/sensorCodes';
import {Listeners} from '@/utils/Listeners';
import {DelayMode} from '../dialogs/DelayMode';

/** What the clock follows. */
export interface DelayInputs {
  /** Seconds of slouching before the sensor vibrates; undefined until its settings are known. */
  delay: number | undefined;
  postureStatus: PostureStatus | undefined;
  vibrationStatus: VibrationStatus | undefined;
  isDisabled: boolean;
}

/** What the clock shows. A new object after each change. */
interface DelayFace {
  mode: DelayMode;
  seconds: number;
  /** Counts them: each one has its own animation. */
  vibrations: number;
}

const DEFAULT_DELAY = 15;

/** Counts the seconds that a slouch has left before the sensor vibrates. */
export class DelayCountdown {
  face: DelayFace = {mode: DelayMode.ICON, seconds: DEFAULT_DELAY, vibrations: 0};
  private inputs: DelayInputs | undefined;
  /** The sensor's last known one. */
  private delay = DEFAULT_DELAY;
  private interval: ReturnType<typeof setInterval> | undefined;
  private readonly listeners = new Listeners();
  readonly subscribe = this.listeners.subscribe;

  follow(inputs: DelayInputs): void {
    const {inputs: before} = this;
    this.inputs = inputs;
    this.delay = inputs.delay ?? this.delay;
    const hasMoved =
      inputs.postureStatus !== before?.postureStatus ||
      inputs.vibrationStatus !== before?.vibrationStatus ||
      inputs.isDisabled !== before?.isDisabled;
    if (hasMoved || inputs.delay !== before?.delay) {
      this.show({seconds: this.delay});
    }
    if (hasMoved) {
      this.chooseMode(inputs);
    }
  }

  stop(): void {
    clearInterval(this.interval);
    this.interval = undefined;
  }

  private chooseMode({postureStatus, vibrationStatus, isDisabled}: DelayInputs): void {
    if (isDisabled || postureStatus !== PostureStatus.SLOUCH) {
      this.stop();
      this.show({mode: DelayMode.ICON});
    } else if (vibrationStatus === VibrationStatus.VIBRATING) {
      this.show({mode: DelayMode.VIBRATING, vibrations: this.face.vibrations + 1});
    } else if (this.face.mode !== DelayMode.VIBRATING) {
      // Later vibrations of the same slouch follow a pattern of their own.
      this.interval ??= setInterval(() => this.tick(), 1000);
      this.show({mode: DelayMode.COUNTER});
    }
  }

  private tick(): void {
    const seconds = this.face.seconds - 1;
    if (seconds <= 0) {
      this.stop();
    }
    this.show({seconds: Math.max(seconds, 0)});
  }

  private show(change: Partial<DelayFace>): void {
    this.face = {...this.face, ...change};
    this.listeners.tell();
  }
}
