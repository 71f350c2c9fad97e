import {randomInt} from 'node:crypto';
import {HOUR, MINUTE} from './durations.ts';
import {Refusal} from './http.ts';
import {Limit} from './limits.ts';
import type {Outbox} from './outbox.ts';

const CODE_LIFE = 10 * MINUTE;
const MOST_TRIES = 5;
const MOST_CODES_PER_HOUR = 10;

interface SentCode {
  code: string;
  expires: number;
  wrongTries: number;
}

export interface CodeRequest {
  /** What the code is for and for whom; a new code takes the place of the one before. */
  purpose: string;
  /** Phone number or e-mail address. */
  to: string;
  /** Goes with the code in an e-mail. */
  link?: string;
  /** ms */
  life?: number;
}

/** The 4-digit codes that people get by text message or e-mail. */
export class Codes {
  private readonly outbox: Outbox;
  private readonly sent = new Map<string, SentCode>();
  private readonly limit = new Limit(MOST_CODES_PER_HOUR, HOUR);

  constructor(outbox: Outbox) {
    this.outbox = outbox;
  }

  send({purpose, to, link, life = CODE_LIFE}: CodeRequest): void {
    this.limit.count(purpose);
    const code = String(randomInt(10_000)).padStart(4, '0');
    this.sent.set(purpose, {code, expires: Date.now() + life, wrongTries: 0});
    this.outbox.send({to, code, link});
  }

  /** Uses the code up, or refuses it. */
  redeem(purpose: string, code: string): void {
    const sent = this.sent.get(purpose);
    if (!sent || sent.expires <= Date.now()) {
      throw new Refusal(400, 'The code has expired', {error: 'ExpiredOtpError'});
    }
    if (sent.wrongTries >= MOST_TRIES) {
      throw new Refusal(400, 'Too many verification attempts', {error: 'TooManyAttemptsError'});
    }
    if (sent.code !== code) {
      sent.wrongTries += 1;
      throw new Refusal(400, 'The code is not correct', {error: 'InvalidOtpError'});
    }
    this.sent.delete(purpose);
  }
}
