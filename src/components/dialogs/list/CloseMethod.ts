/** How a list was closed without a choice. */
export const CloseMethod = {
  X_BUTTON_TAPPED: 'xButtonTapped',
  SELECT_BUTTON_TAPPED: 'selectButtonTapped',
  CLICK_OUTSIDE: 'clickOutside',
} as const;
export type CloseMethod = (typeof CloseMethod)[keyof typeof CloseMethod];
