import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';

interface AssetsProps extends SheetControl {
  /** The close cross. */
  onClose: () => void;
  /** A tap beside the dialog. */
  onBackdropClose: () => void;
  onGotIt: () => void;
}

/** Says that the pictures and sounds of the exercises are still on their way. */
export const Assets = ({onClose, onBackdropClose, onGotIt, ...sheet}: AssetsProps) => (
  <Modal {...sheet} displayName="Assets" onClose={onBackdropClose}>
    <Dialog onClose={onClose}>
      <SvgView svg={<icons.AssetsNotReady />} testID={automationIDs.exerciseNotReadyIcon} />
      <Text
        accessibilityRole="header"
        style={styles.title}
        testID={automationIDs.exerciseNotReadyTitle}
      >
        exercise_not_ready_title
      </Text>
      <Text style={styles.subtitle} testID={automationIDs.exerciseNotReadySubtitle}>
        exercise_not_ready_subtitle
      </Text>
      <Divider style={styles.line} />
      <Button
        mode="secondary"
        onPress={onGotIt}
        style={styles.button}
        testID={automationIDs.exerciseNotReadyButton}
        triggerAnalytics={false}
      >
        got_it
      </Button>
    </Dialog>
  </Modal>
);

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  subtitle: {
    ...typography.body_medium.DarkGreyMedium,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  line: {alignSelf: 'stretch', marginTop: 24},
  button: {alignSelf: 'stretch', marginTop: 24, marginHorizontal: 24},
});
