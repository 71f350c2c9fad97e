import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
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
        <SvgView svg={<icons.IconLowBattery />} testID={automationIDs.lowBatteryDialogImg} />
        <Text
          accessibilityRole="header"
          style={styles.title}
          testID={automationIDs.lowBatteryDialogTitle}
        >
          low_battery
        </Text>
        <Text style={styles.subtitle} testID={automationIDs.lowBatteryDialogSubtitle}>
          {canContinue || screenName === AnalyticScreens.Home
            ? 'please_charge_sensor'
            : 'please_charge_sensor_before_continue'}
        </Text>
        <Divider style={styles.line} />
        <View style={styles.buttons}>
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
        </View>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  subtitle: {
    ...typography.body_medium.DarkGreyMedium,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  line: {alignSelf: 'stretch', marginTop: 24},
  buttons: {alignSelf: 'stretch', gap: 16, paddingTop: 24, paddingHorizontal: 24},
});
