/** What users do in the camera assessment. Reports are built on these names. */
export const VexaAnalyticEvents = {
  znt_onboarding_welcome: 'znt_onboarding_welcome',
  znt_onboarding_question: 'znt_onboarding_question',
  znt_onboarding_camera_access: 'znt_onboarding_camera_access',
  znt_onboarding_complete: 'znt_onboarding_complete',
  znt_test_start: 'znt_test_start',
  znt_test_skip: 'znt_test_skip',
  znt_test_complete: 'znt_test_complete',
  znt_set_recording_start: 'znt_set_recording_start',
  znt_set_recording_complete: 'znt_set_recording_complete',
  znt_assessment_skip: 'znt_assessment_skip',
  znt_assessment_error: 'znt_assessment_error',
  znt_assessment_error_skipped_tapped: 'znt_assessment_error_skipped_tapped',
  znt_assessment_error_redo: 'znt_assessment_error_redo',
  znt_assessment_summary_body_scoring: 'znt_assessment_summary_body_scoring',
  znt_assessment_summary_insights: 'znt_assessment_summary_insights',
  znt_assessment_summary_insights_view: 'znt_assessment_summary_insights_view',
  znt_exit: 'znt_exit',
  znt_assessment_summary_compared_with_assessment_from_tap:
    'znt_assessment_summary_compared_with_assessment_from_tap',
} as const;
export type VexaAnalyticEvents = (typeof VexaAnalyticEvents)[keyof typeof VexaAnalyticEvents];

export const VexaAnalyticScreens = {
  onboardingWelcome: 'teloria_onboarding_welcome',
  onboardingQuestionOne: 'onboarding_squatting_position',
  onboardingQuestionTwo: 'onboarding_jumping_position',
  onboardingDress: 'onboarding_dress',
  onboardingLighting: 'onboarding_lighting',
  onboardingPosition: 'onboarding_position',
  onboardingCheckMyPosition: 'onboarding_check_my_position',
  demoInstructions: 'demo_instructions',
  recording: 'assessment recording',
  errorAssessment: 'error assessment',
  scoringScreen: 'body scoring',
  insightsScreen: 'insights',
} as const;
export type VexaAnalyticScreens = (typeof VexaAnalyticScreens)[keyof typeof VexaAnalyticScreens];

/** How a dialog was closed without an answer. */
export const VexaPopupCloseSource = {X: 'X', GRAY_AREA: 'Gray Area'} as const;
export type VexaPopupCloseSource = (typeof VexaPopupCloseSource)[keyof typeof VexaPopupCloseSource];

/** How a set went. */
export const AssessmentItemStatus = {SUCCESS: 'success', SKIP: 'skip', FAIL: 'fail'} as const;
export type AssessmentItemStatus = (typeof AssessmentItemStatus)[keyof typeof AssessmentItemStatus];
