import {isOwnPage} from './ownPages';

interface PageOptions {
  /** Given to pages of our own only. */
  token?: string | null;
  /** Added to the address as its query. */
  parameters: Readonly<Record<string, string>>;
}

/** The address that a page is opened under. */
export function getFullUrl(url: string, {token, parameters}: PageOptions): string {
  const pairs = Object.entries(parameters);
  if (token && isOwnPage(url)) {
    pairs.unshift(['token', token]);
  }
  return pairs.reduce(
    (address, [name, value]) =>
      `${address}${address.includes('?') ? '&' : '?'}${name}=${encodeURIComponent(value)}`,
    url,
  );
}
