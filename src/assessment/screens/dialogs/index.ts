export type {AssessmentDialogOption} from './AssessmentDialogOption';
export {AssessmentExitDialog} from './AssessmentExitDialog';
export {
  type AssessmentPopupContent,
  defaultExerciseInstructionsExitContent,
  skipAssessmentContent,
} from './assessmentPopups';
export {ExerciseInstructionDialog} from './ExerciseInstructionDialog';
export {RecordingStoppedDialog} from './RecordingStoppedDialog';
export {SmallAssessmentDialog} from './SmallAssessmentDialog';
