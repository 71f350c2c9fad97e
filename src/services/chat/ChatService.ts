import {makeObservable, observable, observableRef, runInAction} from 'mobx';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {appState} from '@/platform/appState';
import {
  type Client,
  type ClientSubscription,
  type Conversation,
  conversations,
  type Message,
  type MessageAttributes,
} from '@/platform/conversations';
import {network} from '@/platform/network';
import {Analytics} from '@/services/analytics/Analytics';
import {getTwilioToken} from '@/services/api/requests/chat';
import {Logger} from '@/services/logger/Logger';
import {SessionTask} from '@/services/SessionTask';
import {SessionEndedError, session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {isRecent} from '@/utils/isRecent';
import {LatestReply} from '@/utils/LatestReply';
import {reportFailure} from '@/utils/reportFailure';
import {unawaited} from '@/utils/unawaited';
import {TimeoutError} from '@/utils/withTimeout';
import {ChatError, ChatErrorType} from './ChatError';
import {ChatEvents} from './ChatEvents';
import {type ChatMessage, formatMessage, getUniqueId} from './ChatMessage';
import {loadMessages, loadMessagesFrom} from './loadMessages';
import {MessageDraft} from './MessageDraft';
import {receive} from './receive';

/** ms */
const TOKEN_TIMEOUT = 5000;
/** The service may refuse each new token. Between two that the chat asks for unprompted, in ms. */
const PAUSE_AFTER_REFUSAL = 60_000;

type ParticipantHandler = Parameters<Conversation['on']>[1];

/** The written chat with the user's coach, from the first `init` to the end of the session. */
export class CoachChat {
  /** Oldest first. */
  channelMessages: readonly ChatMessage[] = [];
  /** The whole history has been loaded. */
  listIsReady = false;
  /** The service has answered, and there is no conversation yet. */
  hasNoCoach = false;
  /** Until it is tried again. */
  hasStartFailed = false;
  unreadMessages = false;
  /** The index of the last message that the coach has read. */
  lastSeenIndex: number | undefined = undefined;
  readonly draft = new MessageDraft();

  // Not observed by screens.
  twilioToken: string | undefined;
  chatClient: Client | undefined;
  subscribedChannel: Conversation | undefined;

  /** The start that is under way. */
  private starting: Promise<void> | undefined;
  private needsNewToken = false;
  /** ms */
  private lastRefusal = 0;
  private stopWatching: (() => void) | undefined;
  private readonly unreadCounts = new LatestReply();

  constructor() {
    makeObservable(this, {
      channelMessages: observableRef,
      listIsReady: observable,
      hasNoCoach: observable,
      hasStartFailed: observable,
      unreadMessages: observable,
      lastSeenIndex: observable,
    });
  }

  /** Never rejects. A call during a start waits for that one. */
  init(): Promise<void> {
    this.starting ??= this.start();
    return this.starting;
  }

  /** Tries again what has failed. Resolves when no start is under way any more. */
  async resume(): Promise<void> {
    void this.renewals.run();
    // A start that is under way may still fail, because the network was missing when it began.
    await this.starting;
    if (this.hasStartFailed) {
      await this.init();
    }
  }

  /** Gives everything back that belongs to the user. */
  readonly clientShutdown = (): void => {
    this.stopWatching?.();
    this.stopWatching = undefined;
    this.starting = undefined;
    this.needsNewToken = false;
    this.lastRefusal = 0;
    this.twilioToken = undefined;
    this.endClient();
    this.unsubscribeChannelEvents(this.followCoach);
    this.subscribedChannel = undefined;
    this.draft.forget();
    runInAction(() => {
      this.channelMessages = [];
      this.listIsReady = false;
      this.hasNoCoach = false;
      this.hasStartFailed = false;
      this.unreadMessages = false;
      this.lastSeenIndex = undefined;
    });
  };

  async getChatClient(): Promise<Client> {
    if (this.chatClient) {
      return this.chatClient;
    }
    if (!this.twilioToken) {
      throw new ChatError(ChatErrorType.NoToken);
    }
    const isSameSession = session.track();
    const client = await conversations.create(this.twilioToken);
    if (!isSameSession()) {
      unawaited("Ending an earlier user's chat", client.shutdown());
      throw new SessionEndedError('The session has ended');
    }
    this.chatClient = client;
    return client;
  }

  addTokenListener(): void {
    if (!this.chatClient) {
      throw new ChatError(ChatErrorType.NoToken);
    }
    this.listenOnce(ChatEvents.TOKEN_ABOUT_TO_EXPIRE, this.renewToken);
    this.listenOnce(ChatEvents.TOKEN_EXPIRED, this.renewToken);
    this.listenOnce(ChatEvents.CONNECTION_STATE_CHANGED, this.answerRefusal);
  }

  async updateToken(): Promise<void> {
    this.needsNewToken = true;
    const {token} = await session.keep(getTwilioToken());
    if (!token || !this.chatClient) {
      throw new ChatError(ChatErrorType.NoToken);
    }
    await receive(this.chatClient.updateToken(token), TOKEN_TIMEOUT);
    this.needsNewToken = false;
  }

  async getSubscribedChannels(): Promise<void> {
    const client = await this.getChatClient();
    try {
      const {items} = await receive(client.getSubscribedConversations());
      this.unsubscribeChannelEvents(this.followCoach);
      [this.subscribedChannel] = items;
      runInAction(() => {
        this.hasNoCoach = items.length === 0;
      });
      this.onParticipantUpdate(this.followCoach);
    } catch (reason) {
      // The library loads the list once, and a client that could not would say so for ever.
      if (client === this.chatClient) {
        this.endClient();
      }
      throw reason;
    }
  }

  async getLastSeenIndex(): Promise<void> {
    for (const participant of await receive(this.conversation.getParticipants())) {
      if (participant.lastReadMessageIndex) {
        this.followCoach({participant});
      }
    }
  }

  async getMessages(): Promise<void> {
    const messages = await loadMessages(this.conversation);
    runInAction(() => {
      this.channelMessages = messages.map(formatMessage);
      this.listIsReady = true;
    });
  }

  async checkForUnreadMessages(): Promise<void> {
    await this.countUnread(this.conversation.getUnreadMessagesCount());
  }

  updateUnreadMessages(count?: number | null): void {
    runInAction(() => {
      this.unreadMessages = Boolean(count);
    });
  }

  setEventSubscription(): void {
    this.listenOnce(ChatEvents.MESSAGE_ADDED, this.addMessage);
  }

  /** Returns what ends the subscription. */
  on(...subscription: ClientSubscription): () => void {
    const client = this.chatClient;
    client?.on(...subscription);
    return () => client?.off(...subscription);
  }

  onParticipantUpdate(handler: ParticipantHandler): void {
    this.subscribedChannel?.on(ChatEvents.PARTICIPANT_UPDATED, handler);
  }

  unsubscribeChannelEvents(handler: ParticipantHandler): void {
    this.subscribedChannel?.off(ChatEvents.PARTICIPANT_UPDATED, handler);
  }

  /** Rejects when the message could not be sent. It joins the list when the service has it. */
  async sendMessage(text: string, attributes: MessageAttributes = {}): Promise<void> {
    try {
      await this.conversation.sendMessage(text, attributes);
    } catch (reason) {
      console.warn(`error while sending Twilio message: ${getErrorMessage(reason)}`);
      throw reason;
    }
  }

  async updateLastReadMessage(): Promise<void> {
    try {
      await this.countUnread(this.conversation.setAllMessagesRead());
    } catch (reason) {
      throw new ChatError(ChatErrorType.SetMessageReadFailed, reason);
    }
  }

  private get conversation(): Conversation {
    if (!this.subscribedChannel) {
      throw new Error('The user has no conversation');
    }
    return this.subscribedChannel;
  }

  private endClient(): void {
    if (this.chatClient) {
      unawaited('Ending the chat', this.chatClient.shutdown());
      this.chatClient = undefined;
    }
  }

  private async start(): Promise<void> {
    const isSameSession = session.track();
    this.stopWatching ??= this.watch();
    this.noteFailure(false);
    try {
      const {token} = await session.keep(getTwilioToken());
      this.twilioToken = token;
      await this.getChatClient();
      this.addTokenListener();
      await this.getSubscribedChannels();
      await this.getLastSeenIndex();
      await this.getMessages();
      const lastMessage = this.channelMessages.findLast(({isOutgoing}) => isOutgoing);
      unawaited('Opening the draft', this.draft.open(this.conversation.sid, lastMessage?.body));
      await this.checkForUnreadMessages();
      this.setEventSubscription();
      await this.addMissedMessages();
    } catch (reason) {
      if (!isSameSession()) {
        return;
      }
      this.noteFailure(true);
      const event = QAEvents.TWILIO_TOKEN_NULL_OR_UNDEFINED;
      Logger.log(LogSeverity.DEBUG, LogTag.AUTH, event, getErrorMessage(reason));
    }
    this.starting = undefined;
  }

  private noteFailure(hasFailed: boolean): void {
    runInAction(() => {
      this.hasStartFailed = hasFailed;
    });
  }

  /** Takes the chat up again when the network or the user returns, and ends it with the session. */
  private watch(): () => void {
    return combineEnds(
      session.onEnd(this.clientShutdown),
      network.subscribe(({isConnected, isInternetReachable}) => {
        if (isConnected && isInternetReachable !== false) {
          void this.resume();
        }
      }),
      appState.subscribe(state => {
        if (state === 'active') {
          void this.resume();
        }
      }),
    );
  }

  /**
   * Renews the token when it ends or the client is not connected: with another token the client connects
   * at once. By itself it may wait for minutes, as phones don't tell it that the network is back.
   */
  private readonly renewals = new SessionTask(async () => {
    if (
      this.chatClient &&
      (this.needsNewToken || this.chatClient.connectionState !== 'connected')
    ) {
      const renewal = this.updateToken().catch(reason => {
        if (!(reason instanceof TimeoutError)) {
          throw reason;
        }
        // The client takes some seconds to close the connection of an expired token. It ignores the
        // token that comes meanwhile, and connects again only with another one.
        return this.updateToken();
      });
      await renewal.catch(reason => reportFailure('Renewing the chat token', reason));
    }
  });

  private readonly renewToken = (): void => {
    this.needsNewToken = true;
    void this.renewals.run();
  };

  /** The service can also close the connection without saying that the token has expired. */
  private readonly answerRefusal = (): void => {
    const state = this.chatClient?.connectionState;
    const isRefused = state === 'denied' || state === 'disconnected';
    if (isRefused && !isRecent(this.lastRefusal, PAUSE_AFTER_REFUSAL)) {
      this.lastRefusal = Date.now();
      void this.renewals.run();
    }
  };

  private readonly followCoach: ParticipantHandler = ({participant}) => {
    const {identity, lastReadMessageIndex} = participant;
    const isUser = identity && identity === getUniqueId(this.conversation.uniqueName);
    if (!isUser) {
      runInAction(() => {
        this.lastSeenIndex = lastReadMessageIndex ?? undefined;
      });
    }
  };

  /** A repeated start attaches no handler twice. */
  private listenOnce(...subscription: ClientSubscription): void {
    this.chatClient?.off(...subscription);
    this.on(...subscription);
  }

  /** Those that came after the history was loaded and before the client told of new ones. */
  private async addMissedMessages(): Promise<void> {
    const lastIndex = this.channelMessages.at(-1)?.index;
    const messages = await loadMessagesFrom(this.conversation, lastIndex);
    messages.forEach(this.addMessage);
  }

  private readonly addMessage = (message: Message): void => {
    const isKnown = this.channelMessages.some(({sid}) => sid === message.sid);
    if (isKnown || message.conversation.sid !== this.subscribedChannel?.sid) {
      return;
    }
    const added = formatMessage(message);
    runInAction(() => {
      this.channelMessages = [...this.channelMessages, added].sort((a, b) => a.index - b.index);
    });
    if (added.isOutgoing) {
      this.draft.confirm(added.body);
      unawaited('Counting unread messages', this.checkForUnreadMessages());
    } else {
      // The service itself counts a new message only some seconds later.
      this.unreadCounts.dropOpen();
      this.updateUnreadMessages(1);
      void Analytics.sendEvent(AnalyticEvents.message_received, {
        [AnalyticProperties.screenName]: AnalyticScreens.Chat,
      });
    }
  };

  private countUnread(counting: Promise<number | null>): Promise<void> {
    return this.unreadCounts.take(receive(counting), count => this.updateUnreadMessages(count));
  }
}

export const ChatService = new CoachChat();
