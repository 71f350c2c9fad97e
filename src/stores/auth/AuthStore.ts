import {isAxiosError} from 'axios';
import {action, makeObservable, observable, runInAction, when} from 'mobx';
import {ErrorCodes} from '@/constants/apiConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  AUTH_TOKEN_STORAGE_KEY,
  AUTH_TOKEN_STORAGE_KEY_ORVELLO,
  AUTH_TYPE_ID_KEY,
  SKIP_PHONE_ADDITION,
} from '@/constants/storageKeys';
import {network} from '@/platform/network';
import {ApiService} from '@/services/api/ApiService';
import {getMigratedToken} from '@/services/api/requests/auth';
import {MobileDevice} from '@/services/device/MobileDevice';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage, AUTH_STORE_KEY} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {unawaited} from '@/utils/unawaited';
import {persist} from '../persistence';
import type {RootStore} from '../RootStore';
import {leaveSession} from '../user/endSession';

export const LOGIN_AUTH_TYPE = 'login';
export const SIGNUP_AUTH_TYPE = 'signup';
/** How the user came by the session. */
export type AuthType = typeof LOGIN_AUTH_TYPE | typeof SIGNUP_AUTH_TYPE;

export const authStoreObservables = {
  jwt: observable,
  showSplash: observable,
  isSkippedPhoneAddition: observable,
  authType: observable,
  isMigrating: observable,
  loader: observable,
  init: action,
  resetToken: action,
  setShowSplash: action,
  setLoader: action,
  setIsMigrating: action,
};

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

  private readonly restored: Promise<void>;

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, authStoreObservables);
    this.restored = persist(this, AUTH_STORE_KEY, ['jwt', 'authType']);
    unawaited('The last session was not restored', this.init());
  }

  /** Goes on with the session of the last run, as far as the server still knows it. */
  async init(): Promise<void> {
    const {userStore} = this.rootStore;
    const isSessionOpen = session.track();
    await Promise.all([this.restored, userStore.restored]);
    const restoredJwt = this.jwt;
    const [storedToken, legacyToken] = await Promise.all([
      AsyncStorage.get<string>(AUTH_TOKEN_STORAGE_KEY),
      AsyncStorage.get<string>(AUTH_TOKEN_STORAGE_KEY_ORVELLO),
    ]);
    const jwt = storedToken
      ? await this.refreshToken(storedToken)
      : await this.takeOverLegacySession(legacyToken);
    if (!isSessionOpen() || this.jwt !== restoredJwt) {
      // Somebody has signed in or out meanwhile.
      return;
    }
    const authType = await AsyncStorage.get<AuthType>(AUTH_TYPE_ID_KEY);
    if (storedToken && authType) {
      await this.setAuthType(authType);
    }
    if ((await AsyncStorage.get<string>(SKIP_PHONE_ADDITION)) === 'true') {
      await this.setIsSkippedPhoneAddition(true);
    }
    await this.setJwtToken(jwt);
    if (!jwt && userStore.currentUser) {
      await leaveSession(this.rootStore);
    }
  }

  /** Exchanges the access token that the brand's former app left on this phone. */
  async migrateOrvello(accessToken: string): Promise<string | null> {
    const isSessionOpen = session.track();
    // Who signs in by hand stays who they are.
    const isWanted = () => !this.jwt && isSessionOpen();
    if (!isWanted()) {
      return null;
    }
    const {LEGACY_ORVELLO_USER_MIGRATION_STARTED, LEGACY_ORVELLO_USER_MIGRATION_SUCCESS} = QAEvents;
    Logger.log(LogSeverity.DEBUG, LogTag.MIGRATION, LEGACY_ORVELLO_USER_MIGRATION_STARTED);
    this.setIsMigrating(true);
    try {
      const {jwt} = (await getMigratedToken({accessToken})).data;
      if (!isWanted()) {
        this.setIsMigrating(false);
        return null;
      }
      await AsyncStorage.remove(AUTH_TOKEN_STORAGE_KEY_ORVELLO);
      await this.setAuthType(LOGIN_AUTH_TYPE);
      await this.setJwtToken(jwt);
      Logger.log(LogSeverity.DEBUG, LogTag.MIGRATION, LEGACY_ORVELLO_USER_MIGRATION_SUCCESS);
      return jwt;
    } catch (error) {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.MIGRATION,
        QAEvents.LEGACY_ORVELLO_TOKEN_EXCHANGE_ERROR,
        `Token exchange failed: ${getErrorMessage(error)}`,
      );
      this.setIsMigrating(false);
      if (isAxiosError(error) && error.response) {
        // The server has refused the token for good.
        await AsyncStorage.remove(AUTH_TOKEN_STORAGE_KEY_ORVELLO);
      }
      return null;
    }
  }

  async setJwtToken(jwt: string | null): Promise<void> {
    await AsyncStorage.set(AUTH_TOKEN_STORAGE_KEY, jwt);
    ApiService.setAuthToken(jwt);
    runInAction(() => {
      this.jwt = jwt;
    });
  }

  async setAuthType(authType: AuthType | null): Promise<void> {
    await (authType
      ? AsyncStorage.set(AUTH_TYPE_ID_KEY, authType)
      : AsyncStorage.remove(AUTH_TYPE_ID_KEY));
    runInAction(() => {
      this.authType = authType;
    });
  }

  async setIsSkippedPhoneAddition(isSkipped: boolean): Promise<void> {
    await AsyncStorage.set(SKIP_PHONE_ADDITION, String(isSkipped));
    runInAction(() => {
      this.isSkippedPhoneAddition = isSkipped;
    });
  }

  /** Ends the sign-in. The next user is asked for a phone number again. */
  async resetToken(): Promise<void> {
    await this.setJwtToken(null);
    runInAction(() => {
      this.authType = null;
      this.isSkippedPhoneAddition = false;
    });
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

  /** Nothing when the server says that the session is over; without its word the token stays. */
  private async refreshToken(storedToken: string): Promise<string | null> {
    ApiService.setAuthToken(storedToken);
    try {
      return await ApiService.refreshToken();
    } catch (error) {
      const isOver = isAxiosError(error) && error.response?.status === ErrorCodes.UNAUTHORIZED;
      return isOver ? null : storedToken;
    }
  }

  private async takeOverLegacySession(accessToken: string | null): Promise<string | null> {
    if (!accessToken) {
      return null;
    }
    if ((await network.refresh()).isConnected) {
      return this.migrateOrvello(accessToken);
    }
    void when(() => MobileDevice.isConnectedToInternet).then(() =>
      this.migrateOrvello(accessToken),
    );
    return null;
  }
}
