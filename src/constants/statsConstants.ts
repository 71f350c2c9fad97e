/** Minutes upright or slouching from which a day has data. */
export const NO_DATA_THRESHOLD = 1;
/** Design units per minute. */
export const BAR_SIZE_MULTIPLIER = 0.1;
/** Design units below the bars. */
export const BAR_BOTTOM_MARGIN = 8;
/** Bars of an average chart. */
export const DAYS_LENGTH = 7;
export const SIXTY_SECONDS = 60;
export const SIXTY_MINUTES = 60;
/** Seconds; a best day above it halves the bars. */
export const TWELVE_HOURS_THRESHOLD = 43_200;
/** ms per day, in which the average line rises. */
export const BAR_ANIMATION_DELAY = 100;
/** Below so many minutes a label has two decimals: one would say 0.0. */
export const MINS_FOR_TWO_DIGITS = 6;

// With a best day below and above twelve hours.
export const TWELVE_HOURS_TRESHOULD_MULTIPLIER = {LESS: 1, MORE: 0.5} as const;
/** Minutes from which a bar is drawn. */
export const BAR_SHOWN_THRESHOLD = {LESS: 60, MORE: 120} as const;

/** What the information sheet of each statistics card says, as text keys. */
export const INFO_POPUPS_STATES = {
  INITIAL: {isVisible: false},
  SLOUCH: {
    isVisible: true,
    title: 'upright_vs_slouch_info_title',
    text: 'upright_vs_slouch_info_text',
    subtitle: 'upright_vs_slouch_info_subtitle',
    subtext: 'upright_vs_slouch_info_subtext',
  },
  DAILY_VIBRATIONS: {
    isVisible: true,
    title: 'daily_vibrations_title',
    text: 'daily_vibrations_text',
  },
  DAILY_GOAL: {isVisible: true, title: 'daily_goal_title', text: 'daily_goal_text'},
  IMPROVEMENT: {isVisible: true, title: 'improvement_chart_popup_title', text: 'improvement_text'},
  DAILY_AVARAGE: {isVisible: true, title: 'daily_average_title', text: 'daily_average_text'},
  MOVING_VS_IDLE: {
    isVisible: true,
    title: 'moving_vs_idle_info_title',
    text: 'moving_vs_idle_info_text',
  },
  MOVEMENT_AVERAGE: {
    isVisible: true,
    title: 'movement_average_info_title',
    text: 'movement_average_info_text',
  },
  MOVEMENT_IMPROVEMENT: {
    isVisible: true,
    title: 'movement_improvement_info_title',
    text: 'movement_improvement_info_text',
  },
} as const;
