import {
  AxiosError,
  type AxiosRequestConfig,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
} from 'axios';
import {action, makeObservable, observable, observableRef, when} from 'mobx';
import {looseObject, nonEmpty, pipe, string} from 'valibot';
import {ErrorCodes} from '@/constants/apiConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {AUTH_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {isRefusedForGood, isWebPage} from '@/services/refusals';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {isRecent} from '@/utils/isRecent';
import {convertDataKeys, toCamelCaseKeys, toSnakeCaseKeys} from '@/utils/keyConversion';
import {maskToken} from '@/utils/maskers';
import {unawaited} from '@/utils/unawaited';
import {readWebToken} from '@/utils/webToken';
import type {
  AuthStoreContext,
  NavigationContainer,
  PeripheralStoreContext,
  RootStoreContext,
  UserStoreContext,
} from './contexts';
import {describeExchange, describeServerError, hideRequest} from './exchangeLog';
import {createHttpClient} from './httpClient';
import {RequestRetryService, type Sender} from './RequestRetryService';
import {readAnswer} from './readAnswer';

export interface RequestOptions {
  /** The query. */
  params?: object;
  /** ms */
  timeout?: number;
  /** The request is kept until the server has answered it, and goes out again if need be. */
  isInternetRetry?: boolean;
  /** Sends the keys of the body as they are. */
  doNotTransform?: boolean;
  /** Opens a session, so it waits for none. Its 401 is about the password or code in the body. */
  isSignIn?: boolean;
  /** Its 401 is about the phone number or code in the body, too, though it is made in a session. */
  checksInput?: boolean;
}

declare module 'axios' {
  interface AxiosRequestConfig
    extends Pick<
      RequestOptions,
      'isInternetRetry' | 'doNotTransform' | 'isSignIn' | 'checksInput'
    > {
    /** Its place in the offline queue. */
    queuedTaskId?: string;
    /** Whether the session in which the request was made is still open. */
    isSessionOpen?: () => boolean;
    /** Whether the user has had the app open since the request was sent. */
    isSameVisit?: () => boolean;
    /** It has been refused once, and goes out again with a new token. */
    isRepeated?: boolean;
  }
}

const refreshAnswer = looseObject({jwt: pipe(string(), nonEmpty())});

const NO_INTERNET_ROUTE = 'NoInternetModal';
/** For how long a request may wait for the start to find out who is signed in, in ms. */
const LONGEST_SEARCH = 10_000;
/** ms */
const START_REFRESH_TIMEOUT = 3000;
/** ms */
export const LASTING_TOKEN_LIFE = 10 * 60_000;
/** A token that is refused so soon after it was made won't be helped by another one. ms */
const SHORTEST_TOKEN_LIFE = 60_000;

/** The user requests convert their keys themselves: some of these keys keep their names. */
const convertsOwnKeys = (url = '') => url.includes('/user');

/** The app's one client of the backend. */
export class RestClient {
  /** "Bearer " and the session token, or empty. */
  authToken = '';
  serverCallback: ((isReachable: boolean) => void) | undefined;
  userStoreContext: UserStoreContext | undefined = undefined;
  authStoreContext: AuthStoreContext | undefined;
  peripheralStoreContext: PeripheralStoreContext | undefined;
  rootStoreContext: RootStoreContext | undefined;
  navigationRef: NavigationContainer | null = null;
  /** The route on top when the last request failed. */
  currentStack: string | undefined;
  readonly requestRetryService: RequestRetryService;

  private readonly http = createHttpClient();
  private renewal: Promise<void> | undefined;
  private renewedAt = Number.NEGATIVE_INFINITY;

  constructor() {
    // The offline queue waits for the moment at which somebody is signed in.
    makeObservable(this, {
      authToken: observable,
      userStoreContext: observableRef,
      setAuthToken: action,
      addUserStoreContext: action,
    });
    this.requestRetryService = new RequestRetryService(
      () => this.getSender(),
      refused => this.replaceToken(refused),
    );
    const {request, response} = this.http.interceptors;
    request.use(this.requestMiddleware, this.errorMiddleware);
    response.use(this.responseMiddleware, this.repeatOrFail);
  }

  async get<Answer>(path: string, options?: RequestOptions): Promise<Answer> {
    return this.send({...options, method: 'get', url: path});
  }

  async delete<Answer>(path: string, options?: RequestOptions): Promise<Answer> {
    return this.send({...options, method: 'delete', url: path});
  }

  async post<Answer>(path: string, body?: unknown, options?: RequestOptions): Promise<Answer> {
    return this.send({...options, method: 'post', url: path, data: body});
  }

  async patch<Answer>(path: string, body?: unknown, options?: RequestOptions): Promise<Answer> {
    return this.send({...options, method: 'patch', url: path, data: body});
  }

