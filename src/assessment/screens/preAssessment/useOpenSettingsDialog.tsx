/*
 * Offers a dialog to users without camera permission, with one way to the system settings and one
 * out of the assessment. The caller renders `dialog` and calls `show`; while it is visible, each
 * return to the foreground checks the permission again. If it is granted, the dialog closes and
 * `onGranted` follows; if not, the dialog stays.
 */
import {useEffect, useEffectEvent} from 'react';
import {useDialog} from '@/components/dialogs/useDialog';
import {useAppState} from '@/hooks/useAppState';
import {permissions} from '@/platform/permissions';
import {unawaited} from '@/utils/unawaited';
import {IconError} from '../../drawings/icons';
import {checkCameraPermissions} from '../../kit/permissions';
import {AssessmentPopup} from '../dialogs/AssessmentPopup';
import type {AssessmentPopupContent} from '../dialogs/assessmentPopups';

const openSettingsDialogContent: AssessmentPopupContent = {
  svg: IconError,
  title: "Allow Velmo Kindra to access this device's Camera",
  subtitle: 'Velmo Kindra needs your camera to record your interactive body analysis scan ',
  optionLeft: 'Go to settings',
  optionRight: 'Exit Assessment',
};

/**
 * Sends users who have refused the camera to the system settings. They go on as soon as they are back and it
 * is allowed.
 */
export function useOpenSettingsDialog(onExit: () => void, onGranted: () => void) {
  const {isVisible, sheet, show, hide} = useDialog();
  const {isForeground} = useAppState();

  // As an effect event it sees the latest `onGranted` and `hide` without being a dependency, so a
  // new callback from the parent starts no further check.
  const goOnIfGranted = useEffectEvent(async () => {
    if (await checkCameraPermissions()) {
      await hide();
      onGranted();
    }
  });
  // Also runs when the dialog has just become visible, not only after a return from the settings.
  useEffect(() => {
    if (isVisible && isForeground) {
      unawaited('Checking the camera permission', goOnIfGranted());
    }
  }, [isVisible, isForeground]);

  const exit = async () => {
    await hide();
    onExit();
  };

  const dialog = (
    <AssessmentPopup
      {...sheet}
      content={openSettingsDialogContent}
      displayName="OpenSettingsDialog"
      onLeft={() => unawaited('Opening the settings', permissions.openSettings())}
      onRight={exit}
    />
  );
  return {dialog, show};
}
