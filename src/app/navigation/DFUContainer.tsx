import {
  getFocusedRouteNameFromRoute,
  type NavigationProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {type ReactNode, useEffect, useEffectEvent} from 'react';
import {useDfuChargeSensorDialog} from '@/components/dialogs/useDfuChargeSensorDialog';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {SensorState, useTavo} from '@/hooks/useTavo';
import {sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import type {RootStackParams} from '@/services/navigation/routes';

interface DFUContainerProps extends StoreProps {
  children: ReactNode;
}

const NOT_WAITING_FOR_CHARGER: readonly SensorState[] = [
  SensorState.DISCONNECTED,
  SensorState.SEARCHING,
  SensorState.CHARGING,
];

/** Wraps a navigator. Opens the page of the firmware update, and asks to charge the sensor for it. */
export const DFUContainer = withStores(function DFUContainer({children, store}: DFUContainerProps) {
  const navigation = useNavigation<NavigationProp<RootStackParams>>();
  const route = useRoute();
  const {tavoDeviceState} = useTavo();
  const {dialog, isDialogVisible, setDialogVisible} = useDfuChargeSensorDialog();
  const {isInDfu, needsDfuBatteryLow, setNeedsDfuLowBattery} = store.peripheralStore.dfuManager;

  useEffect(() => {
    if (isInDfu) {
      navigation.navigate('DFUModal');
    }
  }, [isInDfu, navigation]);

  const askForCharger = useEffectEvent(() => {
    setDialogVisible(true);
    sendPopupAnalytics({
      screenName: getFocusedRouteNameFromRoute(route) ?? AnalyticScreens.Home,
      eventName: AnalyticEvents.popup_shown,
      popupName: AnalyticPopups.UPDATE_SENSOR,
    });
  });
  useEffect(() => {
    if (needsDfuBatteryLow) {
      askForCharger();
    }
  }, [needsDfuBatteryLow]);

  useEffect(() => {
    if (isDialogVisible && NOT_WAITING_FOR_CHARGER.includes(tavoDeviceState)) {
      setNeedsDfuLowBattery(null);
      setDialogVisible(false);
    }
  }, [isDialogVisible, tavoDeviceState, setDialogVisible, setNeedsDfuLowBattery]);

  return (
    <>
      {children}
      {dialog}
    </>
  );
});
