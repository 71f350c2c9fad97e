import {PopupButtonText} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {reportPopup} from '../reportPopup';
import {CalibrationFailed} from './CalibrationFailed';

interface CalibrationFailedDialogProps {
  isVisible: boolean;
  contactSupport: () => void;
  withoutSensorPressed: () => void;
}

/** Leads on when the sensor did not calibrate. */
export const CalibrationFailedDialog = ({
  isVisible,
  contactSupport,
  withoutSensorPressed,
}: CalibrationFailedDialogProps) => (
  <CalibrationFailed
    isVisible={isVisible}
    negativeAction={{
      label: 'exercise_without_sensor',
      testID: automationIDs.exerciseWithoutSensor,
      action: () => {
        withoutSensorPressed();
        reportPopup.calibration({
          eventName: AnalyticEvents.popup_secondary_cta_tapped,
          buttonText: PopupButtonText.EXERCISE_WITHOUT_SENSOR,
        });
      },
    }}
    positiveAction={{
      label: 'contact_support',
      testID: automationIDs.gotItButton,
      action: () => {
        contactSupport();
        reportPopup.calibration({
          eventName: AnalyticEvents.popup_main_cta_tapped,
          buttonText: PopupButtonText.CONTACT_SUPPORT,
        });
      },
    }}
    subtitle="sensor_failed_to_calibrate"
  />
);
