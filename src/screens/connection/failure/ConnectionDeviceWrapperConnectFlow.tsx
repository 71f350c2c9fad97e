import {observer} from 'mobx-react-lite';
import type {ReactNode} from 'react';
import {MAX_CONNECT_ATTEMPTS, StartingPoint} from '@/constants/connectionFlowConstants';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {
  useRestartPhoneDialogConnectFlow,
  useSensorNotConnectedDialogConnectFlow,
  useStillCantConnectDialogConnectFlow,
} from './connectFlowDialogs';
import {chooseConnectionFlow} from './connectFlowLadder';
import type {WayOut} from './ladder';

interface ConnectFlowWrapperProps {
  children: ReactNode;
  /** Where the connection was entered from. */
  startingPoint?: StartingPoint;
  screenName: string;
  isConnected: boolean;
  /** The page before this one has told of the first failure. */
  isSecondTry?: boolean;
  /** Starts a search. */
  connectionHandler: (config: ConnectWithRetriesConfig) => Promise<void>;
  onContactSupport: () => void;
  navigateToHome?: () => void;
  /** To home, and nothing else stays open. */
  resetToHome?: () => void;
  /** On with the first steps of posture training; true skips what needs the sensor. */
  navigateToPostureSAOnboarding?: (skipsConnection: boolean) => void;
  /** The user goes on without the sensor, or gives up. */
  withoutSensorPressed?: () => void;
  /** The user takes note that settings can't reach the sensor. */
  onGotIt?: () => void;
  /** The user tries again after the first failure. */
  attemptConnectionPressed?: () => void;
}

/** Around a page that connects the sensor: says when that fails, and leads on. */
export const ConnectionDeviceWrapperConnectFlow = observer(
  function ConnectionDeviceWrapperConnectFlow({
    children,
    startingPoint,
    screenName,
    isConnected,
    isSecondTry = false,
    connectionHandler,
    onContactSupport,
    navigateToHome,
    resetToHome,
    navigateToPostureSAOnboarding,
    withoutSensorPressed,
    onGotIt,
    attemptConnectionPressed,
  }: ConnectFlowWrapperProps) {
    const {peripheralStore, userStore} = useStore();
    const waysOut: Record<WayOut, (() => void) | undefined> = {
      handOver:
        startingPoint === StartingPoint.PIKOnboarding ? undefined : attemptConnectionPressed,
      retry: () =>
        unawaited('Searching for the sensor', connectionHandler({retries: MAX_CONNECT_ATTEMPTS})),
      withoutSensor: () => {
        peripheralStore.resetConnectAttempts();
        withoutSensorPressed?.();
      },
      gotIt: () => {
        peripheralStore.resetConnectAttempts();
        onGotIt?.();
      },
      home: navigateToHome,
      startAgainAtHome: resetToHome,
      skipPairing: () => navigateToPostureSAOnboarding?.(true),
      support: onContactSupport,
    };

    const {features} = userStore.currentUser ?? {};
    const input = {
      connectionFlow: chooseConnectionFlow({startingPoint, screenName, features}),
      connectAttempts: peripheralStore.connectAttempts,
      isSecondTry,
      screenName,
      isConnected,
      take: (wayOut: WayOut) => waysOut[wayOut]?.(),
    };
    const notConnected = useSensorNotConnectedDialogConnectFlow(input);
    const stillNotConnected = useStillCantConnectDialogConnectFlow(input);
    const restart = useRestartPhoneDialogConnectFlow(input);

    return (
      <>
        {children}
        {notConnected.dialog}
        {stillNotConnected.dialog}
        {restart.dialog}
      </>
    );
  },
);
