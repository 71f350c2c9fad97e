import {AutomationInputController} from '@/components/automation';
import {VisibleDialogs} from '@/constants/visibleDialogs';
import {CalibrationFailedDialog} from './CalibrationFailedDialog';
import {GetReady} from './GetReady';

interface CalibrationProps {
  overlay: VisibleDialogs;
  secondsLeft: number;
  withSensor: boolean;
  automationMode: boolean;
  contactSupport: () => void;
  withoutSensorPressed: () => void;
}

/** What lies over the exercise until it begins. */
export const Calibration = ({
  overlay,
  secondsLeft,
  withSensor,
  automationMode,
  contactSupport,
  withoutSensorPressed,
}: CalibrationProps) => (
  <>
    {automationMode && <AutomationInputController />}
    <GetReady
      current={secondsLeft}
      isVisible={overlay === VisibleDialogs.CALIBRATION}
      withSensor={withSensor}
    />
    {withSensor && (
      <CalibrationFailedDialog
        contactSupport={contactSupport}
        isVisible={overlay === VisibleDialogs.CALIBRATION_FAILED}
        withoutSensorPressed={withoutSensorPressed}
      />
    )}
  </>
);
