import axios, {type AxiosInstance, type CreateAxiosDefaults} from 'axios';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {settings} from '@/platform/settings';

export function createClient(defaults: CreateAxiosDefaults): AxiosInstance {
  const client = axios.create(defaults);
  // Otherwise the client keeps the adapter of this moment, whatever takes its place later.
  client.defaults.adapter = undefined;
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
