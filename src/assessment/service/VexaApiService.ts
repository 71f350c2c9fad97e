import axios, {type AxiosResponse, isAxiosError} from 'axios';
import {ErrorCodes} from '@/constants/apiConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {settings} from '@/platform/settings';
import {ApiService} from '@/services/api/ApiService';
import {describeBody, hideRequest} from '@/services/api/exchangeLog';
import {createClient} from '@/services/api/httpClient';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import {redactValue} from '@/utils/maskers';
import {withTimeout} from '@/utils/withTimeout';
import {MAX_ASSET_LOADER_RETRY_ATTEMPTS} from '../constants/limits';
import {AssetsLoaderService} from './AssetsLoaderService';

export interface RequestOptions {
  /** Whether an answer with this status counts as one. Only 2xx do unless given. */
  validateStatus?: (status: number) => boolean;
  /** After a failure the same request will be made again. */
  isRepeated?: boolean;
  /** ms; 30 s unless given. */
  timeout?: number;
  /** The answer says what was found about the user's body. No log holds it. */
  hasFindings?: boolean;
}

/** Hears after every exchange whether the service could be reached, and whether it will be asked again. */
type ServerListener = (isReachable: boolean, isRepeated: boolean) => void;

/** A refusal is an answer, too. Whoever asks checks what it says. */
export const BELOW_500: RequestOptions = {validateStatus: status => status < 500};

const AUTHORIZATION = 'Authorization';
/** Android sends a server five requests at a time: some that never end would hold up all others. ms */
const REQUEST_TIMEOUT = 30_000;
/** After that an answer is shown without its media. ms */
const MEDIA_TIMEOUT = 20_000;

/** The one client of the assessment service. It sends and reads keys as they are. */
class AssessmentClient {
  /** "Bearer " and the user's token, as the app has handed it over. */
  authToken: string | undefined;
  serverCallback: ServerListener | undefined;
  private readonly http = createClient({
    baseURL: settings.VEXA_BASE_URL,
    timeout: REQUEST_TIMEOUT,
  });

  setAuthToken(token?: string | null): void {
    this.authToken = token ? `Bearer ${token}` : undefined;
  }

  getAuthToken(): string {
    return this.authToken?.replace('Bearer ', '') ?? '';
  }

  addServerListener(listener: ServerListener): void {
    this.serverCallback = listener;
  }

  removeServerListener(): void {
    this.serverCallback = undefined;
  }

  get(path: string, options?: RequestOptions): Promise<unknown> {
    return this.send('get', path, undefined, options);
  }

  post(path: string, body: object, options?: RequestOptions): Promise<unknown> {
    return this.send('post', path, body, options);
  }

  patch(path: string, body: object, options?: RequestOptions): Promise<unknown> {
    return this.send('patch', path, body, options);
  }

  delete(path: string, options?: RequestOptions): Promise<unknown> {
    return this.send('delete', path, undefined, options);
  }

  /** Gives the answer when the phone has the media that it names, or can't get them. */
  async requestWithAssetLoaderMiddleware(request: () => Promise<unknown>): Promise<unknown> {
    const answer = await request();
    await withTimeout(loadMedia(answer), MEDIA_TIMEOUT, 'Loading the media').catch(() => {});
    return answer;
  }

  private async send(
    method: string,
    url: string,
    data: object | undefined,
    {isRepeated = false, validateStatus, timeout, hasFindings}: RequestOptions = {},
  ): Promise<unknown> {
    const exchange = () =>
      this.http.request({
        method,
        url,
        data,
        headers: this.authToken ? {[AUTHORIZATION]: this.authToken} : {},
        ...(validateStatus && {validateStatus}),
        ...(timeout && {timeout}),
      });
    await ApiService.waitForToken();
    // Not every way to this request leads over a page that hands the token over.
    this.authToken ||= ApiService.authToken;
    const isSameVisit = MobileDevice.trackVisit();
    const isSessionOpen = session.track();
    let response: AxiosResponse;
    try {
      response = await exchange().catch(async error => {
        // Phones cut off the requests of an app that they freeze.
        const isCutOff = !error.response && !isSameVisit() && isSessionOpen();
        if (isCutOff || (await this.hasNewToken(isSessionOpen, error.response))) {
          return exchange();
        }
        throw error;
      });
      if (await this.hasNewToken(isSessionOpen, response)) {
        response = await exchange();
      }
    } catch (error) {
      this.serverCallback?.(false, isRepeated);
      if (isAxiosError(error)) {
        hideRequest(error);
      }
      throw error;
    }
    logExchange(response, hasFindings);
    this.serverCallback?.(true, isRepeated);
    return response.data;
  }

  /** The user's token can expire while they film. */
  private async hasNewToken(
    isSessionOpen: () => boolean,
    answer?: AxiosResponse,
  ): Promise<boolean> {
    // Meanwhile another request may have brought a new token.
    const refused = answer?.config.headers.get(AUTHORIZATION);
    if (answer?.status !== ErrorCodes.UNAUTHORIZED || typeof refused !== 'string') {
      return false;
    }
    const isReplaced = await ApiService.replaceToken(refused);
    if (!isReplaced || !ApiService.authToken || !isSessionOpen()) {
      return false;
    }
    this.authToken = ApiService.authToken;
    return true;
  }
}

async function loadMedia(answer: unknown): Promise<void> {
  for (let pass = 0; pass <= MAX_ASSET_LOADER_RETRY_ATTEMPTS; pass += 1) {
    if (AssetsLoaderService.assetsReady(answer)) {
      return;
    }
    await AssetsLoaderService.loadAllAssets(answer);
  }
}

function logExchange({config, data: answer}: AxiosResponse, hasFindings = false): void {
  const {method, data} = config;
  const {[AUTHORIZATION]: _, ...headers} = config.headers.toJSON();
  Logger.log(LogSeverity.INFO, LogTag.VEXA, QAEvents.NETWORK_REQUEST, {
    [LogEventProps.REQUEST]: {method, url: axios.getUri(config), headers, data},
    [LogEventProps.RESPONSE]: hasFindings ? redactValue() : describeBody(answer),
  });
}

export const VexaApiService = new AssessmentClient();
