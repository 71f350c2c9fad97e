/** HTTP statuses that the app acts on. */
export enum ErrorCodes {
  BAD_REQUEST = 400,
  UNAUTHORIZED = 401,
  NOT_FOUND = 404,
  /** The user may no longer use the app. */
  DROPPED_ELIGIBLITY_CODE = 422,
  UNAUTHORIZED_USER = 403,
}

/** HTTP statuses of the requests for a phone code and of the log-in. */
export enum PhoneVerificationErrors {
  BAD_REQUEST = 400,
  UNKNOWN_USER = 401,
  TOO_MANY_REQUESTS = 429,
  DUPLICATE_USER = 409,
}

export enum SignupErrors {
  DuplicateAccount = 409,
}

/** The `error` of a sign-up that was refused because the account exists. */
export const AccountExists = {
  DuplicateUserEmail: 'DuplicateUserEmail',
  DuplicateUserPhone: 'DuplicateUserPhone',
} as const;

/** How far the server is with exporting the posture data of the brand's former app. */
export const OrvelloLegacyDataStatus = {
  INITIATED: 'INITIATED',
  COMPLETED: 'COMPLETED',
  FAILED: 'FAILED',
} as const;
export type OrvelloLegacyDataStatus =
  (typeof OrvelloLegacyDataStatus)[keyof typeof OrvelloLegacyDataStatus];

/** The user's `phoneStatus`. */
export const PhoneVerificationStatus = {pending: 'PENDING', verified: 'VERIFIED'} as const;
export type PhoneVerificationStatus =
  (typeof PhoneVerificationStatus)[keyof typeof PhoneVerificationStatus];

/** What a phone code is asked for. */
export const PhoneCodeActions = {phoneVerification: 'ORVELLO_PHONE_VERIFICATION'} as const;
