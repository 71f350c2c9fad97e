import {boolean, type InferOutput, object, partial, string} from 'valibot';
import type {
  ConversationRecord,
  ConversationsAnswer,
  MessageRecord,
  MessagesAnswer,
} from '../../src/platform/conversations/records.ts';
import type {Account, Accounts} from './accounts.ts';
import {DAY} from './durations.ts';
import type {Texts} from './exercises.ts';
import {type Call, Refusal, type Routes, readText, toFields} from './http.ts';
import type {Tokens} from './tokens.ts';

const LARGEST_PAGE = 100;
const COACH = {identity: 'coach', name: 'Dana Meyer'};

/** After the user's last message, in ms. */
const READING_TIME = 4000;
const ANSWERING_TIME = 12_000;

/** What the coach writes about what the message mentions; the last fits everything. */
const ANSWERS: readonly (readonly [RegExp, Texts])[] = [
  [
    /pain|hurt|ache|duele|dolor/i,
    {
      en: 'I’m sorry to hear that. Leave out whatever makes it worse, and tell me: where exactly is it, and since when?',
      es: 'Lo siento mucho. Deja lo que lo empeore y cuéntame: ¿dónde te duele exactamente y desde cuándo?',
    },
  ],
  [
    /thank|gracias/i,
    {
      en: 'You’re welcome! Write to me whenever something comes up.',
      es: '¡De nada! Escríbeme siempre que lo necesites.',
    },
  ],
  [
    /sensor/i,
    {
      en: 'You’ll find help with the sensor under Settings. If it stays silent, charge it for ten minutes first.',
      es: 'En Configuración tienes ayuda con el sensor. Si no responde, cárgalo primero diez minutos.',
    },
  ],
  [
    /\?/,
    {
      en: 'Good question. I’ll look at your plan and write to you later today.',
      es: 'Buena pregunta. Miro tu plan y te escribo hoy mismo.',
    },
  ],
  [
    /(?:)/,
    {
      en: 'Thanks for telling me! I’ve made a note of it for your plan.',
      es: '¡Gracias por contármelo! Lo he apuntado para tu plan.',
    },
  ],
];

const SPANISH = /[áéíóúñ¿¡]|\b(hola|gracias|bien|muy|duele|dolor|que|el|los|las|mi|estoy|tengo)\b/i;

export const CoachActSchema = partial(
  object({text: string(), isRead: boolean(), isCoachThere: boolean()}),
);
type CoachAct = InferOutput<typeof CoachActSchema>;

/** The conversation of one user with their coach. */
export class CoachChat {
  readonly account: Account;
  readonly messages: MessageRecord[] = [];
  /** By identity. */
  private readonly lastRead = new Map<string, number>();
  /** Off while somebody writes as the coach. */
  isCoachThere = true;

  constructor(account: Account) {
    this.account = account;
    const {first_name} = account.user;
    const yesterday = new Date(Date.now() - DAY);
    this.add(COACH.identity, `Hi ${first_name}, I’m Dana, your coach.`, yesterday);
    this.markRead(this.identity);
    this.add(COACH.identity, 'How did your first exercises go?');
  }

  get identity(): string {
    return String(this.account.user.user_id);
  }

  get sid(): string {
    return `CH${this.identity}`;
  }

  add(author: string, body: string, date = new Date()): MessageRecord {
    const index = this.messages.length;
    const message = {
      sid: `IM${this.identity}-${index}`,
      author,
      body,
      dateCreated: date.toISOString(),
      index,
    };
    this.messages.push(message);
    return message;
  }

  actAsCoach({text, isRead, isCoachThere}: CoachAct): void {
    if (text) {
      this.add(COACH.identity, text);
    }
    if (text || isRead) {
      this.markRead(COACH.identity);
    }
    this.isCoachThere = isCoachThere ?? this.isCoachThere;
  }

  markRead(identity: string): void {
    this.lastRead.set(identity, this.messages.length - 1);
  }

  countUnread(identity: string): number {
    return this.messages.length - 1 - (this.lastRead.get(identity) ?? -1);
  }

