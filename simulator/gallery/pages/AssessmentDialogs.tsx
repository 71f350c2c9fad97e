/*
 * Shows the assessment's dialogs in two ways. The white sheets open over the page, each from a
 * trigger, and one piece of state says which of them is open. The dark ones are drawn in place on
 * their backgrounds, with options that carry only texts and drawings.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {VexaAnalyticScreens} from '@/assessment/analytics/vocabulary';
import {
  AssessmentDialogBackgroundLarge,
  AssessmentDialogBackgroundSmall,
  IconRecordingPause,
} from '@/assessment/drawings';
import {
  AssessmentExitDialog,
  ExerciseInstructionDialog,
  RecordingStoppedDialog,
  SmallAssessmentDialog,
  skipAssessmentContent,
} from '@/assessment/screens/dialogs';
import {icons} from '@/components/icons/icons';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

export default function AssessmentDialogs() {
  // Holds the name of the open sheet, so no two are open at once. The triggers' names are the very
  // words compared below: a sheet renamed in one place only would no longer open.
  const [shown, setShown] = useState('');
  const hide = () => setShown('');
  // Shared by the exit and the skip dialog, which differ in their content alone. There is no
  // assessment to leave here, so leaving just hides the sheet, as closing does.
  const exit = {onClose: hide, onExit: hide, screenName: VexaAnalyticScreens.demoInstructions};

  return (
    <>
      <Sample name="White sheets">
        {['Exit', 'Skip', 'Instruction'].map(name => (
          <Trigger key={name} name={name} onPress={() => setShown(name)} />
        ))}
      </Sample>
      <AssessmentExitDialog {...exit} isVisible={shown === 'Exit'} />
      <AssessmentExitDialog
        {...exit}
        content={skipAssessmentContent}
        isVisible={shown === 'Skip'}
      />
      <ExerciseInstructionDialog
        description="Stand with your feet as wide as your hips. Bend your knees as far as you can."
        isVisible={shown === 'Instruction'}
        numOfReps={3}
        numOfSets={3}
        onClose={hide}
        title="Shoulder Internal and External Rotation"
      />
      <DarkSheet background={<AssessmentDialogBackgroundSmall width="100%" />}>
        <SmallAssessmentDialog
          dialogTitle="Are you sure you want to exit this assessment?"
          leftOption={{text: 'Cancel'}}
          rightOption={{text: 'Yes'}}
        />
      </DarkSheet>
      <DarkSheet background={<AssessmentDialogBackgroundLarge width="100%" />}>
        <RecordingStoppedDialog
          centerOption={{text: 'Restart', svg: IconRecordingPause}}
          dialogSubtitle="Please restart and record this exercise again."
          dialogTitle="Assessment stopped!"
          instruction={{text: 'Instruction', svg: icons.IconInfoFill}}
          leftOption={{text: 'Exit', svg: icons.IconClose}}
          rightOption={{text: 'Skip', svg: icons.IconSkip}}
        />
      </DarkSheet>
    </>
  );
}

/**
 * The background lies in the flow and gives the sheet its height. The children are stretched over
 * it and add no height of their own, and they come second to be painted on top.
 */
const DarkSheet = ({background, children}: {background: ReactNode; children: ReactNode}) => (
  <View style={styles.sheet}>
    {background}
    <View style={StyleSheet.absoluteFill}>{children}</View>
  </View>
);

const styles = StyleSheet.create({sheet: {marginTop: 16}});
