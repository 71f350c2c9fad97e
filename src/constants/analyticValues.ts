/** Kind of a tapped button. */
export const ButtonEventTypes = {
  primary: 'primary_button',
  secondary: 'secondary_button',
  text: 'text_button',
} as const;

/** Kind of the control that reported. */
export const ElementEventTypes = {
  button: 'button',
  hyperlink: 'hyperlink',
  navigationControls: 'navigation_controls',
  passwordVisiblity: 'password_visibility',
  modal: 'modal',
} as const;

/** Whether a password field now shows its text. */
export const PasswordVisbilityEventTypes = {
  SHOWN: 'show',
  HIDDEN: 'hide',
} as const;

/** The tapped control of a header. */
export const NavigationControlsEventTypes = {
  backButton: 'back_button',
  nextButton: 'next_button',
  xClose: 'x_close',
  info: 'info',
} as const;

/** Stage of a server request. */
export const ApiResponseTypes = {
  pending: 'pending',
  processing: 'processing',
  failed: 'failed',
  success: 'success',
} as const;

/** Outcome of sending a code or a form. */
export const GeneralCodeStatus = {
  SUCCESS: 'Success',
  FAILURE: 'Failure',
  NO_INTERNET: 'No internet',
} as const;

/** Why no verification code was sent or taken. */
export const VerificationCodeStatus = {
  TOO_MANY_ATTEMPTS: 'Too many attempts',
  DUPLICATE_USER: 'Duplicate Phone Number',
  UNKNOWN_USER: 'Not eligible',
  CODE_EXPIRED: 'Code expired',
} as const;

/** Why an entered code was refused. */
export const CodeSubmittedStatus = {
  INVALID: 'Invalid',
  EXPIRED: 'Expired',
} as const;

/** Kind of an education item. */
export const AnalyticEducationType = {
  VIDEO: 'video',
  ARTICLE: 'article',
  STORY: 'story',
} as const;

/** State of the home screen's posture card. */
export const PostureCardType = {
  ACTIVE: 'Active',
  CONTINUE: 'Continue',
  DISCOVER: 'Discover',
  COMING_SOON: 'Coming soon',
} as const;

// Public; the app itself doesn't use it.
export const OnboardingAnalytics = {
  onboarding_analytics: 'onboarding_analytics',
} as const;
