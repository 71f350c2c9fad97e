/** Accounts with e-mail and password have screens and events that the other brand lacks. */
export const orvelloAnalytics = {
  AnalyticEvents: {registration: 'registration'},
  AnalyticScreens: {
    signUp: 'Sign up',
    login: 'Log in',
    landing: 'Landing',
    forgotPassword: 'ForgotPassword',
    changePassword: 'ChangePassword',
  },
} as const;
