import {CALIBRATION_RESULT_TIMEOUT} from '@/constants/postureConstants';
import {CalibrationStatus} from '@/device/sensorCodes';
import {Countdown} from '@/utils/Countdown';
import {Listeners} from '@/utils/Listeners';
import {CALIBRATION_TIME, ZuzState} from './zuzState';

/** What the figure follows. */
export interface FigureInputs {
  isConnected: boolean;
  /** Somebody is looking for the sensor. */
  isTryingToConnect: boolean;
  isCharging: boolean;
  /** What the sensor says; nothing without a sensor. */
  calibrationAck: CalibrationStatus | undefined;
  /** Null until today's goal has been looked at. */
  goalReached: boolean | null;
}

export type FigureEvent =
  | 'calibration_success'
  | 'calibration_fail'
  | 'posture_connection_active'
  | 'posture_calibration_needed'
  | 'posture_disconnect_mode';

/** The time that a calibration is given. */
interface CalibrationWindow {
  /** The command has not reached the sensor, or the sensor has refused it. */
  isUnheard: boolean;
}

/** ms */
const CELEBRATION_TIME = 7000;

/** Decides what the figure shows. Each screen has its own. */
export class PostureFigure {
  /** Nothing until the first inputs have come. */
  state: ZuzState | undefined;

  private inputs: FigureInputs = {
    isConnected: false,
    isTryingToConnect: false,
    isCharging: false,
    calibrationAck: undefined,
    goalReached: null,
  };
  /** The sensor is being looked for, or was until now. */
  private isSearching = false;
  /** Undefined until the goal has been seen unreached: only what happens here is celebrated. */
  private isCelebrating: boolean | undefined;
  private window: CalibrationWindow | undefined;
  /** What the state was last worked out from. */
  private evaluated: string | undefined;

  private readonly celebration = new Countdown(CELEBRATION_TIME, () => this.endCelebration());
  private readonly calibration = new Countdown(CALIBRATION_TIME, () => this.endCalibration());
  private readonly result = new Countdown(CALIBRATION_RESULT_TIMEOUT * 1000, () =>
    this.endResult(),
  );
  private readonly listeners = new Listeners();
  readonly subscribe = this.listeners.subscribe;

  constructor(private readonly report: (event: FigureEvent) => void) {}

  follow(inputs: FigureInputs): void {
    const wasReached = this.inputs.goalReached;
    this.inputs = inputs;
    this.settle();
    if (inputs.goalReached === null) {
      this.isCelebrating = undefined;
    } else if (!inputs.goalReached) {
      this.isCelebrating = false;
    } else if (!wasReached && this.isCelebrating === false && inputs.isConnected) {
      // Without a sensor it was reached elsewhere, and the cloud has told of it.
      this.isCelebrating = true;
      this.celebration.start();
    }
    this.settle();
  }

  /** The user has turned to another screen. */
  loseFocus(): void {
    this.isSearching = false;
    this.settle();
  }

  /** `send` tells the sensor to calibrate. Without one there is no sensor, and that fails. */
  calibrate(send?: () => Promise<void>): void {
    const window = this.openWindow();
    window.isUnheard = true;
    send?.().then(
      () => {
        window.isUnheard = false;
      },
      // The window ends as a failure.
      () => {},
    );
    this.settle();
  }

  stop(): void {
    this.celebration.stop();
    this.calibration.stop();
    this.result.stop();
  }

  /** Repeats the rules until nothing changes: some depend on what others have set. */
  private settle(): void {
    this.followSensor();
    while (this.evaluated !== this.getBasis()) {
      this.evaluated = this.getBasis();
      this.evaluate();
      this.followSensor();
    }
    this.listeners.tell();
  }

  private getBasis(): string {
    const {isConnected, isTryingToConnect, isCharging, calibrationAck} = this.inputs;
    const {isSearching, isCelebrating} = this;
    return String([
      isConnected,
      isTryingToConnect,
      isCharging,
      calibrationAck,
      isSearching,
      isCelebrating,
    ]);
  }

  private evaluate(): void {
    const {isConnected, isTryingToConnect, isCharging, calibrationAck} = this.inputs;
    if (isCharging) {
      this.isSearching = false;
      this.cancelAll();
      this.state = ZuzState.CHARGING;
    } else if (
      calibrationAck === CalibrationStatus.CALIBRATING ||
      this.state === ZuzState.CALIBRATING
    ) {
      this.isSearching = false;
      this.cancelCelebration();
    } else if (this.isCelebrating) {
      this.state = ZuzState.GOAL_ACHIEVED;
    } else if (isConnected) {
      this.isSearching = false;
      this.showCalibration(calibrationAck === CalibrationStatus.CALIBRATED);
    } else if (isTryingToConnect) {
      this.isSearching = true;
      this.state = ZuzState.SEARCHING_SENSOR;
    } else {
      if (this.isSearching) {
        this.report('posture_disconnect_mode');
      } else {
        this.cancelAll();
      }
      this.state = ZuzState.DISCONNECTED;
    }
  }

  private showCalibration(isCalibrated: boolean): void {
    this.state = isCalibrated ? ZuzState.CALIBRATED : ZuzState.CALIBRATE_SENSOR;
    this.report(isCalibrated ? 'posture_connection_active' : 'posture_calibration_needed');
  }

  /** The sensor can begin a calibration by itself, or for another screen. */
  private followSensor(): void {
    if (
      this.inputs.calibrationAck === CalibrationStatus.CALIBRATING &&
      !this.window &&
      this.state !== ZuzState.CHARGING
    ) {
      this.openWindow();
    }
  }

  /** A calibration that is under way already is not prolonged. */
  private openWindow(): CalibrationWindow {
    this.window ??= {isUnheard: false};
    this.calibration.start();
    this.state = ZuzState.CALIBRATING;
    return this.window;
  }

  private endCalibration(): void {
    const isCalibrated =
      this.inputs.calibrationAck === CalibrationStatus.CALIBRATED && !this.window?.isUnheard;
    this.window = undefined;
    this.state = isCalibrated ? ZuzState.CALIBRATION_SUCCESS : ZuzState.CALIBRATION_FAIL;
    this.report(isCalibrated ? 'calibration_success' : 'calibration_fail');
    this.result.start();
    this.settle();
  }

  private endResult(): void {
    this.showCalibration(this.state === ZuzState.CALIBRATION_SUCCESS);
    if (!this.inputs.isConnected) {
      // The sensor was lost while the result was on show.
      this.evaluate();
    }
    this.settle();
  }

  private endCelebration(): void {
    this.isCelebrating = false;
    this.settle();
  }

  private cancelCelebration(): void {
    if (this.celebration.isRunning) {
      this.celebration.stop();
      this.isCelebrating = false;
    }
  }

  private cancelAll(): void {
    this.cancelCelebration();
    this.calibration.stop();
    this.window = undefined;
    this.result.stop();
  }
}
