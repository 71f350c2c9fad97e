/** What an assessment consists of: getting ready, being filmed, getting the results. */
export const FLOW_PARTS = {
  PRE_ASSESSMENT: 'PRE_ASSESSMENT',
  ASSESSMENT: 'ASSESSMENT',
  POST_ASSESSMENT: 'POST_ASSESSMENT',
} as const;
export type FLOW_PARTS = (typeof FLOW_PARTS)[keyof typeof FLOW_PARTS];

export const POST_ASSESSMENT_SCREENS = {
  ANALYZING: 'ANALYZING',
  /** Which sets could not be analysed. */
  SUMMARY: 'SUMMARY',
  /** The results. */
  INSIGHTS: 'INSIGHTS',
} as const;
export type POST_ASSESSMENT_SCREENS =
  (typeof POST_ASSESSMENT_SCREENS)[keyof typeof POST_ASSESSMENT_SCREENS];
