/*
 * Keeps the visibility and the sound address of the question sheet, fills in its fixed texts, and
 * returns the element with the functions that control it.
 */
import {useState} from 'react';
import {useDialog} from '@/components/dialogs/useDialog';
import {WorkoutDialog} from './WorkoutDialog';

interface WorkoutDialogOptions {
  playlistId: number;
  onSubmit?: () => void;
  isZNTSensorless: boolean;
}

/** The questions at the end of a workout. */
export function useWorkoutDialog(options: WorkoutDialogOptions) {
  const {sheet, toggle} = useDialog();
  const [{audioUrl}, setDialogProps] = useState({audioUrl: ''});

  // The dialog gets the same `toggle` that the caller gets, so it can close itself on submit.
  const dialog = (
    <WorkoutDialog
      {...sheet}
      {...options}
      audioUrl={audioUrl}
      buttonTitle="submit_answer"
      difficultyQuestionTitle="workout_difficulty_question"
      painQuestionTitle="workout_question_pain"
      title="finish_workout_title"
      toggleDialog={toggle}
    />
  );
  return {toggleDialog: toggle, setDialogProps, dialog};
}
