import axios from 'axios';
import {settings} from '@/platform/settings';
import {sleep} from '@/utils/sleep';
import type {
  ConversationRecord,
  ConversationsAnswer,
  MessageRecord,
  MessagesAnswer,
} from './records';
import type {
  Client,
  ClientSubscription,
  ConnectionState,
  Conversation,
  Conversations,
  Message,
  MessagePage,
  Participant,
} from './types';

export type * from './types';

/** How often the client looks for news, in ms. */
const LOOK_INTERVAL = 1000;
const LARGEST_PAGE = 100;
/** ms */
const REQUEST_TIMEOUT = 10_000;
/** The longest time between two attempts to connect, in ms. */
const LONGEST_RETRY_PAUSE = 120_000;
/** While it closes the connection of an expired token, the real client ignores a new one. ms */
const CLOSING_TIME = 3000;

type ParticipantHandler = Parameters<Conversation['on']>[1];

/**
 * Talks to the simulated world's chat service. What came while there was no network is told later. Like
 * the real client on a phone it does not notice that the network is back.
 */
class SimulatedClient implements Client {
  connectionState: ConnectionState = 'connected';
  private readonly subscriptions = new Set<ClientSubscription>();
  private readonly conversations = new Map<string, SimulatedConversation>();
  private isOpen = true;
  /** The last that was told about the current token. */
  private tokenNews: 'tokenAboutToExpire' | 'tokenExpired' | undefined;
  private closingUntil = 0;
  private retryPause = LOOK_INTERVAL;
  /** Ends the time between two looks. */
  private look = () => {};

  constructor(private token: string) {}

  on(...subscription: ClientSubscription): void {
    this.subscriptions.add(subscription);
  }

  off(event: ClientSubscription[0], handler: ClientSubscription[1]): void {
    for (const subscription of this.subscriptions) {
      if (subscription[0] === event && subscription[1] === handler) {
        this.subscriptions.delete(subscription);
      }
    }
  }

  async getSubscribedConversations(): Promise<{items: Conversation[]}> {
    const {conversations: records} = await this.fetchConversations();
    for (const record of records) {
      if (!this.conversations.has(record.sid)) {
        this.conversations.set(record.sid, new SimulatedConversation(this, record));
      }
    }
    return {items: [...this.conversations.values()]};
  }

  async updateToken(token: string): Promise<void> {
    if (Date.now() < this.closingUntil) {
      await new Promise(() => {});
    }
    this.token = token;
    this.tokenNews = undefined;
    if (this.connectionState !== 'connected') {
      this.retryPause = LOOK_INTERVAL;
      this.changeState('connecting');
      this.look();
      await new Promise<void>(resolve => {
        this.on('connectionStateChanged', () => this.connectionState === 'connected' && resolve());
      });
    }
  }

  async shutdown(): Promise<void> {
    this.isOpen = false;
    this.subscriptions.clear();
  }

  async ask<Answer>(method: 'GET' | 'POST', path: string, content: object = {}): Promise<Answer> {
    const {data} = await axios.request<Answer>({
      method,
      url: `${settings.SIMULATOR_URL}/chat/${path}`,
      [method === 'GET' ? 'params' : 'data']: content,
      headers: {Authorization: `Bearer ${this.token}`},
      timeout: REQUEST_TIMEOUT,
    });
    return data;
  }

  fetchConversations(): Promise<ConversationsAnswer> {
    return this.ask('GET', 'conversations');
  }

  /** Until the client is shut down. */
  async keepLooking(): Promise<void> {
    while (this.isOpen) {
      await new Promise<void>(resolve => {
        this.look = resolve;
        if (this.connectionState !== 'disconnected') {
          setTimeout(resolve, this.retryPause);
        }
      });
      try {
        await this.tellNews();
        this.retryPause = LOOK_INTERVAL;
        this.changeState('connected');
      } catch (reason) {
        await this.fail(axios.isAxiosError(reason) ? reason.response?.status : undefined);
      }
    }
  }

  /** The service refuses an expired token with 401, and closes the connection without a word with 403. */
  private async fail(status: number | undefined): Promise<void> {
    if (status === 401) {
      this.closingUntil = Date.now() + CLOSING_TIME;
      this.tellToken('tokenExpired');
      await sleep(CLOSING_TIME);
    }
    if (status === 401 || status === 403) {
      this.changeState('disconnected');
    } else {
      this.retryPause = Math.min(2 * this.retryPause, LONGEST_RETRY_PAUSE);
      this.changeState('connecting');
    }
  }

