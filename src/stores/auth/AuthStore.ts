import type {RootStore} from '../RootStore';

export const LOGIN_AUTH_TYPE = 'login';
export const SIGNUP_AUTH_TYPE = 'signup';
export type AuthType = typeof LOGIN_AUTH_TYPE | typeof SIGNUP_AUTH_TYPE;

/** The session of the user, and how it came about. */
export class AuthStore {
  /** Undefined until the phone has looked for the token of an earlier run. */
  jwt: string | null | undefined = undefined;
  showSplash = true;
  authType: AuthType | null = null;
  isSkippedPhoneAddition = false;

  constructor(readonly rootStore: RootStore) {}

  setShowSplash(isShown: boolean): void {
    this.showSplash = isShown;
  }

  async resetToken(): Promise<void> {
    this.jwt = null;
  }
}
