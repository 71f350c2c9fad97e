import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {
  ConnectionFlow,
  flowsWithoutRetryOnClose,
  ONE_FAILED_CONNECT_ATTEMPT,
  StartingPoint,
  THREE_FAILED_CONNECT_ATTEMPTS,
} from '@/constants/connectionFlowConstants';
import {FeatureType} from '@/constants/userConstants';
import {
  contactSupport,
  exerciseWithoutSensor,
  gotIt,
  type LadderButton,
  type LadderOffer,
  type LadderStep,
  skip,
  tryAgain,
  type WayOut,
} from './ladder';

export interface ConnectFlowSituation {
  connectionFlow: ConnectionFlow;
  /** Searches that have failed. */
  connectAttempts: number;
  isFocused: boolean;
  /** The page before has told of the first failure. */
  isSecondTry: boolean;
}

type ConnectFlowStep = LadderStep<ConnectFlowSituation> & {
  /** Reported when the dialog comes up, besides the dialog itself. */
  event: string;
  getOffer(flow: ConnectionFlow): LadderOffer;
};

interface Origin {
  startingPoint: StartingPoint | undefined;
  screenName: string;
  features: readonly string[] | null | undefined;
}

/** What the user is up to, which decides about the ways out of a failure. */
export function chooseConnectionFlow({
  startingPoint,
  screenName,
  features,
}: Origin): ConnectionFlow {
  const trainsOnlyPosture = features?.length === 1 && features[0] === FeatureType.POS;
  if (startingPoint === StartingPoint.SettingsScreen) {
    return ConnectionFlow.Settings;
  }
  if (startingPoint === StartingPoint.PIKOnboarding) {
    return ConnectionFlow.PIKOnboarding;
  }
  if (
    screenName === AnalyticScreens.Posture ||
    startingPoint === StartingPoint.PostureOnboardingScreen
  ) {
    return ConnectionFlow.PostureInKindra;
  }
  if (startingPoint === StartingPoint.PostureSAOnboarding) {
    return ConnectionFlow.PostureSAOnboarding;
  }
  if (
    screenName === AnalyticScreens.PostureHome ||
    (startingPoint === StartingPoint.SettingsSubItems && trainsOnlyPosture)
  ) {
    return ConnectionFlow.PostureSAHome;
  }
  return ConnectionFlow.ExerciseFlow;
}

const closing = (flow: ConnectionFlow, retry: readonly WayOut[]): readonly WayOut[] =>
  flowsWithoutRetryOnClose.includes(flow) ? ['withoutSensor'] : retry;

const afterFirstFailure: Partial<Record<ConnectionFlow, LadderButton>> = {
  [ConnectionFlow.ExerciseFlow]: exerciseWithoutSensor('withoutSensor'),
  [ConnectionFlow.PIKOnboarding]: skip('home'),
};

const afterSecondFailure: Record<ConnectionFlow, LadderButton> = {
  [ConnectionFlow.KitArrived]: contactSupport,
  [ConnectionFlow.ExerciseFlow]: exerciseWithoutSensor('withoutSensor'),
  [ConnectionFlow.Settings]: contactSupport,
  [ConnectionFlow.PostureInKindra]: contactSupport,
  [ConnectionFlow.PIKOnboarding]: skip('home'),
  [ConnectionFlow.PostureSAOnboarding]: skip('skipPairing'),
  [ConnectionFlow.PostureSAHome]: contactSupport,
};

const afterThirdFailure: Record<ConnectionFlow, Pick<LadderOffer, 'first' | 'close'>> = {
  [ConnectionFlow.KitArrived]: {first: gotIt(), close: []},
  [ConnectionFlow.ExerciseFlow]: {
    first: exerciseWithoutSensor('withoutSensor'),
    close: ['retry'],
  },
  [ConnectionFlow.Settings]: {first: gotIt('gotIt'), close: ['gotIt']},
  [ConnectionFlow.PostureInKindra]: {first: gotIt('home'), close: ['home']},
  [ConnectionFlow.PIKOnboarding]: {first: skip('startAgainAtHome'), close: ['home']},
  [ConnectionFlow.PostureSAOnboarding]: {first: gotIt('skipPairing'), close: ['skipPairing']},
  [ConnectionFlow.PostureSAHome]: {first: gotIt('withoutSensor'), close: ['withoutSensor']},
};

/** What the pages that connect a sensor say when they can't. */
export const connectFlowLadder = {
  notConnected: {
    displayName: 'ConnectionErrorOneConnectionFlow',
    event: AnalyticEvents.error_sensor_not_connected,
    isDue: ({isFocused, connectAttempts, isSecondTry}) =>
      isFocused && connectAttempts === ONE_FAILED_CONNECT_ATTEMPT && !isSecondTry,
    askedAt: ['connectAttempts'],
    getOffer: flow => ({
      first: tryAgain('handOver', 'retry'),
      second: afterFirstFailure[flow],
      close: closing(flow, ['handOver', 'retry']),
    }),
  },
  stillNotConnected: {
    displayName: 'ConnectionErrorTwoConnectionFlow',
    event: AnalyticEvents.error_unable_to_connect,
    isDue: ({isFocused, connectAttempts}) =>
      isFocused &&
      connectAttempts > ONE_FAILED_CONNECT_ATTEMPT &&
      connectAttempts < THREE_FAILED_CONNECT_ATTEMPTS,
    askedAt: ['connectAttempts', 'isFocused'],
    getOffer: flow => ({
      first: tryAgain('retry'),
      second: afterSecondFailure[flow],
      close: closing(flow, ['retry']),
    }),
  },
  restart: {
    displayName: 'ConnectionErrorThreeConnectionFlow',
    event: AnalyticEvents.error_restart_app,
    isDue: ({isFocused, connectAttempts}) =>
      isFocused && connectAttempts >= THREE_FAILED_CONNECT_ATTEMPTS,
    askedAt: ['connectAttempts', 'isFocused'],
    getOffer: flow => ({...afterThirdFailure[flow], second: contactSupport}),
  },
} satisfies Record<string, ConnectFlowStep>;
