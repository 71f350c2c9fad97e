import {ConnectingAnimationMarker} from '@/constants/connectionFlowConstants';
import {CmjDemo, PreAssessmentIntroAnim, SlsDemo} from '../animations';
import {CheckYourselfFigure} from '../drawings/CheckYourselfFigure';
import {
  PlaceholderClothing,
  PlaceholderLighting,
  PlaceholderPositioning,
} from '../drawings/pictures';

// What the pages around the camera work say and show. Their texts are in English everywhere.

export const assessmentIntroConfig = {
  title: 'Let the fun begin!',
  description:
    'Time for a short, interactive body analysis scan. Do a few movements and find out which areas need work.',
  loop: PreAssessmentIntroAnim,
  /** Minutes */
  assessmentDuration: '6-12',
};

/** `marker` is the state of the connecting animation that can take the drawing's place. */
export const assessmentEnvConfigOne = {
  title: 'Dress for success',
  description:
    'Wear tight clothes so we can see your movements. Go barefoot or wear sneakers. Your hair should be pulled back.',
  marker: ConnectingAnimationMarker.TURN_ON_SENSOR,
  tempSVG: PlaceholderClothing,
};

export const assessmentEnvConfigTwo = {
  title: 'Make sure the lighting is right',
  description: 'The room should be well-lit, with no direct light behind you.',
  marker: ConnectingAnimationMarker.CONNECTING,
  tempSVG: PlaceholderLighting,
};

export const assessmentEnvConfigThree = {
  title: 'Get into position',
  description:
    'Put your phone in portrait mode and make sure it’s stable on a standard table. Take a few steps back. Make sure your whole body fits in the outline.',
  marker: ConnectingAnimationMarker.CONNECTED,
  tempSVG: PlaceholderPositioning,
};

export const assessmentQuestionOneConfig = {
  title: 'Are you comfortable squatting on one leg?',
  loop: SlsDemo,
  ctaPositive: 'Yes',
  ctaNegative: 'No',
};

export const assessmentQuestionTwoConfig = {
  title: 'Are you comfortable jumping up and down?',
  loop: CmjDemo,
  ctaPositive: 'Yes',
  ctaNegative: 'No',
};

/** The check of the user's position in front of the camera. */
export const vexaCheckYourselfConfig = {
  topContent: 'Check my position',
  middleContent: {
    title: 'Check:',
    description: 'Your entire body is inside the frame & lighting is good',
  },
  svg: CheckYourselfFigure,
};

export const analyzingAssessmentScreenConfig = {
  title: "We're reviewing your exercises...",
  subtitle: 'Your results will be ready soon',
};
