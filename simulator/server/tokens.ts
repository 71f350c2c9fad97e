import {createHmac} from 'node:crypto';
import {DAY, HOUR, MINUTE} from './durations.ts';

const SESSION_LIFE = DAY;
/** For so long an expired token can still be exchanged for a new one. */
const RENEWAL_LIFE = 90 * DAY;
const CUSTOM_TOKEN_LIFE = HOUR;

/** Guards nothing real, and lets a phone stay signed in when the simulator restarts. */
const SIGNING_KEY = 'simulated world';

const encode = (value: unknown): string => Buffer.from(JSON.stringify(value)).toString('base64url');

const sign = (content: string): string =>
  createHmac('sha256', SIGNING_KEY).update(content).digest('base64url');

const createToken = (claims: Record<string, unknown>, life: number): string => {
  // "exp" counts seconds, as in every web token.
  const exp = Math.floor((Date.now() + life) / 1000);
  const content = `${encode({alg: 'HS256', typ: 'JWT'})}.${encode({...claims, exp})}`;
  return `${content}.${sign(content)}`;
};

/** Phones are told to ask for a new chat token so long before the old one expires. */
const CHAT_RENEWAL_TIME = 3 * MINUTE;

/** What a genuine token says; nothing when it is forged. */
const readClaims = <Claims>(token: string): (Claims & {exp: number}) | undefined => {
  const [header, claims, signature] = token.split('.');
  return claims && signature === sign(`${header}.${claims}`)
    ? JSON.parse(Buffer.from(claims, 'base64url').toString())
    : undefined;
};

/** The session tokens that the backend gives out, and those for the services beside it. */
export class Tokens {
  /** By user id. Only tokens of the present generation count. */
  private readonly generations = new Map<number, number>();

  createSession(userId: number, life = SESSION_LIFE): string {
    return createToken({userId, generation: this.generationOf(userId)}, life);
  }

  /** Signs the user in to the cloud database. */
  createCustomToken(userId: number): string {
    return createToken({uid: String(userId)}, CUSTOM_TOKEN_LIFE);
  }

  createChatToken(userId: number): string {
    return createToken({identity: String(userId)}, CUSTOM_TOKEN_LIFE);
  }

  /** Whose chats a token opens; nothing when it is forged or expired. */
  readChat(token: string): {userId: number; isEnding: boolean} | undefined {
    const chat = readClaims<{identity: string}>(token);
    const left = chat ? chat.exp * 1000 - Date.now() : 0;
    return chat && left > 0
      ? {userId: Number(chat.identity), isEnding: left < CHAT_RENEWAL_TIME}
      : undefined;
  }

  /** Whose session a token is; nothing when it is forged, expired or ended. */
  readSession(token: string, {isRenewal = false} = {}): number | undefined {
    const session = readClaims<{userId: number; generation: number}>(token);
    if (!session) {
      return undefined;
    }
    const {userId, generation, exp} = session;
    const end = exp * 1000 + (isRenewal ? RENEWAL_LIFE : 0);
    return end > Date.now() && generation === this.generationOf(userId) ? userId : undefined;
  }

  /** Every session of the user ends, on all phones. */
  endSessions(userId: number): void {
    this.generations.set(userId, this.generationOf(userId) + 1);
  }

  private generationOf(userId: number): number {
    return this.generations.get(userId) ?? 0;
  }
}
