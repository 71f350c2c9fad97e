import {action, makeObservable, observable} from 'mobx';
import type {RootStore} from '../RootStore';

export const LOGIN_AUTH_TYPE = 'login';
export const SIGNUP_AUTH_TYPE = 'signup';
/** How the user came by the session. */
export type AuthType = typeof LOGIN_AUTH_TYPE | typeof SIGNUP_AUTH_TYPE;

/** The kinds of request that the verification-code screen sends. */
export const RequestTypes = {resendCode: 'resendCode', verifyCode: 'verifyCode'} as const;
export type RequestTypes = (typeof RequestTypes)[keyof typeof RequestTypes];

/** ISO code of the country that phone fields start with. */
export const DEFAULT_COUNTRY_COUNTRYPICKER = 'US';

/** The session of the user, and how it came about. */
export class AuthStore {
  /** Undefined until the phone has looked for the token of an earlier run. */
  jwt: string | null | undefined = undefined;
  showSplash = true;
  /** The user chose not to add a phone number. */
  isSkippedPhoneAddition = false;
  authType: AuthType | null = null;
  /** The token of the brand's former app is being exchanged, or its user is being loaded. */
  isMigrating = false;
  /** A log-in screen wants its blocking loader shown. */
  loader = false;

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, {
      jwt: observable,
      showSplash: observable,
      isSkippedPhoneAddition: observable,
      authType: observable,
      isMigrating: observable,
      loader: observable,
      setJwtToken: action,
      setAuthType: action,
      setIsSkippedPhoneAddition: action,
      setShowSplash: action,
      setLoader: action,
      setIsMigrating: action,
    });
  }

  async setJwtToken(jwt: string | null): Promise<void> {
    this.jwt = jwt;
  }

  async setAuthType(authType: AuthType | null): Promise<void> {
    this.authType = authType;
  }

  async setIsSkippedPhoneAddition(isSkipped: boolean): Promise<void> {
    this.isSkippedPhoneAddition = isSkipped;
  }

  async resetToken(): Promise<void> {
    await this.setJwtToken(null);
  }

  setShowSplash(isShown: boolean): void {
    this.showSplash = isShown;
  }

  setLoader(isShown: boolean): void {
    this.loader = isShown;
  }

  setIsMigrating(isMigrating: boolean): void {
    this.isMigrating = isMigrating;
  }
}
