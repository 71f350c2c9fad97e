import {getErrorMessage} from '@/utils/getErrorMessage';

export const ChatErrorType = {
  SetMessageReadFailed: 'ERROR_ON_SET_ALL_MESSAGES_READ',
  NoToken: 'TWILIO_TOKEN_NULL_OR_UNDEFINED',
} as const;
export type ChatErrorType = (typeof ChatErrorType)[keyof typeof ChatErrorType];

export class ChatError extends Error {
  override readonly name = 'ChatError';

  constructor(
    readonly errorType: ChatErrorType,
    cause?: unknown,
  ) {
    super(cause === undefined ? undefined : getErrorMessage(cause), {cause});
  }
}
