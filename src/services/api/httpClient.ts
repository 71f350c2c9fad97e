import axios, {
  AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  type CreateAxiosDefaults,
} from 'axios';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {settings} from '@/platform/settings';
import {isWebPage} from '@/services/refusals';

/** A web page in place of an answer comes from a network's log-in, for example. The server hasn't got what was sent. */
function refuseWebPage(response: AxiosResponse): AxiosResponse {
  if (isWebPage(response.data)) {
    const {config, request} = response;
    const message = 'A web page came in place of an answer';
    throw new AxiosError(message, AxiosError.ERR_BAD_RESPONSE, config, request, response);
  }
  return response;
}

/** For services that answer in JSON. */
export function createClient(defaults: CreateAxiosDefaults): AxiosInstance {
  const client = axios.create(defaults);
  // Without an adapter of its own the client takes the default one at each request, also one that a test has set.
  client.defaults.adapter = undefined;
  client.interceptors.response.use(refuseWebPage);
  return client;
}

/** What every request to the backend has in common. */
export const createHttpClient = (): AxiosInstance =>
  createClient({
    baseURL: settings.BASE_URL,
    timeout: BASE_API_TIMEOUT,
    headers: {contentType: 'application/json'},
    // A list becomes "key=1&key=2".
    paramsSerializer: {indexes: null},
  });
