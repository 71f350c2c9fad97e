import {ApiService} from '@/services/api/ApiService';
import type {UserRecord} from '../user/UserRecord';
import {AuthStore, type AuthType, LOGIN_AUTH_TYPE, SIGNUP_AUTH_TYPE} from './AuthStore';

export interface SignupFields {
  first_name: string;
  last_name: string;
  /** E.164 */
  phone: string;
  email: string;
  password: string;
}

export type SigninFields = {email: string; password: string} | {phone: string; phoneCode: string};

export interface AuthTokenResponse {
  data: {jwt: string; firebaseToken?: string | null};
}

/** A reset of the password goes on under the newest token. */
export interface PasswordResetResponse {
  data?: {email?: string; token?: string};
}

/** Accounts with e-mail address and password, whose phone number is verified by a code. */
export class OrvelloAuthStore extends AuthStore {
  async signup(fields: SignupFields): Promise<AuthTokenResponse> {
    return this.openSession(
      await ApiService.post<AuthTokenResponse>('/orvello/user/signup', fields),
      SIGNUP_AUTH_TYPE,
    );
  }

  async signin(fields: SigninFields): Promise<AuthTokenResponse> {
    return this.openSession(
      await ApiService.post<AuthTokenResponse>('/orvello/user/login', fields),
      LOGIN_AUTH_TYPE,
    );
  }

  updatePhone(fields: {phone: string}): Promise<unknown> {
    return ApiService.patch('/orvello/user/add-phone', fields);
  }

  generatePhoneCode(fields: {action: string}): Promise<unknown> {
    return ApiService.post('/orvello/user/phone-code', fields);
  }

  verifyPhoneCode(fields: {action: string; phoneCode: string}): Promise<unknown> {
    return ApiService.patch('/orvello/user/verify-phone', fields);
  }

  generateSigninPhoneCode(fields: {phone: string; appName: string}): Promise<unknown> {
    return ApiService.post('/auth/phone/code', fields, {doNotTransform: true});
  }

  /** Takes over the user as the server knows them now. */
  async getUser(): Promise<UserRecord> {
    const user = await ApiService.get<UserRecord>('/user');
    await this.setUser(user);
    return user;
  }

  forgotPassword(fields: {email: string} | {token: string}): Promise<PasswordResetResponse> {
    return ApiService.post('/orvello/user/forgot-password', fields);
  }

  verifyOTP(fields: {otp: string; token: string}): Promise<PasswordResetResponse> {
    return ApiService.post('/orvello/user/verify-otp', fields);
  }

  updatePassword(fields: {password: string; token: string}): Promise<unknown> {
    return ApiService.post('/orvello/user/update-password', fields);
  }

  setUser(fields: Partial<UserRecord>): Promise<void> {
    return this.rootStore.userStore.updateUser(fields);
  }

  private async openSession(
    answer: AuthTokenResponse,
    authType: AuthType,
  ): Promise<AuthTokenResponse> {
    await this.setJwtToken(answer.data.jwt);
    await this.setAuthType(authType);
    return answer;
  }
}
