import {isAxiosError} from 'axios';
import {action, computed, makeObservable, observable, runInAction, when} from 'mobx';
import {ErrorCodes} from '@/constants/apiConstants';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  AUTH_TOKEN_STORAGE_KEY,
  AUTH_TOKEN_STORAGE_KEY_ORVELLO,
  AUTH_TYPE_ID_KEY,
  LEAVING_USER,
  SKIP_PHONE_ADDITION,
} from '@/constants/storageKeys';
import {network} from '@/platform/network';
import {ApiService} from '@/services/api/ApiService';
import {getMigratedToken} from '@/services/api/requests/auth';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {isWebPage} from '@/services/refusals';
import {session} from '@/services/session';
import {AsyncStorage, AUTH_STORE_KEY} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {keepTrying} from '@/utils/keepTrying';
import {Runs} from '@/utils/Runs';
import {unawaited} from '@/utils/unawaited';
import {forgetEarlierPerson, suspendSession} from '../endSession';
import {storeChanges} from '../persistence';
import type {UserRecord} from '../user/UserRecord';

export const LOGIN_AUTH_TYPE = 'login';
export const SIGNUP_AUTH_TYPE = 'signup';
/** How the user came by the session. */
export type AuthType = typeof LOGIN_AUTH_TYPE | typeof SIGNUP_AUTH_TYPE;

/** For a key store that refuses to be read, in ms. */
const FIRST_PAUSE = 500;

/** What signing in needs of the other stores. */
interface AuthStoreOwner {
  readonly qaMode: boolean;
  readonly userStore: {
    readonly currentUser: UserRecord | null | undefined;
    initUser(): Promise<void>;
    updateUser(fields: Partial<UserRecord>): Promise<void>;
  };
}

export const authStoreObservables = {
  jwt: observable,
  showSplash: observable,
  isSkippedPhoneAddition: observable,
  authType: observable,
  isMigrating: observable,
  isSettled: computed,
  loader: observable,
  init: action,
  resetToken: action,
  setShowSplash: action,
  setLoader: action,
  setIsMigrating: action,
};

/** The session of the user, and how it came about. */
export class AuthStore {
  /** Undefined until the session of an earlier run is settled. Requests carry the same token. */
  jwt: string | null | undefined = undefined;
  showSplash = true;
  /** The user chose not to add a phone number. */
  isSkippedPhoneAddition = false;
  authType: AuthType | null = null;
  /** The token of the brand's former app is being exchanged, or its user is being loaded. */
  isMigrating = false;
  /** A log-in screen wants its blocking loader shown. */
  loader = false;

  private isRunning = false;
  private stopWaitingForNetwork = () => {};
  /** Attempts to store what the phone has refused. */
  private readonly lateWrites = new Runs();

  constructor(readonly rootStore: AuthStoreOwner) {
    makeObservable(this, authStoreObservables);
  }

  /**
   * False while a start finds out whether somebody is still signed in. Whoever needs the token waits for
   * it. The user of the brand's former app is nobody yet.
   */
  get isSettled(): boolean {
    return this.jwt !== undefined || this.isMigrating;
  }

  /** Returns what ends it. */
  start(): () => void {
    this.isRunning = true;
    return combineEnds(
      session.onEnd(() => this.setSession(null, null)),
      storeChanges(this, AUTH_STORE_KEY, ['jwt', 'authType']),
      () => this.stopWaitingForNetwork(),
      () => {
        this.isRunning = false;
      },
    );
  }

