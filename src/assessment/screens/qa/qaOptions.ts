import {FLOW_PARTS} from '../../flow/flowParts';

/** The steps of the testers' wizard. */
export enum QAModeStep {
  VexaEnvStep,
  UserDetailsStep,
  FlowPartStep,
  PreAssessmentStep,
  PostAssessmentStep,
}

/** Mocked: nothing is uploaded. */
export const EnvOptions = {MOCKED: 'MOCKED', DEV: 'DEV'} as const;
export type EnvOptions = (typeof EnvOptions)[keyof typeof EnvOptions];

export const FlowPartOptions = {
  PRE_ASSESSMENT: FLOW_PARTS.PRE_ASSESSMENT,
  POST_ASSESSMENT: FLOW_PARTS.POST_ASSESSMENT,
  /** As after a kill: the assessment begins anew. */
  RECOVER: 'RECOVER',
} as const;
export type FlowPartOptions = (typeof FlowPartOptions)[keyof typeof FlowPartOptions];

/** Whose films a tester chooses: those of the first pass or those of the redo. */
export const AssessmentVideos = {INITIAL: 'INITIAL', REDO: 'REDO'} as const;
export type AssessmentVideos = (typeof AssessmentVideos)[keyof typeof AssessmentVideos];

export const UserGenderOptions = {FEMALE: 'female', MALE: 'male'} as const;
export type UserGenderOptions = (typeof UserGenderOptions)[keyof typeof UserGenderOptions];
