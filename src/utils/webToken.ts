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