  setAuthToken(token?: string | null): void {
    this.authToken = token ? `Bearer ${token}` : '';
  }

  getAuthToken(): string {
    return this.authToken.replace('Bearer ', '');
  }

  /**
   * A start has to find the token of the last run and to renew it. Whoever needs the token waits here
   * until that is done. Rejects when it leads to the end of the session.
   */
  async waitForToken(): Promise<void> {
    if (!this.isTokenSettled) {
      const settled = when(() => this.isTokenSettled, {timeout: LONGEST_SEARCH});
      await session.keep(settled.catch(() => {}));
    }
  }

  /** Exchanges the session token for a new one. Rejects when the session ends meanwhile. */
  async refreshToken(timeout = START_REFRESH_TIMEOUT): Promise<string> {
    const oldToken = this.getAuthToken();
    const answer = await session.keep(
      this.post('/auth/refresh', undefined, {timeout, isSignIn: true}),
    );
    const {jwt} = readAnswer(refreshAnswer, answer);
    // A full phone goes on with the new token until the end of this run.
    await session.keep(AsyncStorage.set(AUTH_TOKEN_STORAGE_KEY, jwt).catch(() => {}));
    Logger.log(
      LogSeverity.INFO,
      LogTag.USER,
      QAEvents.USER_REFRESH_TOKEN,
      `old_token: ${maskToken(oldToken)}, new_token: ${maskToken(jwt)}`,
    );
    this.setAuthToken(jwt);
    return jwt;
  }

  get isTokenLasting(): boolean {
    const {exp} = readWebToken(this.authToken);
    const end = typeof exp === 'number' ? exp * 1000 : 0;
    // If the phone's clock is ahead, even a new token seems to have expired.
    return end - Date.now() > LASTING_TOKEN_LIFE || isRecent(this.renewedAt, SHORTEST_TOKEN_LIFE);
  }

  /**
   * Resolves to whether the token will do for a while, if need be after a renewal. For those who can't go
   * on with another one when it is refused.
   */
  async hasLastingToken(refused?: string): Promise<boolean> {
    const isUsable = () => this.isTokenLasting && this.authToken !== refused;
    if (this.authToken && !isUsable()) {
      await this.replaceToken(this.authToken);
    }
    return isUsable();
  }

  /** Whether there is another token than the refused one ("Bearer ..."), if need be after a renewal. */
  async replaceToken(refused: string): Promise<boolean> {
    if (refused === this.authToken) {
      if (!this.renewal && isRecent(this.renewedAt, SHORTEST_TOKEN_LIFE)) {
        return false;
      }
      this.renewal ??= this.renewToken().finally(() => {
        this.renewal = undefined;
      });
      await this.renewal.catch(() => {});
    }
    return refused !== this.authToken;
  }

  /** The listener hears after every exchange whether the server could be reached. */
  addServerListener(listener: (isReachable: boolean) => void): void {
    this.serverCallback = listener;
  }

  removeServerListener(): void {
    this.serverCallback = undefined;
  }

  addUserStoreContext(store: UserStoreContext): void {
    this.userStoreContext = store;
  }

  addAuthStoreContext(store: AuthStoreContext): void {
    this.authStoreContext = store;
  }

  addPeripheralStoreContext(store: PeripheralStoreContext): void {
    this.peripheralStoreContext = store;
  }

  addRootStoreContext(store: RootStoreContext): void {
    this.rootStoreContext = store;
  }

  setNavigationRef(reference: {readonly current: NavigationContainer | null}): void {
    this.navigationRef = reference.current;
  }

  readonly requestMiddleware = (config: InternalAxiosRequestConfig): InternalAxiosRequestConfig => {
    // Without a token a refusal ends no session. It says nothing about the person whose unsent changes wait
    // here for their return, nor about one whose token the phone has not told yet.
    config.isSessionOpen = this.authToken ? session.track() : () => false;
    config.isSameVisit = MobileDevice.trackVisit();
    if (config.data && !config.doNotTransform && !convertsOwnKeys(config.url)) {
      config.data = convertDataKeys(config.data, toSnakeCaseKeys);
    }
    if (config.isInternetRetry && !config.isRepeated) {
      const {method, url, data, params, timeout} = config;
      config.queuedTaskId = this.requestRetryService.addTask({method, url, data, params, timeout});
    }
    config.headers.delete('Authorization');
    config.headers.set(this.getSessionHeaders());
    return config;
  };

  readonly responseMiddleware = (response: AxiosResponse): AxiosResponse => {
    const {config, data, headers} = response;
    this.logNetworkRequest(response);
    const isJson = String(headers['content-type'] ?? '').includes('application/json');
    if (data && isJson && !convertsOwnKeys(config.url)) {
      response.data = convertDataKeys(data, toCamelCaseKeys);
    }
    this.settleQueuedTask(config, true);
    this.serverCallback?.(true);
    return response;
  };

