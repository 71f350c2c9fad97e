import {isPlainObject, type PlainObject} from './objects';

/** What a web token says; nothing when it can't be read. Whether it is genuine only its server knows. */
export function readWebToken(token: string): PlainObject {
  try {
    const [, content = ''] = token.split('.');
    const claims = JSON.parse(atob(content.replace(/-/g, '+').replace(/_/g, '/')));
    return isPlainObject(claims) ? claims : {};
  } catch {
    return {};
  }
}

const TOKEN_IN_QUERY = /([?&]token=)[^&#]*/g;

/** Pages of the portal get the session token in their query. */
export const replaceTokenInQuery = (url: string, token: string): string =>
  url.replace(TOKEN_IN_QUERY, (_, name: string) => `${name}${encodeURIComponent(token)}`);

/** The address as it may be reported and compared. */
export const hideTokenInQuery = (url: string): string => replaceTokenInQuery(url, '');
