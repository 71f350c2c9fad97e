import {observer} from 'mobx-react-lite';
import {type ReactNode, useEffect, useEffectEvent} from 'react';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {StartingPoint} from '@/constants/connectionFlowConstants';
import {useBatteryDialog} from '@/hooks/useBatteryDialog';
import {Analytics} from '@/services/analytics/Analytics';
import {useStore} from '@/stores/useStore';

interface BatteryWrapperProps {
  children?: ReactNode;
  isConnected: boolean;
  /** As analytics call it. */
  screenName: string;
  isFocused: boolean;
  startingPoint?: StartingPoint;
  /** The user has closed the dialog by its cross. */
  closeLowBattPressed?: () => void;
  withoutSensorPressed?: () => void;
  /** The sensor may be used. */
  connectedWithBattery?: () => void;
  /** The user goes on with the weak sensor. */
  onContinueAnyway?: () => void;
  /** The user is being asked. */
  onPopupVisible?: () => void;
}

const CONNECTING_SCREENS: readonly string[] = [
  AnalyticScreens.sensorNotPairedConnecting,
  AnalyticScreens.sensorPairedConnecting,
];

/** Around a page that works with the sensor: sees to it that nobody overlooks a nearly empty battery. */
export const BatteryWrapper = observer(function BatteryWrapper({
  children,
  isConnected,
  screenName,
  isFocused,
  startingPoint,
  closeLowBattPressed,
  withoutSensorPressed,
  connectedWithBattery,
  onContinueAnyway,
  onPopupVisible,
}: BatteryWrapperProps) {
  const store = useStore();
  const battery = useBatteryDialog(store, isConnected, screenName, isFocused, startingPoint);

  useRise(battery.closeLowBattPressed, () => closeLowBattPressed?.());
  useRise(battery.withoutSensorPressed, () => {
    store.userStore.setIsExercisingWithSensor(false);
    withoutSensorPressed?.();
  });
  useRise(battery.connectedWithBattery, () => connectedWithBattery?.());
  useRise(battery.continueAnywayPressed, () => onContinueAnyway?.());
  useRise(battery.hasLowBattery, () => {
    if (CONNECTING_SCREENS.includes(screenName)) {
      void Analytics.sendEvent(AnalyticEvents.error_low_battery);
    }
    onPopupVisible?.();
  });

  return (
    <>
      {children}
      {battery.batteryDialog}
    </>
  );
});

/** Calls back each time that the flag turns true. */
function useRise(flag: boolean, onRise: () => void): void {
  const handleRise = useEffectEvent(onRise);
  useEffect(() => {
    if (flag) {
      handleRise();
    }
  }, [flag]);
}