  /** Does what the coach would have done by now. */
  catchUp(): void {
    const last = this.messages.at(-1);
    if (!this.isCoachThere || !last || last.author === COACH.identity) {
      return;
    }
    const waited = Date.now() - Date.parse(last.dateCreated);
    if (waited >= READING_TIME) {
      this.markRead(COACH.identity);
    }
    if (waited >= ANSWERING_TIME) {
      const [, texts] = ANSWERS.find(([topic]) => topic.test(last.body)) ?? [];
      this.actAsCoach({text: texts?.[SPANISH.test(last.body) ? 'es' : 'en']});
    }
  }

  describe(): ConversationRecord {
    const readerOf = (identity: string) => ({
      identity,
      lastReadMessageIndex: this.lastRead.get(identity) ?? null,
    });
    return {
      sid: this.sid,
      uniqueName: `msk_${this.identity}_coach`,
      friendlyName: COACH.name,
      participants: [readerOf(this.identity), readerOf(COACH.identity)],
      messageCount: this.messages.length,
      unreadCount: this.lastRead.has(this.identity) ? this.countUnread(this.identity) : null,
    };
  }

  getPage({query}: Call): MessagesAnswer {
    const size = Number(query.get('pageSize'));
    if (!(size > 0)) {
      throw new Refusal(400, 'Expected a positive page size');
    }
    const count = Math.min(size, LARGEST_PAGE);
    const isForward = query.get('direction') === 'forward';
    const anchor = Number(query.get('anchor') ?? (isForward ? 0 : Infinity));
    const messages = isForward
      ? this.messages.filter(({index}) => index >= anchor).slice(0, count)
      : this.messages.filter(({index}) => index <= anchor).slice(-count);
    return {messages, hasOlder: messages[0] !== this.messages[0]};
  }
}

const SHOWN_MESSAGES = 4;

/** For the control panel. */
export const describeChat = (chat: CoachChat) => ({
  identity: chat.identity,
  name: chat.account.user.first_name,
  isCoachThere: chat.isCoachThere,
  unreadCount: chat.countUnread(COACH.identity),
  latest: chat.messages
    .slice(-SHOWN_MESSAGES)
    .map(({author, body}) => ({body, isByCoach: author === COACH.identity})),
});

export type ChatState = ReturnType<typeof describeChat>;

/** The chat service, and the coach who answers there. */
export class Chats {
  private readonly accounts: Accounts;
  private readonly chats = new Map<number, CoachChat>();

  constructor(accounts: Accounts) {
    this.accounts = accounts;
  }

  /** Those that somebody has opened. */
  get open(): CoachChat[] {
    return [...this.chats.values()];
  }

  /** Users of the exercise program have a coach. */
  find(userId: number): CoachChat | undefined {
    const account = this.accounts.get(userId);
    if (account?.user.subscriptions.MSK && !this.chats.has(userId)) {
      this.chats.set(userId, new CoachChat(account));
    }
    return this.chats.get(userId);
  }
}

export const createChatRoutes = (chats: Chats, tokens: Tokens): Routes => {
  const readUser = ({headers}: Call) => {
    const user = tokens.readChat(headers.authorization?.replace(/^Bearer /, '') ?? '');
    if (!user) {
      throw new Refusal(401, 'The access token is invalid or expired');
    }
    return user;
  };
  const enter = (call: Call): CoachChat => {
    const chat = chats.find(readUser(call).userId);
    const sid = call.query.get('conversation') ?? readText(call.body, 'conversation');
    if (chat?.sid !== sid) {
      throw new Refusal(403, 'The user does not take part in this conversation');
    }
    chat.catchUp();
    return chat;
  };

  return {
    'GET /chat/conversations': (call): ConversationsAnswer => {
      const {userId, isEnding} = readUser(call);
      const chat = chats.find(userId);
      chat?.catchUp();
      return {conversations: chat ? [chat.describe()] : [], isTokenEnding: isEnding};
    },

    'GET /chat/messages': call => enter(call).getPage(call),

    'POST /chat/messages': call => {
      const chat = enter(call);
      return chat.add(chat.identity, String(toFields(call.body).text ?? ''));
    },

    'POST /chat/read': call => {
      const chat = enter(call);
      chat.markRead(chat.identity);
      return {unreadCount: 0};
    },
  };
};
