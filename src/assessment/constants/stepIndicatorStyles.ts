import {progressStyles, type StepIndicatorStyle} from '@/constants/progressStyles';
import {colors} from '@/theme/colors';

/** One step for each test, with its picture; the current one is large. */
export const stepIndicatorStyles: StepIndicatorStyle = {
  ...progressStyles,
  stepIndicatorSize: 22,
  currentStepIndicatorSize: 48,
  separatorFinishedColor: colors.primary,
  separatorUnFinishedColor: colors.grey,
  stepStrokeUnFinishedColor: colors.grey,
  stepIndicatorUnFinishedColor: colors.white,
  stepIndicatorFinishedColor: colors.white,
};
