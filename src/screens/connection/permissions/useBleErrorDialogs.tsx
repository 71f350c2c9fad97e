import {type ReactElement, useEffect, useEffectEvent, useState} from 'react';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {HALF_SECOND_TIMEOUT} from '@/constants/connectionFlowConstants';
import {BluetoothService} from '@/device/BluetoothService';
import {ConnectionRequirementError, ConnectionRequirementErrorType} from '@/device/bluetoothErrors';
import {openAndroidBluetoothSettings, openIosBluetoothSettings} from '@/device/permissions';
import {bluetooth} from '@/platform/bluetooth';
import type {AdapterState} from '@/platform/bluetooth/types';
import {phone} from '@/platform/phone';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';
import {getErrorPopupText, type PermissionPopupText} from './errorPopupText';
import {ServiceErrorDialog} from './ServiceErrorDialog';

/** Its name among the dialogs that wait for each other. */
export const PERMISSION_DIALOG = 'LocationError';

/** Where the user can mend what is missing. */
const SettingsType = {
  /** The page on which a refused permission is granted. */
  DENIED: 'denied',
  /** The page on which a service is switched on. */
  UNAVAILABLE: 'unavailable',
} as const;

interface BleErrorDialogs {
  /** To be drawn by the screen. */
  connectionErrorDialog: ReactElement;
  /**
   * Starts something when all requirements are met, and doesn't wait for it. Otherwise the dialog says
   * what is missing.
   */
  checkPermissionsWithHandledDialog<Args extends unknown[]>(
    run?: (...args: Args) => unknown,
    ...args: Args
  ): Promise<void>;
  /** For screens with tests of their own. */
  showPermissionDialog(
    isVisible: boolean,
    text?: PermissionPopupText,
    requirement?: ConnectionRequirementErrorType,
  ): Promise<void>;
}

const NO_TEXT: PermissionPopupText = {title: '', subtitle: '', positiveActionTitle: 'allow'};

/**
 * The one way to a search for the sensor: each screen that starts one asks here first.
 * `onBluetoothUnavailable` takes the place of switching Bluetooth on, on Android.
 */
export function useBleErrorDialogs(
  checkRequirements: () => Promise<void> = BluetoothService.checkAllRequirements,
  onBluetoothUnavailable?: () => Promise<void>,
): BleErrorDialogs {
  const [text, setText] = useState(NO_TEXT);
  const [requirement, setRequirement] = useState<ConnectionRequirementErrorType>();
  const {isVisible, sheet, toggle, hide} = useDialog();

  const isSwitchedOff = text.positiveActionTitle === 'turn_on';
  const popupName = isSwitchedOff ? AnalyticPopups.TURN_ON_LOCATION : AnalyticPopups.ALLOW_LOCATION;

  useEffect(() => {
    if (isVisible) {
      report(popupName, {eventName: AnalyticEvents.popup_shown});
    }
  }, [isVisible, popupName]);

  const isBluetoothOff = isSwitchedOff && requirement === ConnectionRequirementErrorType.BLUETOOTH;
  const closeWhenOn = useEffectEvent((state: AdapterState) => {
    if (state === 'PoweredOn') {
      void hide();
    }
  });
  useEffect(() => {
    // The user can also switch it on in the system's own controls, with the dialog still open.
    if (isVisible && isBluetoothOff) {
      return bluetooth.watchState(closeWhenOn);
    }
  }, [isVisible, isBluetoothOff]);

  const showPermissionDialog: BleErrorDialogs['showPermissionDialog'] = async (
    shouldShow,
    newText,
    newRequirement,
  ) => {
    if (newText) {
      setText(newText);
      setRequirement(newRequirement);
    }
    await sleep(HALF_SECOND_TIMEOUT);
    toggle(shouldShow);
  };

  const checkPermissionsWithHandledDialog: BleErrorDialogs['checkPermissionsWithHandledDialog'] =
    async (run, ...args) => {
      try {
        await checkRequirements();
      } catch (error) {
        if (!(error instanceof ConnectionRequirementError)) {
          throw error;
        }
        const {errorType, message} = error;
        void showPermissionDialog(true, getErrorPopupText(errorType)[message], errorType);
        return;
      }
      // The user may have mended it without the dialog.
      void showPermissionDialog(false);
      unawaited('Going on with Bluetooth', run?.(...args));
    };

  const decline = (source?: string) => {
    void hide();
    report(popupName, {
      eventName: AnalyticEvents.popup_secondary_cta_tapped,
      buttonText: PopupButtonText.NOT_NOW,
    });
    if (source) {
      report(popupName, {eventName: AnalyticEvents.popup_closed, source});
    }
  };

  const mend = () => {
    void hide();
    report(popupName, {
      eventName: AnalyticEvents.popup_main_cta_tapped,
      buttonText: PopupButtonText.SETTINGS_TITLE,
    });
    const mending =
      phone.os === 'android' && isBluetoothOff
        ? (onBluetoothUnavailable ?? switchBluetoothOn)()
        : openSettings(isSwitchedOff ? SettingsType.UNAVAILABLE : SettingsType.DENIED, requirement);
    unawaited('Mending what Bluetooth lacks', mending);
  };

  const connectionErrorDialog = (
    <ServiceErrorDialog
      {...sheet}
      displayName={PERMISSION_DIALOG}
      image={<icons.IconErrorLocation />}
      negativeAction={{title: 'not_now', action: () => decline()}}
      onBackDropClose={() => decline(PopupCloseSource.GRAY_AREA)}
      onClose={() => decline(PopupCloseSource.X)}
      positiveAction={{title: text.positiveActionTitle, action: mend}}
      subtitle={text.subtitle}
      title={text.title}
    />
  );

  return {connectionErrorDialog, checkPermissionsWithHandledDialog, showPermissionDialog};
}

/** Under one screen's name, whichever screen shows the dialog. */
const report = (
  popupName: string,
  event: Pick<PopupAnalyticsParams, 'eventName' | 'buttonText' | 'source'>,
): void =>
  sendPopupAnalytics({screenName: AnalyticScreens.sensorPairKitArrived, popupName, ...event});

async function switchBluetoothOn(): Promise<void> {
  await BluetoothService.init();
  await BluetoothService.enableAndroidBluetooth();
}

function openSettings(
  type: (typeof SettingsType)[keyof typeof SettingsType],
  requirement: ConnectionRequirementErrorType | undefined,
): Promise<void> {
  const isDenied = type === SettingsType.DENIED;
  if (phone.os === 'ios') {
    return openIosBluetoothSettings(isDenied);
  }
  // Android's page for the location also lists the apps that may use it.
  return openAndroidBluetoothSettings(
    isDenied && requirement !== ConnectionRequirementErrorType.LOCATION,
  );
}
