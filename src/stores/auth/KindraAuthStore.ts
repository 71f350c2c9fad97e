import {ApiService} from '@/services/api/ApiService';
import {AuthStore} from './AuthStore';

/** Accounts that are a phone number, entered by a code. */
export class KindraAuthStore extends AuthStore {
  async login(phone: string, phone_code: string): Promise<{jwt: string}> {
    const bypass = this.rootStore.qaMode;
    const fields = {phone, phone_code, bypass, source: 'mobile_msk'};
    const answer = await ApiService.post<{jwt: string}>('/auth/login', fields);
    await this.setJwtToken(answer.jwt);
    return answer;
  }

  getVerificationCode(phone: string): Promise<unknown> {
    return ApiService.post('/auth/phone/code', {phone, type: 'login-msk'});
  }
}
