import type {Drawing} from '@/components/icons/Drawing';
import {IconError} from '../../drawings/icons';

/** What a white confirmation sheet says. */
export interface AssessmentPopupContent {
  svg: Drawing;
  title: string;
  subtitle: string;
  /** The labels of its two buttons. */
  optionLeft: string;
  optionRight: string;
}

export const defaultExerciseInstructionsExitContent: AssessmentPopupContent = {
  svg: IconError,
  title: 'Are you sure you want to exit this assessment?',
  subtitle: 'A physical review is required to personalize your plan.',
  optionLeft: 'Cancel',
  optionRight: 'Exit Assessment',
};

export const skipAssessmentContent: AssessmentPopupContent = {
  ...defaultExerciseInstructionsExitContent,
  title: 'Are you sure you want to skip this body analysis scan?',
  optionRight: 'Skip',
};
