// What the simulated world's chat service answers.

export interface ConversationRecord {
  sid: string;
  uniqueName: string;
  friendlyName: string;
  participants: {identity: string; lastReadMessageIndex: number | null}[];
  messageCount: number;
  unreadCount: number | null;
}

export interface ConversationsAnswer {
  conversations: ConversationRecord[];
  /** The token is valid for a few more minutes only. */
  isTokenEnding: boolean;
}

export interface MessageRecord {
  sid: string;
  author: string;
  body: string;
  /** ISO 8601 */
  dateCreated: string;
  index: number;
}

export interface MessagesAnswer {
  /** Oldest first. */
  messages: MessageRecord[];
  hasOlder: boolean;
}
