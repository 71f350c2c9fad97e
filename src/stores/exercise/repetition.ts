import {inRange} from '@/device/sensorHelpers';

/** The lower and the upper bound, as parts of the full movement. Both belong to it. */
export type Range = readonly [number, number];

/** What a repetition of an exercise asks for. */
export interface RepetitionGoal {
  startingROE: Range;
  expectedROE: Range;
  /** Seconds in the expected range; 0 when reaching it is enough. */
  durationHoldSec: number;
}

/** Where the user is within a repetition. */
export interface Repetition {
  /** It has counted, and the next one begins once the user is back at the start. */
  halfRep: boolean;
  /** Seconds of the hold that remain. */
  counter: number;
  isHolding: boolean;
}

const beginRepetition = ({durationHoldSec}: RepetitionGoal): Repetition => ({
  halfRep: false,
  counter: durationHoldSec,
  isHolding: false,
});

/** The sensor has moved. Without a sensor there is no angle. */
export function followAngle(
  repetition: Repetition,
  goal: RepetitionGoal,
  angle: number | undefined,
): Repetition {
  const isExpected = angle !== undefined && inRange(angle, goal.expectedROE);
  const isAtStart = angle !== undefined && inRange(angle, goal.startingROE);
  const hasHold = goal.durationHoldSec > 0;
  // The ranges of a small movement overlap, and a tremble in between is no repetition. Exercises that
  // are one long hold begin and end in the same place.
  const isNew = repetition.halfRep && isAtStart && (hasHold || !isExpected);
  const current = isNew ? beginRepetition(goal) : repetition;
  if (!isExpected || current.halfRep) {
    return {...current, isHolding: false};
  }
  return hasHold ? {...current, isHolding: true} : {...current, halfRep: true};
}

/** The user has held still for another second. */
export function holdSecond(repetition: Repetition): Repetition {
  const counter = repetition.counter - 1;
  return counter > 0 ? {...repetition, counter} : {halfRep: true, counter: 0, isHolding: false};
}
