import {getVerificationCode, login} from '@/services/api/requests/auth';
import {sleep} from '@/utils/sleep';
import {AuthStore} from './AuthStore';

/** How long the accepted code stays in view before the app moves on, in ms. */
const ACCEPTED_CODE_DURATION = 1000;

/** Accounts that sign in with a phone number and the code that is sent to it. */
export class KindraAuthStore extends AuthStore {
  async login(phone: string, phone_code: string): Promise<{jwt: string}> {
    const answer = await login({phone, phone_code, bypass: this.rootStore.qaMode});
    await sleep(ACCEPTED_CODE_DURATION);
    await this.openSession(answer.jwt, null);
    return answer;
  }

  getVerificationCode(phone: string): Promise<unknown> {
    return getVerificationCode({phone});
  }
}
