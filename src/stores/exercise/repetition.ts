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

export const beginRepetition = ({durationHoldSec}: RepetitionGoal): Repetition => ({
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
  const hasHold = goal.durationHoldSec > 0;
  if (isExpected && !repetition.halfRep) {
    return hasHold ? {...repetition, isHolding: true} : {...repetition, halfRep: true};
  }
  if (repetition.isHolding) {
    return {...repetition, isHolding: false};
  }
  const isAtStart = angle !== undefined && inRange(angle, goal.startingROE);
  // The ranges of a small movement overlap, and a tremble in between is no repetition. Exercises that
  // are one long hold begin and end in the same place.
  return repetition.halfRep && isAtStart && (hasHold || !isExpected)
    ? beginRepetition(goal)
    : repetition;
}

/** The user has held still for another second. */
export function holdSecond(repetition: Repetition): Repetition {
  const counter = repetition.counter - 1;
  return counter > 0 ? {...repetition, counter} : {halfRep: true, counter: 0, isHolding: false};
}
