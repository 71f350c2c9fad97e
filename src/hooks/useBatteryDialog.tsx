import {type ReactElement, useEffect, useEffectEvent, useState} from 'react';
import {LowBatteryDialog} from '@/components/dialogs/LowBatteryDialog';
import {useDialog} from '@/components/dialogs/useDialog';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {logBluetooth} from '@/device/bluetoothLog';
import {checkForLowBattery} from '@/device/powerCodecs';
import {ChargingState} from '@/device/sensorCodes';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';

export interface BatteryDialogResult {
  hasLowBattery: boolean;
  /** The sensor is connected and may be used: charged, or with the user's consent. */
  connectedWithBattery: boolean;
  /** To be drawn by the screen; shows itself when it is needed. */
  batteryDialog: ReactElement;
  // What the user chose last: these stay true for as long as the screen lives.
  withoutSensorPressed: boolean;
  closeLowBattPressed: boolean;
  continueAnywayPressed: boolean;
}

const HOME_SCREENS: readonly string[] = [AnalyticScreens.Home, AnalyticScreens.PostureHome];

/** What begins here needs the sensor, so the dialog doesn't offer to go on without it. */
const STARTS_WITH_SENSOR: readonly (StartingPoint | undefined)[] = [
  StartingPoint.PostureOnboardingScreen,
  StartingPoint.PostureSAOnboarding,
  StartingPoint.PostureScreen,
  StartingPoint.SettingsScreen,
];

/**
 * Asks to charge a weak sensor before it is used. While an update waits for the charger, `DFUContainer` asks
 * instead.
 */
export function useBatteryDialog(
  {peripheralStore, userStore}: Pick<RootStore, 'peripheralStore' | 'userStore'>,
  isConnected: boolean,
  screenName: string,
  isFocused: boolean,
  startingPoint?: StartingPoint,
): BatteryDialogResult {
  const {allBatteryLevels, currentDevice} = peripheralStore;
  const chargingState = currentDevice?.power.chargingState;
  const {needsDfuBatteryLow} = peripheralStore.dfuManager;
  const withSensor = userStore.currentUser?.withSensor;

  const {isVisible, sheet, show, hide} = useDialog({
    popup: {screenName, popupName: AnalyticPopups.LOW_BATTERY},
  });
  const [connectedWithBattery, setConnectedWithBattery] = useState(false);
  const [withoutSensorPressed, setWithoutSensorPressed] = useState(false);
  const [closeLowBattPressed, setCloseLowBattPressed] = useState(false);
  const [continueAnywayPressed, setContinueAnywayPressed] = useState(false);

  /** The battery is asked last. Some sensors never tell it. */
  const acceptUnknownBattery = async () => {
    await currentDevice?.whenSetUp();
    const isSame = peripheralStore.currentDevice === currentDevice;
    if (isSame && currentDevice?.power.chargingState === undefined) {
      setConnectedWithBattery(true);
    }
  };

  const decide = useEffectEvent(() => {
    if (!isConnected || withSensor === false) {
      setConnectedWithBattery(false);
      // Its answers would lead on as if the sensor were still there.
      void hide();
    } else if (
      needsDfuBatteryLow === false &&
      // Unknown at first: sensors tell whether they charge after their battery level.
      chargingState === ChargingState.disconnected &&
      checkForLowBattery(allBatteryLevels).length > 0 &&
      !userStore.currentUser?.isExercisingWithLowBatt &&
      isFocused
    ) {
      show();
    } else {
      if (currentDevice?.power.isCharging) {
        void hide();
      }
      if (chargingState === undefined) {
        unawaited('Waiting for the battery', acceptUnknownBattery());
      } else {
        setConnectedWithBattery(true);
      }
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these call for another decision: no dialog comes up just because the user opens a page
  useEffect(() => decide(), [allBatteryLevels, chargingState, withSensor, needsDfuBatteryLow]);

  const isGotIt =
    (isFocused && HOME_SCREENS.includes(screenName)) || STARTS_WITH_SENSOR.includes(startingPoint);

  const takeNote = () => {
    void hide();
    setConnectedWithBattery(true);
    userStore.setIsExercisingWithLowBatt(true);
  };
  const leaveSensor = () => {
    setWithoutSensorPressed(true);
    const text = `${LogEventProps.TYPE}: Disconnecting from workoutWithoutSensor`;
    logBluetooth('INFO', QAEvents.DEVICE_DISCONNECT, text);
    unawaited('Disconnecting', peripheralStore.disconnect());
    void hide({
      eventName: AnalyticEvents.popup_main_cta_tapped,
      buttonText: PopupButtonText.WORKOUT_WITHOUT_SENSOR,
    });
  };
  const continueAnyway = () => {
    void hide();
    setContinueAnywayPressed(true);
    userStore.setIsExercisingWithLowBatt(true);
  };
  const close = () => {
    setCloseLowBattPressed(true);
    void hide({source: PopupCloseSource.X});
  };
  const dismiss = () => {
    // Else a page that connects the sensor would wait for it for ever.
    setConnectedWithBattery(true);
    void hide({source: PopupCloseSource.GRAY_AREA});
  };

  return {
    hasLowBattery: isVisible,
    connectedWithBattery,
    batteryDialog: (
      <LowBatteryDialog
        {...sheet}
        isGotIt={isGotIt}
        onBackdropClose={dismiss}
        onClose={close}
        onNeutralAction={continueAnyway}
        onPositiveAction={isGotIt ? takeNote : leaveSensor}
        screenName={screenName}
      />
    ),
    withoutSensorPressed,
    closeLowBattPressed,
    continueAnywayPressed,
  };
}
