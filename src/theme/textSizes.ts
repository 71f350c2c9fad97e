/** Font size and line height in points; they are not scaled to the screen. */
export const textSizes = {
  h3: {fontSize: 48, lineHeight: 50},
  h4: {fontSize: 34, lineHeight: 36},
  title: {fontSize: 24, lineHeight: 32},
  subtitle: {fontSize: 20, lineHeight: 28},
  infoTitle: {fontSize: 20, lineHeight: 24},
  body_large: {fontSize: 18, lineHeight: 24},
  body_medium: {fontSize: 16, lineHeight: 20},
  body_small: {fontSize: 14, lineHeight: 16},
  caption: {fontSize: 12, lineHeight: 16},
  extra_small: {fontSize: 10, lineHeight: 13},
} as const;
