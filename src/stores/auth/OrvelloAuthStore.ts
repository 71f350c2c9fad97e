import {
  type AuthTokenResponse,
  forgotPasswordRequest,
  generateLoginPhoneCodeRequest,
  generatePhoneCodeRequest,
  type PasswordResetResponse,
  type SigninFields,
  type SignupFields,
  signin,
  signup,
  updatePasswordRequest,
  updatePhoneRequest,
  verifyOTPRequest,
  verifyPhoneCodeRequest,
} from '@/services/api/requests/auth';
import {getUserRequest} from '@/services/api/requests/user';
import {session} from '@/services/session';
import type {ServerUser, UserRecord} from '../user/UserRecord';
import {toUserRecord} from '../user/userRecords';
import {AuthStore, type AuthType, LOGIN_AUTH_TYPE, SIGNUP_AUTH_TYPE} from './AuthStore';
import {signInToFirebase} from './signInToFirebase';

/**
 * Accounts with e-mail address and password, whose phone number is verified by a code. Every
 * operation gives back the server's answer, and rejects with the REST client's error.
 */
export class OrvelloAuthStore extends AuthStore {
  async signup(fields: SignupFields): Promise<AuthTokenResponse> {
    return this.openSessionOf(await signup(fields), SIGNUP_AUTH_TYPE);
  }

  async signin(fields: SigninFields): Promise<AuthTokenResponse> {
    return this.openSessionOf(await signin(fields), LOGIN_AUTH_TYPE);
  }

  updatePhone(fields: {phone: string}): Promise<unknown> {
    return updatePhoneRequest(fields);
  }

  generatePhoneCode(fields: {action: string}): Promise<unknown> {
    return generatePhoneCodeRequest(fields);
  }

  verifyPhoneCode(fields: {action: string; phoneCode: string}): Promise<unknown> {
    return verifyPhoneCodeRequest(fields);
  }

  generateSigninPhoneCode(fields: {phone: string; appName: string}): Promise<unknown> {
    return generateLoginPhoneCodeRequest(fields);
  }

  /** Loads the account again, for example after its phone number was verified. */
  async getUser(): Promise<ServerUser> {
    const {userStore} = this.rootStore;
    const user = await session.keep(getUserRequest<ServerUser>());
    if (!userStore.currentUser?.userId) {
      // The first load is not over yet, or has failed.
      await userStore.initUser();
    }
    await session.keep(this.setUser(toUserRecord(user)));
    await signInToFirebase(user.firebaseToken);
    return user;
  }

  forgotPassword(fields: {email: string} | {token: string}): Promise<PasswordResetResponse> {
    return forgotPasswordRequest(fields);
  }

  verifyOTP(fields: {otp: string; token: string}): Promise<PasswordResetResponse> {
    return verifyOTPRequest(fields);
  }

  updatePassword(fields: {password: string; token: string}): Promise<unknown> {
    return updatePasswordRequest(fields);
  }

  setUser(fields: Partial<UserRecord>): Promise<void> {
    return this.rootStore.userStore.updateUser(fields);
  }

  private async openSessionOf(
    answer: AuthTokenResponse,
    authType: AuthType,
  ): Promise<AuthTokenResponse> {
    const {jwt, firebaseToken} = answer.data;
    const stored = this.openSession(jwt, authType);
    const isSessionOpen = session.track();
    await stored;
    if (isSessionOpen()) {
      await signInToFirebase(firebaseToken);
    }
    return answer;
  }
}
