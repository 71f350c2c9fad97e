/**
 * The texts by which test automation finds the controls of the assessment. Test suites outside this
 * project use them.
 */
export const vexaAutomationIDs = {
  // Recording a set
  vexaStartingInText: 'vexa_starting_in_text',
  vexaContentText: 'vexa_content_text',
  vexaRecordingBtn: 'vexa_recording_btn',
  iconCameraBorderTopRight: 'icon_camera_border_top_right',
  iconCameraBorderTopLeft: 'icon_camera_border_left',
  iconCameraBorderBottomRight: 'icon_camera_border_bottom_right',
  iconCameraBorderBottomLeft: 'icon_camera_border_bottom_left',

  // Settings
  vexaSettingsSwitch: 'vexa_settings_switch',

  // Instructions of a test
  exerciseInstructionDialogTitle: 'vexa_exercise_instruction_dialog_title',
  exerciseInstructionDialogDescription: 'vexa_exercise_instruction_dialog_description',
  exerciseInstructionDialogNumOfSets: 'vexa_exercise_instruction_dialog_num_of_sets',
  exerciseInstructionDialogNumOfReps: 'vexa_exercise_instruction_dialog_num_of_reps',
  exerciseInstructionDialogSetsText: 'vexa_exercise_instruction_dialog_sets_text',
  exerciseInstructionDialogRepsText: 'vexa_exercise_instruction_dialog_reps_text',
  exerciseInstructionDialogSvg: 'vexa_exercise_instruction_dialog_svg',

  // Demonstration of a test
  vexaStepIndicatorSvg: 'vexa_exercise_instruction_step_indicator_svg',
  vexaStepIndicatorCompleteSvg: 'vexa_exercise_instruction_step_indicator_complete_svg',
  vexaExerciseInstructionTitle: 'vexa_exercise_instruction_title',
  vexaStepIndicatorLabel: 'vexa_exercise_instruction_label',
  vexaExerciseInstructionInfoBtn: 'vexa_exercise_instruction_info_btn',
  vexaExerciseInstructionRestartBtn: 'vexa_exercise_instruction_restart_btn',
  vexaExerciseInstructionPlayBtn: 'vexa_exercise_instruction_play_btn',
  vexaExerciseInstructionPauseBtn: 'vexa_exercise_instruction_pause_btn',
  vexaExerciseInstructionSkipBtn: 'vexa_exercise_instruction_skip_btn',
  vexaExerciseInstructionText: 'vexa_exercise_instruction_text',
  vexaExerciseInstructionAnim: 'vexa_exercise_instruction_anim',

  // Introduction and questions
  stopWatchIcon: 'stop_watch_icon',
  stopWatchDurationMin: 'stop_watch_duration_min',
  stopWatchMinText: 'stop_watch_min_text',
  assessmentDurationText: 'assessment_duration_text',
  assessmentInfoTitle: 'assessment_info_title',
  assessmentInfoDescription: 'assessment_info_description',
  assessmentInfoAnimation: 'assessment_info_animation',
  assessmentQuestionAnimation: 'assessment_question_animation',

  // Summary of the sets
  postAssessmentSummaryHeader: 'post_assessment_summary_header',
  postAssessmentSkipButton: 'post_assessment_skip_button',
  postAssessmentWarningIcon: 'post_assessment_warning_icon',
  postAssessmentWarningTextOne: 'post_assessment_warning_text_one',
  postAssessmentWarningTextTwo: 'post_assessment_warning_text_two',
  postAssessmentSummaryTestName: 'post_assessment_summary_test_name',
  postAssessmentSummarySkippedText: 'post_assessment_summary_skipped_text',
  postAssessmentSummaryTestSeparator: 'post_assessment_summary_test_separator',

  // Pictures with a badge
  mainIcon: 'main_icon',
  subIcon: 'sub_icon',

  // How to prepare the room
  assessmentEnvHeader: 'assessment_env_header',
  assessmentEnvTitle: 'assessment_env_title',
  assessmentEnvDescription: 'assessment_env_description',
  assessmentEnvAnimation: 'assessment_env_animation',

  // Results
  insightsAndScoresHeader: 'insight_and_scores_header',
  insightsAndScoresTabIcon: 'insight_and_scores_tab_icon',
  insightsAndScoresTabTitle: 'insight_and_scores_tab_title',
  bodyScoringDimensionCardTitle: 'body_scoring_dimension_card_title',
  bodyScoringDimensionInfoIcon: 'body_scoring_dimension_card_info_icon',
  bodyScoringDimensionCardScore: 'body_scoring_dimension_card_score',
  bodyScoringDimensionCardScoreBar: 'body_scoring_dimension_card_score_bar',
  bodyScoringComparisonAssessmentTypeIcon: 'body_scoring_comparison_assessment_type_icon',
  bodyScoringComparisonAssessmentTypeText: 'body_scoring_comparison_assessment_type_text',
  bodyScoringComparisonChevronDownIcon: 'body_scoring_comparison_chevron_down_icon',
  bodyScoringAssessmentComparisonOptionSelectedIcon:
    'body_scoring_assessment_comparison_option_selected_icon',
  bodyMapSvg: 'body_map_svg',
  itemLabelSvg: 'item_label_svg',
  itemLabelSvgText: 'item_label_svg_text',
  bodyPartScoreIndicatorLine: 'body_part_score_indicator_line',
  bodyPartScoreIndicatorScore: 'body_part_score_indicator_score',
  bodyPartScoreIndicatorText: 'body_part_score_indicator_text',
  bodyPartScoreIndicatorProgressCircle: 'body_part_score_indicator_progress_circle',
  insightsItemWhyTitle: 'insights_item_why_title',
  insightsItemWhyText: 'insights_item_why_text',
  insightsItemConsequencesTitle: 'insights_item_consequences_title',
  insightsItemConsequencesText: 'insights_item_consequences_text',

  // No connection
  serverNotReachableSubtitle: 'server_not_reachable_subtitle',
  noInternetConnectionImage: 'no_internet_connection_image',
  noInternetConnectionTitle: 'no_internet_connection_title',
  serverNotReachableImage: 'server_not_reachable_image',
  serverNotReachableTitle: 'server_not_reachable_title',
} as const;
