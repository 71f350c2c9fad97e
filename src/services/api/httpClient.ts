import axios, {
  AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  type CreateAxiosDefaults,
} from 'axios';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {settings} from '@/platform/settings';
import {isWebPage} from '@/services/refusals';

/** Otherwise what was sent would count as delivered. */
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
  // Otherwise the client keeps the adapter of this moment, whatever takes its place later.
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
