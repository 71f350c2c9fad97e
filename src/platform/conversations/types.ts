// The calls of the chat service's client that the app uses, under the service's own names.

export interface Participant {
  readonly identity: string | null;
  readonly lastReadMessageIndex: number | null;
}

export interface Message {
  readonly sid: string;
  readonly author: string | null;
  readonly body: string | null;
  readonly dateCreated: Date | null;
  /** Grows from message to message, with gaps. */
  readonly index: number;
  readonly conversation: Pick<Conversation, 'sid' | 'uniqueName'>;
}

/** Oldest first. */
export interface MessagePage {
  readonly items: Message[];
  /** Whether there are older messages. */
  readonly hasPrevPage: boolean;
  prevPage(): Promise<MessagePage>;
}

type ParticipantHandler = (update: {participant: Participant}) => void;

export interface Conversation {
  readonly sid: string;
  readonly uniqueName: string | null;
  readonly friendlyName: string | null;
  getParticipants(): Promise<Participant[]>;
  getMessagesCount(): Promise<number>;
  /** null before the user has read anything. */
  getUnreadMessagesCount(): Promise<number | null>;
  /**
   * From the message with the index `anchor` on; without one backwards from the newest, or forward from
   * the oldest. A page holds 1 to 100.
   */
  getMessages(
    pageSize: number,
    anchor?: number,
    direction?: 'backwards' | 'forward',
  ): Promise<MessagePage>;
  /** Resolves with the number of messages that are still unread. */
  setAllMessagesRead(): Promise<number>;
  /** Resolves with the message's index once the service has it. */
  sendMessage(text: string, attributes: MessageAttributes): Promise<number>;
  on(event: 'participantUpdated', handler: ParticipantHandler): unknown;
  off(event: 'participantUpdated', handler: ParticipantHandler): unknown;
}

export type MessageAttributes = Record<string, string>;

/**
 * A client that is "disconnected" or "denied" stays so until it gets another token. In the other states it
 * connects by itself, but lets more and more time pass between its attempts, up to two minutes.
 */
export type ConnectionState =
  | 'connected'
  | 'connecting'
  | 'denied'
  | 'disconnected'
  | 'disconnecting'
  | 'error'
  | 'retrying'
  | 'unknown';

/** An event of the client and what handles it. */
export type ClientSubscription =
  | [event: 'tokenAboutToExpire' | 'tokenExpired' | 'connectionStateChanged', handler: () => void]
  /** In any of the user's conversations. */
  | [event: 'messageAdded', handler: (message: Message) => void];

export interface Client {
  readonly connectionState: ConnectionState;
  on(...subscription: ClientSubscription): unknown;
  off(...subscription: ClientSubscription): unknown;
  getSubscribedConversations(): Promise<{readonly items: Conversation[]}>;
  /** A client that is not connected connects at once, and this resolves when it is. */
  updateToken(token: string): Promise<unknown>;
  shutdown(): Promise<void>;
}

export interface Conversations {
  /** Resolves with a client that is ready to use. */
  create(token: string): Promise<Client>;
}
