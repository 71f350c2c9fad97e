import {IndicatorPlacementType} from '@/constants/indicatorPlacement';

export {IndicatorPlacementType};

// The service, stored entries and logs use these texts as they are.

/** How far a test or a set has come: filmed, uploaded, analysed. */
export const Status = {
  NONE: 'NONE',
  STARTED: 'STARTED',
  RECORDING: 'RECORDING',
  RECORDING_COMPLETE: 'RECORDING_COMPLETE',
  UPLOADING: 'UPLOADING',
  UPLOADED: 'UPLOADED',
  UPLOADING_FAILED: 'UPLOADING_FAILED',
  SUCCESSFUL: 'SUCCESSFUL',
  FAILED: 'FAILED',
  PROCESSING: 'PROCESSING',
} as const;
export type Status = (typeof Status)[keyof typeof Status];

// Public; the app itself doesn't use it.
/** What the summary says of a set. */
export const SetStatus = {SUCCESSFUL: 'SUCCESSFUL', FAILED: 'FAILED'} as const;
export type SetStatus = (typeof SetStatus)[keyof typeof SetStatus];

/** The pages before the camera work. */
export const PreAssessmentScreens = {
  INTRO_SCREEN: 'INTRO_SCREEN',
  QUESTION_ONE: 'QUESTION_ONE',
  QUESTION_TWO: 'QUESTION_TWO',
  ENV_SCREEN_ONE: 'ENV_SCREEN_ONE',
  ENV_SCREEN_TWO: 'ENV_SCREEN_TWO',
  ENV_SCREEN_THREE: 'ENV_SCREEN_THREE',
  CHECK_YOURSELF: 'CHECK_YOURSELF',
} as const;
export type PreAssessmentScreens = (typeof PreAssessmentScreens)[keyof typeof PreAssessmentScreens];

export const VexaActivityLevel = {HIGH: 'HIGH', LOW: 'LOW'} as const;
export type VexaActivityLevel = (typeof VexaActivityLevel)[keyof typeof VexaActivityLevel];

/** Why the user is assessed; decides where the assessment leads afterwards. */
export const VexaAssessmentType = {INITIAL: 'initial', REASSESSMENT: 'reassessment'} as const;
export type VexaAssessmentType = (typeof VexaAssessmentType)[keyof typeof VexaAssessmentType];

export const VexaScreenType = {
  GENERAL: 'general',
  /** Counts down to the recording. */
  LOTTIE: 'lottie',
  RECORDING: 'recording',
} as const;
export type VexaScreenType = (typeof VexaScreenType)[keyof typeof VexaScreenType];

export const VexaContentType = {TEXT: 'text', SVG: 'svg'} as const;
export type VexaContentType = (typeof VexaContentType)[keyof typeof VexaContentType];

/** Tests that only users do who feel up to them. */
export const AdditionalTests = {SLS: 'SINGLE_LEG_SQUAT', CMJ: 'CMJ'} as const;
export type AdditionalTests = (typeof AdditionalTests)[keyof typeof AdditionalTests];

/** Why the error view shows. */
export enum ErrorType {
  INTERNET_DOWN,
  SERVER_DOWN,
}

export const ScoreTypes = {
  MOBILITY: 'Mobility',
  STRENGTH: 'Strength',
  STABILITY: 'Stability',
} as const;
export type ScoreTypes = (typeof ScoreTypes)[keyof typeof ScoreTypes];

// Public; the app itself doesn't use it.
/** The findings that the service knows. */
export const InsightKeys = {
  ABDUCTOR_STRENGTH: 'ABDUCTOR STRENGTH',
  ADDUCTOR_STRENGTH: 'ADDUCTOR STRENGTH',
  INTERNAL_HIP_ROTATION: 'INTERNAL HIP ROTATION',
  ANKLE_STABILITY: 'ANKLE STABILITY',
  DORSIFLEXION_WITHOUT_DF_LUNGE: 'DORSIFLEXION WITHOUT DF LUNGE',
  ANTERIOR_STABILITY_ONE: 'ANTERIOR STABILITY 1',
  LATERAL_TRUNK_MOBILITY: 'LATERAL TRUNK MOBILITY',
  POSTERIOR_STABILITY: 'POSTERIOR STABILITY',
  ROTARY_STABILITY: 'ROTARY STABILITY',
  ANTERIOR_STABILITY_TWO: 'ANTERIOR STABILITY 2',
  CONCENTRIC_HAMSTRING: 'CONCENTRIC HAMSTRING',
  HAMSTRING_MOBILITY: 'HAMSTRING MOBILITY',
  ECC_HAMSTRINGS_STRENGTH: 'ECC HAMSTRINGS STRENGTH',
  ECC_QUADRICEPS_ONE: 'ECC QUADRICEPS',
  QUADRICEPS_MOBILITY: 'QUADRICEPS MOBILITY',
  EXTERNAL_SHOULDER: 'EXTERNAL SHOULDER',
  INTERNAL_SHOULDER: 'INTERNAL SHOULDER',
  SHOULDER_STRENGTH: 'SHOULDER STRENGTH',
  HIP_FLEXOR_MOBILITY: 'HIP FLEXOR MOBILITY',
  HIP_FLEXORS: 'HIP FLEXORS',
  JUMP_TECHNIQUE_ONE: 'JUMP TECHNIQUE 1',
  POSTERIOR_CALF: 'POSTERIOR CALF',
  LATERAL_STABILITY: 'LATERAL STABILITY',
  SOLEUS_MOBILITY: 'SOLEUS MOBILITY',
  PELVIC_STABILITY: 'PELVIC STABILITY',
} as const;
export type InsightKeys = (typeof InsightKeys)[keyof typeof InsightKeys];
