import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {brandIcons} from '@/components/icons/brandIcons';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
import {Modal, type SheetControl} from './modal/Modal';

/** Asks for the charging cable before a firmware update. It goes when its owner sees the sensor charge. */
export function DfuChargeSensorDialog(sheet: SheetControl) {
  return (
    <Modal {...sheet} displayName="DfuChargeSensorDialog">
      <Dialog containerStyle={styles.dialog} hideClose>
        <SvgView
          svg={<brandIcons.ConnectSensorToCable />}
          testID={automationIDs.connectSensorDialogSvg}
        />
        <Text
          accessibilityRole="header"
          style={styles.title}
          testID={automationIDs.connectSensorDialogTitle}
        >
          your_sensor_needs
        </Text>
        <Text style={styles.text} testID={automationIDs.connectSensorDialogText}>
          connect_your_tavo
        </Text>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {paddingTop: 32, paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 24, textAlign: 'center'},
  text: {
    ...typography.body_medium.DarkGreyMedium,
    marginTop: 8,
    marginBottom: 16,
    textAlign: 'center',
  },
});
