/** How a screen is to be opened. */
export const NavigationOptions = {
  navigate: 'navigate',
  replace: 'replace',
  reset: 'reset',
} as const;
export type NavigationOptions = (typeof NavigationOptions)[keyof typeof NavigationOptions];