  /** Goes on with the session of the last run, as far as the server still knows it. */
  async init(): Promise<void> {
    const isSameSession = session.track();
    /** Else somebody has signed in or out meanwhile. */
    const isOpenQuestion = () => this.isRunning && isSameSession() && !this.jwt;
    // Key stores can refuse for a while after an update or a restart of the phone. Nobody is signed out for that,
    // and who doesn't want to wait can sign in by hand.
    const stored = await keepTrying(
      () =>
        Promise.all([
          AsyncStorage.get<string>(AUTH_TOKEN_STORAGE_KEY),
          AsyncStorage.get<string>(AUTH_TOKEN_STORAGE_KEY_ORVELLO),
          AsyncStorage.get<AuthType>(AUTH_TYPE_ID_KEY),
          AsyncStorage.get<string>(SKIP_PHONE_ADDITION),
        ]),
      isOpenQuestion,
      FIRST_PAUSE,
    );
    if (!stored || !isOpenQuestion()) {
      return;
    }
    const [storedToken, legacyToken, authType, skipped] = stored;
    const jwt = storedToken
      ? await this.refreshStoredToken(storedToken)
      : await this.takeOverLegacySession(legacyToken).catch(() => null);
    if (!isOpenQuestion()) {
      return;
    }
    const {currentUser} = this.rootStore.userStore;
    const open = () => {
      this.setSession(jwt, storedToken ? authType : null);
      this.isSkippedPhoneAddition = skipped === 'true';
    };
    const isSomebodyLeft = currentUser || FirebaseAuthService.isAuthenticated();
    if (!jwt && isSomebodyLeft) {
      await suspendSession(currentUser, open);
    } else {
      runInAction(open);
    }
  }

  /** Exchanges the access token that the brand's former app left on this phone. */
  async migrateOrvello(accessToken: string): Promise<string | null> {
    const isSessionOpen = session.track();
    const isNobodySignedIn = () => !this.jwt && isSessionOpen();
    if (!isNobodySignedIn()) {
      return null;
    }
    const {LEGACY_ORVELLO_USER_MIGRATION_STARTED, LEGACY_ORVELLO_USER_MIGRATION_SUCCESS} = QAEvents;
    Logger.log(LogSeverity.DEBUG, LogTag.MIGRATION, LEGACY_ORVELLO_USER_MIGRATION_STARTED);
    this.setIsMigrating(true);
    try {
      const {jwt} = (await getMigratedToken({accessToken})).data;
      if (!isNobodySignedIn()) {
        this.setIsMigrating(false);
        return null;
      }
      await this.openSession(jwt, LOGIN_AUTH_TYPE);
      await AsyncStorage.remove(AUTH_TOKEN_STORAGE_KEY_ORVELLO);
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
      if (getStatus(error)) {
        // The server has refused the token for good.
        await AsyncStorage.remove(AUTH_TOKEN_STORAGE_KEY_ORVELLO);
      }
      return null;
    }
  }

  /** Asks for a new token after the server has refused the one in force. */
  async renewToken(): Promise<void> {
    try {
      // No start waits for it, and slow lines need their time.
      this.setSession(await ApiService.refreshToken(BASE_API_TIMEOUT), this.authType);
    } catch (error) {
      if (isRefused(error)) {
        await this.resetToken();
      }
      throw error;
    }
  }

  // Public; the app itself doesn't use it.
  async setJwtToken(jwt: string): Promise<void> {
    this.setSession(jwt, this.authType);
    await this.storeForNextRun(AUTH_TOKEN_STORAGE_KEY, jwt);
  }

  // Public; the app itself doesn't use it.
  async setAuthType(authType: AuthType | null): Promise<void> {
    runInAction(() => {
      this.authType = authType;
    });
    await this.storeForNextRun(AUTH_TYPE_ID_KEY, authType);
  }

  async setIsSkippedPhoneAddition(isSkipped: boolean): Promise<void> {
    runInAction(() => {
      this.isSkippedPhoneAddition = isSkipped;
    });
    await this.storeForNextRun(SKIP_PHONE_ADDITION, String(isSkipped));
  }

  /** From the next start on nobody is signed in. */
  forgetStoredToken(): Promise<void> {
    this.lateWrites.end();
    return AsyncStorage.remove(AUTH_TOKEN_STORAGE_KEY);
  }

