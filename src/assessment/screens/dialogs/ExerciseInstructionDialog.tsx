import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface ExerciseInstructionDialogProps extends SheetControl {
  onClose: () => void;
  /** The name of the test. */
  title: string;
  description: string;
  numOfSets: number;
  /** In each set. */
  numOfReps: number;
}

/** How a test is done, in words. */
export function ExerciseInstructionDialog({
  onClose,
  title,
  description,
  numOfSets,
  numOfReps,
  ...sheet
}: ExerciseInstructionDialogProps) {
  return (
    <Modal {...sheet} displayName="TestInstructionDialog" onClose={onClose} withQueue={false}>
      <Dialog containerStyle={styles.dialog} onClose={onClose}>
        <Text
          accessibilityRole="header"
          isNotTranslated
          style={styles.title}
          testID={vexaAutomationIDs.exerciseInstructionDialogTitle}
        >
          {title}
        </Text>
        <View style={styles.amounts}>
          <SvgView
            svg={<icons.IconSetsGrey />}
            testID={vexaAutomationIDs.exerciseInstructionDialogSvg}
          />
          <Text
            isNotTranslated
            style={styles.number}
            testID={vexaAutomationIDs.exerciseInstructionDialogNumOfSets}
          >
            {String(numOfSets)}
          </Text>
          <Text
            isNotTranslated
            style={styles.unit}
            testID={vexaAutomationIDs.exerciseInstructionDialogSetsText}
          >
            Sets
          </Text>
          <Text
            isNotTranslated
            style={styles.number}
            testID={vexaAutomationIDs.exerciseInstructionDialogNumOfReps}
          >
            {String(numOfReps)}
          </Text>
          <Text
            isNotTranslated
            style={styles.unit}
            testID={vexaAutomationIDs.exerciseInstructionDialogRepsText}
          >
            Reps
          </Text>
        </View>
        <Text
          isNotTranslated
          style={styles.description}
          testID={vexaAutomationIDs.exerciseInstructionDialogDescription}
        >
          {description}
        </Text>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start'},
  title: {...typography.title.DarkSemiBold, marginHorizontal: 24},
  amounts: {flexDirection: 'row', alignItems: 'center', marginTop: 12, marginHorizontal: 24},
  number: {...typography.body_medium.DarkSemiBold, marginLeft: 8},
  unit: {...typography.body_medium.GreyRegular, marginLeft: 4, marginRight: 8},
  description: {
    ...typography.body_large.DarkGreyRegular,
    marginTop: 16,
    marginHorizontal: 24,
  },
});
