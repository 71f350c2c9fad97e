import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import type {ExerciseRecord, SensorRecord} from '@/database/playlistSchemas';
import {RANGE_OF_ERROR} from '@/device/calibrationConstants';
import type {MovementAxis} from '@/device/movement';
import {Logger} from '@/services/logger/Logger';
import {makeReactive} from '@/utils/makeReactive';
import {DirectionOfMovement} from '../carePlan/carePlanTypes';
import {followAngle, holdSecond, type Repetition, type RepetitionGoal} from './repetition';

/** What the sensor is to measure, and what counts. */
export interface ExerciseSettings extends RepetitionGoal {
  id: number;
  isTwoSided: boolean;
  /** The movement that is asked for, as a part of `romMax`. */
  expectedNorm: number;
  movementAxis: MovementAxis;
  /** Degrees. */
  romMax: number;
  directionOfMovement: 1 | -1;
}

type SensorExercise = Pick<ExerciseRecord, 'id' | 'isTwoSided' | 'sensors'> & {
  durationHoldSec?: number | null;
};

/** The session of a worn sensor, or the one that stands in for it. */
interface ExerciseSession {
  readonly normalizedAngle: number;
  readonly isCalibrated: boolean;
  setSettings(movementAxis: MovementAxis, romMax: number, direction: 1 | -1): void;
  setPause(isPaused: boolean): void;
}

/** What the counting needs of the other stores. */
interface ExerciseStoreOwner {
  readonly automationMode: boolean;
  readonly mockSession: ExerciseSession;
  readonly peripheralStore: {readonly currentDevice?: {readonly session: ExerciseSession}};
  readonly userStore: {nextRep(): void};
}

/** The share of a movement that counts when the exercise asks for all of it. */
const NEARLY_ALL = 0.95;
/** Up to so many degrees, going further than asked is easy and counts as well. */
const SMALL_MOVEMENT = 60;

/** Counts the repetitions of the exercise that the user is doing. */
export class ExerciseStore {
  settings: ExerciseSettings | undefined = undefined;
  /** A repetition has counted, and the user is not back at the start yet. */
  halfRep = false;
  /** Seconds of the hold that remain. */
  counter: number | null = null;
  /** Ticks each second while the user holds. */
  interval: ReturnType<typeof setInterval> | null = null;

  constructor(private readonly rootStore: ExerciseStoreOwner) {
    makeReactive(this, {
      untracked: store => [store.rootStore],
      byReference: store => [store.settings, store.interval],
    });
  }

  get session(): ExerciseSession | undefined {
    const {automationMode, mockSession, peripheralStore} = this.rootStore;
    return automationMode ? mockSession : peripheralStore.currentDevice?.session;
  }

  /** Takes the exercise that comes next. Its first sensor is the one that counts. */
  setExercise(exercise: SensorExercise): void {
    const [sensor] = exercise.sensors;
    if (sensor) {
      this.settings = createSettings(exercise, sensor);
      this.counter = this.settings.durationHoldSec;
    }
  }

  /** Tells the sensor what to measure. */
  setSession(): void {
    if (this.settings) {
      const {movementAxis, romMax, directionOfMovement} = this.settings;
      this.session?.setSettings(movementAxis, romMax, directionOfMovement);
    }
  }

  /** To be called whenever the sensor's angle has changed. */
  checkNormROE(): void {
    if (this.settings) {
      this.follow(followAngle(this.repetition, this.settings, this.session?.normalizedAngle));
    }
  }

  /** The user is back at the start, or begins anew. */
  repAccomplished(): void {
    this.resetInterval();
    this.halfRep = false;
    this.counter = this.settings?.durationHoldSec ?? null;
  }

  /** The user has done what a repetition asks for. */
  halfRepAccomplished(): void {
    this.rootStore.userStore.nextRep();
    this.halfRep = true;
  }

  startCounter(onTick: () => void): void {
    this.interval ??= setInterval(onTick, 1000);
  }

  /** Stops the hold; what has been held still counts when it goes on. */
  resetInterval(): void {
    if (this.interval !== null) {
      clearInterval(this.interval);
      this.interval = null;
    }
  }

  counterCallback(): void {
    this.follow(holdSecond(this.repetition));
  }

  private get repetition(): Repetition {
    return {
      halfRep: this.halfRep,
      counter: this.counter ?? 0,
      isHolding: this.interval !== null,
    };
  }

  private follow(next: Repetition): void {
    if (next.isHolding) {
      this.startCounter(this.counterCallback);
    } else {
      this.resetInterval();
    }
    this.counter = next.counter;
    if (next.halfRep && !this.halfRep) {
      this.halfRepAccomplished();
    } else {
      this.halfRep = next.halfRep;
    }
  }
}

function createSettings(exercise: SensorExercise, sensor: SensorRecord): ExerciseSettings {
  const {romMax, romExpected} = sensor;
  const isPart = romExpected < romMax;
  if (!isPart) {
    const config = JSON.stringify({exerciseId: exercise.id, romMax, romExpected});
    Logger.log(
      LogSeverity.WARN,
      LogTag.EXERCISE,
      QAEvents.BAD_EXPECTED_ROM,
      `${LogEventProps.CONFIG}: ${config}`,
    );
  }
  const expectedNorm = isPart ? romExpected / romMax : NEARLY_ALL;
  const durationHoldSec = exercise.durationHoldSec ?? 0;
  // Else the start of a very small movement would count, and nothing after it.
  const wouldCountRest = durationHoldSec === 0 && expectedNorm <= RANGE_OF_ERROR;
  const shortfall = wouldCountRest ? expectedNorm / 2 : RANGE_OF_ERROR;
  const excess = romExpected <= SMALL_MOVEMENT ? 2 * RANGE_OF_ERROR : RANGE_OF_ERROR;
  return {
    id: exercise.id,
    isTwoSided: exercise.isTwoSided,
    expectedNorm,
    durationHoldSec,
    startingROE: [-RANGE_OF_ERROR, RANGE_OF_ERROR],
    expectedROE: [expectedNorm - shortfall, expectedNorm + excess],
    movementAxis: readAxis(sensor.movementAxis),
    romMax,
    directionOfMovement: sensor.directionOfMovement === DirectionOfMovement.POSITIVE ? 1 : -1,
  };
}

const readAxis = (axis: string): MovementAxis =>
  axis === 'yaw' || axis === 'roll' ? axis : 'pitch';