  /** Ends the sign-in. What the phone has stored about the user waits for their return. */
  async resetToken(): Promise<void> {
    const removed = this.storeForNextRun(AUTH_TOKEN_STORAGE_KEY, null);
    if (this.jwt) {
      await suspendSession(this.rootStore.userStore.currentUser);
    }
    await removed;
  }

  /** For a user who turns out not to be the one whose data the phone still holds. */
  async forgetEarlierPerson(): Promise<void> {
    const {jwt = null, authType} = this;
    await forgetEarlierPerson(() => this.setSession(jwt, authType));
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

  /** Signs somebody in. Whoever was signed in before is gone in the same step. */
  protected async openSession(jwt: string, authType: AuthType | null): Promise<void> {
    const {currentUser} = this.rootStore.userStore;
    const open = () => this.setSession(jwt, authType);
    const isSomebodyHere = currentUser || ApiService.getAuthToken();
    const suspended = isSomebodyHere ? suspendSession(currentUser, open) : open();
    await Promise.all([
      suspended,
      this.storeForNextRun(LEAVING_USER, null),
      this.storeForNextRun(AUTH_TOKEN_STORAGE_KEY, jwt),
      this.storeForNextRun(AUTH_TYPE_ID_KEY, authType),
    ]);
  }

  /** The token changes here alone, together with the one that requests carry. */
  private setSession(jwt: string | null, authType: AuthType | null): void {
    runInAction(() => {
      ApiService.setAuthToken(jwt);
      this.jwt = jwt;
      this.authType = authType;
      this.isSkippedPhoneAddition &&= Boolean(jwt);
    });
  }

  /** Never rejects: a phone that can't store the session keeps nobody from signing in. */
  private async storeForNextRun(key: string, value: string | null): Promise<void> {
    try {
      await (value ? AsyncStorage.set(key, value) : AsyncStorage.remove(key));
    } catch (error) {
      console.warn(`${key} is kept in memory only: ${getErrorMessage(error)}`);
      // The value of an earlier session must not be taken for this one.
      await AsyncStorage.remove(key).catch(() => {});
      unawaited('Storing the session', this.storeLater());
    }
  }

  /** Stores the session as soon as the phone has room again, or its key store answers. */
  private async storeLater(): Promise<void> {
    const isNewest = this.lateWrites.begin();
    await keepTrying(
      async () => {
        // The next start would finish an earlier log-out, and end this session.
        await AsyncStorage.remove(LEAVING_USER);
        await AsyncStorage.multiSet([
          [AUTH_TOKEN_STORAGE_KEY, this.jwt],
          [AUTH_TYPE_ID_KEY, this.authType],
          [SKIP_PHONE_ADDITION, String(this.isSkippedPhoneAddition)],
        ]);
      },
      () => this.isRunning && isNewest() && Boolean(this.jwt),
    );
  }

  /** Null when the server says that the session is over. If it can't be asked, the token stays. */
  private async refreshStoredToken(storedToken: string): Promise<string | null> {
    ApiService.setAuthToken(storedToken);
    try {
      return await ApiService.refreshToken();
    } catch (error) {
      if (!isRefused(error)) {
        return storedToken;
      }
      await this.storeForNextRun(AUTH_TOKEN_STORAGE_KEY, null);
      return null;
    }
  }

  private async takeOverLegacySession(accessToken: string | null): Promise<string | null> {
    if (!accessToken) {
      return null;
    }
    if ((await network.refresh()).isConnected) {
      return this.migrateOrvello(accessToken);
    }
    this.stopWaitingForNetwork = when(
      () => MobileDevice.isConnectedToInternet,
      () => unawaited("Taking over the former app's session", this.migrateOrvello(accessToken)),
    );
    return null;
  }
}

/** Of the server's own answer: a web page that comes in its place says nothing of the token. */
const getStatus = (error: unknown) =>
  isAxiosError(error) && !isWebPage(error.response?.data) ? error.response?.status : undefined;

const isRefused = (error: unknown) => getStatus(error) === ErrorCodes.UNAUTHORIZED;