  private changeState(state: ConnectionState): void {
    if (this.connectionState !== state) {
      this.connectionState = state;
      this.tell('connectionStateChanged');
    }
  }

  tellMessage(message: Message): void {
    for (const [event, handler] of [...this.subscriptions]) {
      if (event === 'messageAdded') {
        handler(message);
      }
    }
  }

  private async tellNews(): Promise<void> {
    const {conversations: records, isTokenEnding} = await this.fetchConversations();
    if (isTokenEnding) {
      this.tellToken('tokenAboutToExpire');
    }
    for (const record of records) {
      await this.conversations.get(record.sid)?.update(record);
    }
  }

  /** Once for each token. */
  private tellToken(news: 'tokenAboutToExpire' | 'tokenExpired'): void {
    if (this.tokenNews === news) {
      return;
    }
    this.tokenNews = news;
    this.tell(news);
  }

  private tell(news: Exclude<ClientSubscription[0], 'messageAdded'>): void {
    for (const [event, handler] of [...this.subscriptions]) {
      if (event === news) {
        handler();
      }
    }
  }
}

class SimulatedConversation implements Conversation {
  private readonly handlers = new Set<ParticipantHandler>();
  /** Up to here messages have been told of. */
  private lastIndex: number;

  constructor(
    private readonly client: SimulatedClient,
    private record: ConversationRecord,
  ) {
    this.lastIndex = record.messageCount - 1;
  }

  get sid() {
    return this.record.sid;
  }

  get uniqueName() {
    return this.record.uniqueName;
  }

  get friendlyName() {
    return this.record.friendlyName;
  }

  async getParticipants(): Promise<Participant[]> {
    return (await this.fetch()).participants;
  }

  async getMessagesCount(): Promise<number> {
    return (await this.fetch()).messageCount;
  }

  async getUnreadMessagesCount(): Promise<number | null> {
    return (await this.fetch()).unreadCount;
  }

  async getMessages(
    pageSize: number,
    anchor?: number,
    direction: 'backwards' | 'forward' = 'backwards',
  ): Promise<MessagePage> {
    const {messages, hasOlder} = await this.client.ask<MessagesAnswer>('GET', 'messages', {
      conversation: this.sid,
      pageSize,
      anchor,
      direction,
    });
    return {
      items: messages.map(message => this.toMessage(message)),
      hasPrevPage: hasOlder,
      prevPage: () => this.getMessages(pageSize, (messages[0]?.index ?? 0) - 1),
    };
  }

  async setAllMessagesRead(): Promise<number> {
    const {unreadCount} = await this.client.ask<{unreadCount: number}>('POST', 'read', {
      conversation: this.sid,
    });
    return unreadCount;
  }

  async sendMessage(text: string, attributes: object): Promise<number> {
    const {index} = await this.client.ask<MessageRecord>('POST', 'messages', {
      conversation: this.sid,
      text,
      attributes,
    });
    return index;
  }

  on(_event: 'participantUpdated', handler: ParticipantHandler): void {
    this.handlers.add(handler);
  }

  off(_event: 'participantUpdated', handler: ParticipantHandler): void {
    this.handlers.delete(handler);
  }

  /** Tells what has changed since the last time. */
  async update(record: ConversationRecord): Promise<void> {
    const {participants} = this.record;
    this.record = record;
    for (const participant of record.participants) {
      const before = participants.find(({identity}) => identity === participant.identity);
      if (before?.lastReadMessageIndex !== participant.lastReadMessageIndex) {
        for (const handler of [...this.handlers]) {
          handler({participant});
        }
      }
    }
    if (record.messageCount - 1 > this.lastIndex) {
      const {items} = await this.getMessages(LARGEST_PAGE, this.lastIndex + 1, 'forward');
      for (const message of items) {
        this.lastIndex = message.index;
        this.client.tellMessage(message);
      }
    }
  }

  private async fetch(): Promise<ConversationRecord> {
    const {conversations: records} = await this.client.fetchConversations();
    return records.find(({sid}) => sid === this.sid) ?? this.record;
  }

  private toMessage({dateCreated, ...message}: MessageRecord): Message {
    return {...message, dateCreated: new Date(dateCreated), conversation: this};
  }
}

export const conversations: Conversations = {
  create: async token => {
    const client = new SimulatedClient(token);
    // Fails as the real one does without a network or with a token that is no longer valid.
    await client.fetchConversations();
    void client.keepLooking();
    return client;
  },
};
