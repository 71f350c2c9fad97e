import {ErrorCodes} from '@/constants/apiConstants';

const EXPIRED = 409;

/** Whether the server no longer knows the reset of a password that it was asked to go on with. */
export const isResetOver = (status?: number): boolean =>
  status === ErrorCodes.NOT_FOUND || status === EXPIRED;
