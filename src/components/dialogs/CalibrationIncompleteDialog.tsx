import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';
import {Dialog} from './Dialog';
import {Modal, type SheetControl} from './modal/Modal';

interface CalibrationIncompleteDialogProps extends SheetControl {
  onClose?: () => void;
  onGoToPostureTraining: () => void;
}

/** Sends the user to calibrate the sensor before it can tell sitting from standing. English only. */
export function CalibrationIncompleteDialog({
  onClose,
  onGoToPostureTraining,
  ...sheet
}: CalibrationIncompleteDialogProps) {
  const iconSize = calcWidth(48);
  return (
    <Modal {...sheet} displayName="CalibrationIncompleteDialog" onClose={onClose} withQueue={false}>
      <Dialog containerStyle={styles.dialog} hideClose>
        <icons.IconCalibrateNoStateGrey height={iconSize} width={iconSize} />
        <Text accessibilityRole="header" isNotTranslated style={styles.title}>
          Device calibration not completed yet
        </Text>
        <Text isNotTranslated style={styles.text}>
          You need to calibrate the device before you train it for sitting and standing
        </Text>
        <Button
          btnStyle={styles.button}
          customButtonColor={colors.stats.chart_positive}
          customTextColor={colors.white}
          isNotTranslated
          onPress={onGoToPostureTraining}
          style={styles.buttonBox}
          triggerAnalytics={false}
        >
          Go to Posture Training
        </Button>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {paddingTop: 32, paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyMedium, marginTop: 8, textAlign: 'center'},
  buttonBox: {alignSelf: 'stretch', marginTop: 24},
  button: {minHeight: calcHeight(44), borderRadius: 12},
});