  /** A token can expire while the app is open: the request goes out again with a new one. */
  private readonly repeatOrFail = async (error: AxiosError): Promise<AxiosResponse> => {
    const {config, response} = error;
    const isRefused = response?.status === ErrorCodes.UNAUTHORIZED;
    if (isRefused && config && !config.isRepeated && (await this.hasNewToken(config))) {
      return this.http.request({...config, isRepeated: true});
    }
    return this.errorMiddleware(error);
  };

  readonly errorMiddleware = (error: AxiosError): Promise<never> => {
    const {code, config, response} = error;
    const isUnreachable = code === AxiosError.ERR_NETWORK;
    // Phones cut off the requests of an app that they freeze. Those that follow show whether there is internet.
    if (!isUnreachable || config?.isSameVisit?.() !== false) {
      this.showFailure(isUnreachable);
    }
    this.settleQueuedTask(config, isRefusedForGood(error));
    this.serverCallback?.(!isUnreachable);
    const endsSession =
      response?.status === ErrorCodes.UNAUTHORIZED_USER ||
      response?.status === ErrorCodes.DROPPED_ELIGIBLITY_CODE;
    // A late answer must not sign out the next person, nor a firewall's page cost anybody what was not sent.
    if (endsSession && !isWebPage(response.data) && config?.isSessionOpen?.() !== false) {
      this.forceLogout();
    }
    if (response && response.status >= 500) {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.NETWORK,
        QAEvents.NETWORK_ERROR,
        describeServerError(response),
      );
    }
    hideRequest(error);
    return Promise.reject(error);
  };

  logNetworkRequest(response: AxiosResponse): void {
    try {
      const exchange = describeExchange(response);
      Logger.log(LogSeverity.INFO, LogTag.NETWORK, QAEvents.NETWORK_REQUEST, exchange);
    } catch (error) {
      console.error('Error in logNetworkRequest: ', error);
    }
  }

  private get isTokenSettled(): boolean {
    return this.authStoreContext?.isSettled ?? true;
  }

  private async send<Answer>(request: AxiosRequestConfig): Promise<Answer> {
    if (!request.isSignIn) {
      await this.waitForToken();
    }
    if (request.checksInput) {
      await session.keep(this.hasLastingToken());
    }
    return (await this.http.request<Answer>(request)).data;
  }

  private async hasNewToken(config: InternalAxiosRequestConfig): Promise<boolean> {
    const refused = config.headers.get('Authorization');
    if (typeof refused !== 'string' || config.isSignIn || config.checksInput) {
      return false;
    }
    const hasNewToken = await this.replaceToken(refused);
    // The next person's token must not carry this request.
    return hasNewToken && config.isSessionOpen?.() === true;
  }

  private async renewToken(): Promise<void> {
    if (!this.authStoreContext) {
      throw new Error('Nobody keeps the new token');
    }
    await this.authStoreContext.renewToken();
    this.renewedAt = Date.now();
  }

  /** Opens the no-internet dialog, but not again and again over the same screen. */
  private showFailure(isUnreachable: boolean): void {
    const topRoute = this.navigationRef?.getRootState()?.routes.at(-1)?.name;
    const isNewScreen = topRoute !== this.currentStack && this.currentStack !== NO_INTERNET_ROUTE;
    if (
      isUnreachable &&
      (!this.authToken || this.currentStack === 'VerificationCode' || isNewScreen)
    ) {
      this.navigationRef?.navigate(NO_INTERNET_ROUTE);
    }
    this.currentStack = topRoute;
  }

  private forceLogout(): void {
    const steps = [
      async () => this.userStoreContext?.clearUserdata(),
      async () => this.userStoreContext?.logoutUser(),
      async () => this.authStoreContext?.resetToken(),
      async () => this.peripheralStoreContext?.disconnect(),
    ];
    // Side by side: none of them may keep the others from ending the session.
    for (const step of steps) {
      unawaited('Forcing the log-out', step());
    }
  }

  private settleQueuedTask(config: {queuedTaskId?: string} | undefined, isAnswered: boolean) {
    if (config?.queuedTaskId) {
      this.requestRetryService.settleFirstSend(config.queuedTaskId, isAnswered);
    }
  }

  private getSessionHeaders(): Record<string, string> {
    const language = this.rootStoreContext?.language;
    return {
      ...(this.authToken && {Authorization: this.authToken}),
      ...(language && {translation: language}),
    };
  }

  private getSender(): Sender | undefined {
    const userId = this.userStoreContext?.currentUser?.userId;
    const Authorization = this.authToken;
    return Authorization && this.isTokenSettled && userId
      ? {userId: String(userId), headers: {...this.getSessionHeaders(), Authorization}}
      : undefined;
  }
}

export const ApiService = new RestClient();
