import {PreAssessmentScreens} from './vocabulary';

const {
  INTRO_SCREEN,
  QUESTION_ONE,
  QUESTION_TWO,
  ENV_SCREEN_ONE,
  ENV_SCREEN_TWO,
  ENV_SCREEN_THREE,
  CHECK_YOURSELF,
} = PreAssessmentScreens;

/** The pages of users who are not very active, in their order. */
export const lowActivityPreAssessmentScreensList: readonly PreAssessmentScreens[] = [
  INTRO_SCREEN,
  ENV_SCREEN_ONE,
  ENV_SCREEN_TWO,
  ENV_SCREEN_THREE,
  CHECK_YOURSELF,
];

/** Active users are asked which additional tests they feel up to. */
export const highActivityPreAssessmentScreensList: readonly PreAssessmentScreens[] = [
  INTRO_SCREEN,
  QUESTION_ONE,
  QUESTION_TWO,
  ENV_SCREEN_ONE,
  ENV_SCREEN_TWO,
  ENV_SCREEN_THREE,
  CHECK_YOURSELF,
];
