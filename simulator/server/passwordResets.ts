import {randomUUID} from 'node:crypto';
import type {Account} from './accounts.ts';
import type {Codes} from './codes.ts';
import {HOUR} from './durations.ts';
import {Refusal} from './http.ts';

const RESET_LIFE = HOUR;

interface Reset {
  account: Account;
  expires: number;
  /** The code from the e-mail was right, so the password may be set. */
  isConfirmed: boolean;
}

/**
 * Forgotten passwords on their way to new ones. Every step answers with the token for the next. A new
 * e-mail makes the tokens from before it worthless.
 */
export class PasswordResets {
  private readonly codes: Codes;
  private readonly resets = new Map<string, Reset>();

  constructor(codes: Codes) {
    this.codes = codes;
  }

  start(account: Account, life = RESET_LIFE): string {
    this.forget(account);
    const token = this.add({account, expires: Date.now() + life, isConfirmed: false});
    const email = account.user.email;
    const query = new URLSearchParams({token, email});
    this.codes.send({
      purpose: `reset ${email}`,
      to: email,
      link: `https://links.example.com/reset-password?${query}`,
      life,
    });
    return token;
  }

  sendAgain(token: string): {email: string; token: string} {
    const {account} = this.find(token);
    return {email: account.user.email, token: this.start(account)};
  }

  confirm(token: string, code: string): string {
    const reset = this.find(token);
    this.codes.redeem(`reset ${reset.account.user.email}`, code);
    return this.add({...reset, isConfirmed: true});
  }

  /** Whose password the token may set, once. */
  finish(token: string): Account {
    const {account, isConfirmed} = this.find(token);
    if (!isConfirmed) {
      throw new Refusal(409, 'The code of this reset was not entered');
    }
    this.forget(account);
    return account;
  }

  private forget(account: Account): void {
    for (const [token, reset] of this.resets) {
      if (reset.account === account) {
        this.resets.delete(token);
      }
    }
  }

  private add(reset: Reset): string {
    const token = randomUUID();
    this.resets.set(token, reset);
    return token;
  }

  private find(token: string): Reset {
    const reset = this.resets.get(token);
    if (!reset) {
      throw new Refusal(404, 'There is no such reset');
    }
    if (reset.expires <= Date.now()) {
      throw new Refusal(409, 'This reset has expired');
    }
    return reset;
  }
}
