import {useIsFocused} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {type ReactNode, useEffect, useEffectEvent, useState} from 'react';
import {useInterval} from '@/hooks/useInterval';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {
  useRestartPhoneDialogProps,
  useSensorNotConnectedDialog,
  useStillCantConnectDialog,
} from './exerciseDialogs';
import type {WayOut} from './ladder';

interface ConnectionDeviceWrapperProps {
  children: ReactNode;
  isConnected: boolean;
  /** The exercise needs no sensor. */
  exerciseIsWithoutSensor: boolean;
  screenName: string;
  /** Starts one search. */
  handleConnection: () => Promise<void>;
  /** The user goes on without the sensor, or has none. */
  withoutSensorPressed?: () => void;
  onPopupVisible?: () => void;
  onContactSupport?: () => void;
}

/** ms after which the user is asked again, when a search was called off. */
const REMINDER_DELAY = 3000;

const openContactPage = () => navigationRef.navigate('SettingsStack', {screen: 'ContactUs'});

/** Around an exercise: says when its sensor is not connected, and leads on. */
export const ConnectionDeviceWrapper = observer(function ConnectionDeviceWrapper({
  children,
  isConnected,
  exerciseIsWithoutSensor,
  screenName,
  handleConnection,
  withoutSensorPressed,
  onPopupVisible,
  onContactSupport = openContactPage,
}: ConnectionDeviceWrapperProps) {
  const {peripheralStore, userStore} = useStore();
  const hasSensor = userStore.currentUser?.withSensor !== false && !userStore.isZNTSensorless;

  const goWithoutSensor = () => {
    peripheralStore.resetConnectAttempts();
    userStore.setIsExercisingWithSensor(false);
    withoutSensorPressed?.();
  };
  const beginWithoutSensor = useEffectEvent(() => {
    if (!hasSensor) {
      goWithoutSensor();
    }
  });
  useEffect(() => beginWithoutSensor(), []);

  const take = (wayOut: WayOut) => {
    if (wayOut === 'retry') {
      unawaited('Searching for the sensor', handleConnection());
    } else if (wayOut === 'withoutSensor') {
      goWithoutSensor();
    } else if (wayOut === 'support') {
      onContactSupport();
    }
  };

  const exerciseWithSensor = hasSensor && !exerciseIsWithoutSensor;
  const [reminders, setReminders] = useState(0);
  const input = {
    isConnected,
    reminders,
    connectAttempts: peripheralStore.connectAttempts,
    exerciseWithSensor,
    screenName,
    take,
  };
  const steps = [
    useSensorNotConnectedDialog(input),
    useStillCantConnectDialog(input),
    useRestartPhoneDialogProps(input),
  ] as const;

  const isPopupVisible = steps.some(({isDialogVisible}) => isDialogVisible);
  const reportPopup = useEffectEvent(() => onPopupVisible?.());
  useEffect(() => {
    if (isPopupVisible) {
      reportPopup();
    }
  }, [isPopupVisible]);

  // No search follows when the user leaves a missing permission as it is.
  const isLeftAlone =
    useIsFocused() &&
    exerciseWithSensor &&
    !isConnected &&
    !isPopupVisible &&
    !peripheralStore.isTryingToConnect &&
    !peripheralStore.dfuManager.isInDfu;
  useInterval(
    () => {
      if (ModalQueueService.first === undefined) {
        setReminders(count => count + 1);
      }
    },
    isLeftAlone ? REMINDER_DELAY : null,
  );

  const [notConnected, stillNotConnected, restart] = steps;
  return (
    <>
      {children}
      {notConnected.dialog}
      {stillNotConnected.dialog}
      {restart.dialog}
    </>
  );
});
