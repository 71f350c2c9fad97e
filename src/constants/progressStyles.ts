import {colors} from '@/theme/colors';

/** Sizes in points. A separator is the line between two steps. */
export interface StepIndicatorStyle {
  stepIndicatorSize: number;
  currentStepIndicatorSize: number;
  separatorStrokeWidth: number;
  currentStepStrokeWidth: number;
  stepStrokeWidth: number;
  stepStrokeCurrentColor: string;
  stepStrokeFinishedColor: string;
  stepStrokeUnFinishedColor: string;
  separatorFinishedColor: string;
  separatorUnFinishedColor: string;
  stepIndicatorFinishedColor: string;
  stepIndicatorUnFinishedColor: string;
  stepIndicatorCurrentColor: string;
}

/** How the place of an item in its playlist is shown. */
export const progressStyles: StepIndicatorStyle = {
  stepIndicatorSize: 8,
  currentStepIndicatorSize: 8,
  separatorStrokeWidth: 2,
  currentStepStrokeWidth: 2,
  stepStrokeWidth: 1,
  stepStrokeCurrentColor: colors.primary,
  stepStrokeFinishedColor: colors.primary,
  stepStrokeUnFinishedColor: colors.athens_grey,
  separatorFinishedColor: colors.primary,
  separatorUnFinishedColor: colors.grey_shade2,
  stepIndicatorFinishedColor: colors.primary,
  stepIndicatorUnFinishedColor: colors.white,
  stepIndicatorCurrentColor: colors.white,
};
