import {useState} from 'react';
import type {TestInstructions} from '../configuration/assessmentConfig';
import {ExerciseInstructionDialog} from '../screens/dialogs/ExerciseInstructionDialog';

/** How a test is done, in words. `modalWasClosed` stays true until its owner has taken note. */
export function useExerciseInstructionDialog(
  {textInstruction, numOfSets, numOfReps}: TestInstructions,
  title: string,
) {
  const [isModalVisible, toggleDialog] = useState(false);
  const [modalWasClosed, setModalWasClosed] = useState(false);
  return {
    isModalVisible,
    toggleDialog,
    modalWasClosed,
    setModalWasClosed,
    dialog: (
      <ExerciseInstructionDialog
        description={textInstruction}
        isVisible={isModalVisible}
        numOfReps={numOfReps}
        numOfSets={numOfSets}
        onClose={() => {
          toggleDialog(false);
          setModalWasClosed(true);
        }}
        title={title}
      />
    ),
  };
}
