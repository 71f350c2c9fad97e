import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {Dialog} from './Dialog';
import {DialogMessage} from './DialogMessage';
import {Modal, type SheetControl} from './modal/Modal';

/** Here the user may go on with the weak sensor. */
const SCREENS_TO_CONTINUE: readonly string[] = [
  AnalyticScreens.exercise,
  AnalyticScreens.sensorPairedConnecting,
  AnalyticScreens.sensorNotPairedConnecting,
  AnalyticScreens.sensorPlacement,
  AnalyticScreens.demo,
];

interface LowBatteryDialogProps extends SheetControl {
  /** The close cross. */
  onClose: () => void;
  /** A tap beside the dialog. */
  onBackdropClose: () => void;
  /** The first button. */
  onPositiveAction: () => void;
  /** The second one, which only some screens have. */
  onNeutralAction: () => void;
  /** As analytics call it. */
  screenName: string;
  /** The first button only takes note. Otherwise it goes on without the sensor. */
  isGotIt?: boolean;
}

export function LowBatteryDialog({
  onClose,
  onBackdropClose,
  onPositiveAction,
  onNeutralAction,
  screenName,
  isGotIt = false,
  ...sheet
}: LowBatteryDialogProps) {
  const canContinue = SCREENS_TO_CONTINUE.includes(screenName);
  return (
    <Modal {...sheet} displayName="LowBatteryDialog" onClose={onBackdropClose}>
      <Dialog onClose={onClose}>
        <DialogMessage
          picture={<icons.IconLowBattery />}
          testIDs={{
            picture: automationIDs.lowBatteryDialogImg,
            title: automationIDs.lowBatteryDialogTitle,
            text: automationIDs.lowBatteryDialogSubtitle,
          }}
          text={
            canContinue || screenName === AnalyticScreens.Home
              ? 'please_charge_sensor'
              : 'please_charge_sensor_before_continue'
          }
          title="low_battery"
        >
          <Button
            mode="secondary"
            onPress={onPositiveAction}
            testID={automationIDs.lowBatteryDialogButtonOne}
            triggerAnalytics={false}
          >
            {isGotIt ? 'got_it' : 'exercise_without_sensor'}
          </Button>
          {!isGotIt && canContinue && (
            <Button
              mode="text"
              onPress={onNeutralAction}
              testID={automationIDs.lowBatteryDialogButtonTwo}
              triggerAnalytics={false}
            >
              continue_anyway
            </Button>
          )}
        </DialogMessage>
      </Dialog>
    </Modal>
  );
}
