import {THREE_FAILED_CONNECT_ATTEMPTS, ZERO_ATTEMPTS} from '@/constants/connectionFlowConstants';
import {
  contactSupport,
  exerciseWithoutSensor,
  type LadderOffer,
  type LadderStep,
  tryAgain,
} from './ladder';

export interface ExerciseSituation {
  isConnected: boolean;
  /** Searches that have failed. */
  connectAttempts: number;
  exerciseWithSensor: boolean;
  /** How often the page has found neither a search under way nor a dialog open. */
  reminders: number;
}

type ExerciseStep = LadderStep<ExerciseSituation> & {offer: LadderOffer};

const lacksSensor = ({exerciseWithSensor, isConnected}: ExerciseSituation): boolean =>
  exerciseWithSensor && !isConnected;

const tryOrGoWithout: LadderOffer = {
  first: tryAgain('retry'),
  second: exerciseWithoutSensor('withoutSensor'),
  close: ['retry'],
};

/** What an exercise says when it has no sensor. */
export const exerciseLadder = {
  notConnected: {
    displayName: 'ConnectionErrorOne',
    isDue: situation => lacksSensor(situation) && situation.connectAttempts === ZERO_ATTEMPTS,
    // Not when the count of failures begins anew: the user has seen the dialog.
    askedAt: ['isConnected', 'reminders'],
    offer: tryOrGoWithout,
  },
  stillNotConnected: {
    displayName: 'ConnectionErrorTwo',
    isDue: situation =>
      lacksSensor(situation) &&
      situation.connectAttempts > ZERO_ATTEMPTS &&
      situation.connectAttempts < THREE_FAILED_CONNECT_ATTEMPTS,
    askedAt: ['isConnected', 'connectAttempts', 'reminders'],
    offer: tryOrGoWithout,
  },
  restart: {
    displayName: 'ConnectionErrorThree',
    isDue: situation =>
      lacksSensor(situation) && situation.connectAttempts >= THREE_FAILED_CONNECT_ATTEMPTS,
    askedAt: ['isConnected', 'connectAttempts', 'reminders'],
    offer: {
      first: exerciseWithoutSensor('retry', 'withoutSensor'),
      second: contactSupport,
      close: ['retry'],
    },
  },
} satisfies Record<string, ExerciseStep>;
