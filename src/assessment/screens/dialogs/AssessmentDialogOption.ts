import type {Drawing} from '@/components/icons/Drawing';

/** One choice of a dialog over the camera. */
export interface AssessmentDialogOption {
  text: string;
  svg: Drawing;
}
