import {ErrorCodes} from '@/constants/apiConstants';

const EXPIRED = 409;

/** Whether the status says that the token of a password reset is unknown or has expired. */
export const isResetOver = (status?: number): boolean =>
  status === ErrorCodes.NOT_FOUND || status === EXPIRED;
