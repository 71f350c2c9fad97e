/** The events of the chat service's client and of its conversations. */
export const ChatEvents = {
  TOKEN_ABOUT_TO_EXPIRE: 'tokenAboutToExpire',
  TOKEN_EXPIRED: 'tokenExpired',
  CONNECTION_STATE_CHANGED: 'connectionStateChanged',
  MESSAGE_ADDED: 'messageAdded',
  PARTICIPANT_UPDATED: 'participantUpdated',
} as const;
