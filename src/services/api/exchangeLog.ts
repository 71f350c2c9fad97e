import type {AxiosError, AxiosResponse, InternalAxiosRequestConfig} from 'axios';
import {LogEventProps} from '@/constants/logEventProps';
import {mapValues} from '@/utils/mapValues';
import {maskToken, redactValue} from '@/utils/maskers';
import {tryParseJSON} from '@/utils/masking';
import {isPlainObject} from '@/utils/objects';

/** Tokens and codes by name, without regard to letter case, "_" and "-". */
const SECRETS = [
  'authorization',
  'jwt',
  'firebasetoken',
  'token',
  'accesstoken',
  'phonecode',
  'otp',
];

const isSecret = (key: string) => SECRETS.includes(key.replace(/[_-]/g, '').toLowerCase());

const maskSecret = (value: unknown) =>
  value === null || value === undefined ? value : maskToken(String(value));

/** A deep copy in which tokens and codes can't be read. The Logger masks personal data itself. */
export function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(withoutSecrets);
  }
  if (!isPlainObject(value)) {
    return value;
  }
  const fields = Object.entries(value).map(([key, field]) => [
    key,
    isSecret(key) ? maskSecret(field) : withoutSecrets(field),
  ]);
  return Object.fromEntries(fields);
}

/** A body that is no JSON, such as a server's error page, may repeat anything, passwords too. */
export const describeBody = (body: unknown) =>
  typeof body === 'string' && body ? redactValue() : body;

/** So may each text in the answer of a server that has failed. */
function describeFailure(body: unknown): unknown {
  if (Array.isArray(body)) {
    return body.map(describeFailure);
  }
  return isPlainObject(body) ? mapValues(body, describeFailure) : describeBody(body);
}

const ABOUT_PAIN = /^\/(playlist\/feedback|questionnaire|care-plan\/switch)(\/|$)/;

/** How much it hurts, and where, is nobody's business but the backend's. */
const withoutPain = ({url = ''}: InternalAxiosRequestConfig, content: unknown) =>
  ABOUT_PAIN.test(url) ? redactValue() : content;

const describeRequest = (config: InternalAxiosRequestConfig) => {
  const {method, url, baseURL, headers, params, data, timeout} = config;
  return {
    method,
    url,
    baseURL,
    headers: headers.toJSON(),
    params: withoutPain(config, params),
    data: withoutPain(config, describeBody(typeof data === 'string' ? tryParseJSON(data) : data)),
    timeout,
  };
};

export const describeExchange = ({config, data}: AxiosResponse) =>
  withoutSecrets({
    [LogEventProps.REQUEST]: describeRequest(config),
    [LogEventProps.RESPONSE]: withoutPain(config, describeBody(data)),
  });

export const describeServerError = ({status, headers, data, config}: AxiosResponse) =>
  withoutSecrets({
    status,
    headers: {...headers},
    data: withoutPain(config, describeFailure(data)),
    config: describeRequest(config),
  });

/** Consoles print errors with all that they hold; so they leave out the request with its token. */
export function hideRequest(error: AxiosError): void {
  for (const holder of [error, error.response ?? {}]) {
    for (const name of ['config', 'request'].filter(property => property in holder)) {
      Object.defineProperty(holder, name, {enumerable: false});
    }
  }
}
