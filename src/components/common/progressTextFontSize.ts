/** The sizes in which goal values are written. */
export const ProgressTextFontSize = {BODY_MEDIUM: 'body_medium', TITLE: 'title'} as const;
export type ProgressTextFontSize = (typeof ProgressTextFontSize)[keyof typeof ProgressTextFontSize];
