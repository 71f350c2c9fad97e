import type {IncomingHttpHeaders, IncomingMessage, ServerResponse} from 'node:http';

export type Fields = Record<string, unknown>;

/** A request as a service reads it. */
export interface Call {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** What the JSON body says, or the bytes of a film; undefined without one. */
  body: unknown;
}

/** What a service does for "METHOD /path". The result is the answer's body. */
export type Routes = Record<string, (call: Call) => unknown>;

/** Thrown by whoever finds a reason to refuse a request. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: Fields;

  constructor(status: number, message: string, body: Fields = {}) {
    super(message);
    this.status = status;
    this.body = {message, ...body};
  }
}

export interface Answer {
  status: number;
  body: unknown;
  /** JSON unless given. */
  contentType?: string;
}

/** The answer to a request that failed, for a reason of its own or for a fault in the simulator. */
export const toRefusal = (reason: unknown): Answer => {
  if (reason instanceof Refusal) {
    return reason;
  }
  console.error(reason);
  return {status: 500, body: {message: 'The simulator failed. Its own output says why.'}};
};

/** Bytes of JSON, and of anything else. */
const LARGEST_BODY = 5_000_000;
const LARGEST_FILE = 300_000_000;

export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const toFields = (value: unknown): Fields => (isFields(value) ? value : {});

export const toList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** A text member of a body, without blanks around it; empty when it is missing. */
export const readText = (body: unknown, name: string): string => {
  const value = toFields(body)[name];
  return typeof value === 'string' ? value.trim() : '';
};

export const readPath = ({url}: IncomingMessage): string => (url ?? '/').split('?')[0] ?? '/';

/** The app says in the address of a page which language it speaks. */
export const readQuery = ({url}: IncomingMessage): URLSearchParams =>
  new URL(url ?? '/', 'http://simulator').searchParams;

export const readLocale = (request: IncomingMessage): string | null =>
  readQuery(request).get('lang') ?? request.headers['accept-language'] ?? null;

/** A request that comes from beside the simulator instead of over HTTP. */
export const createCall = (
  method: string,
  url: string,
  headers: Record<string, unknown>,
  body: unknown,
): Call => {
  const {host, pathname, searchParams} = new URL(url);
  const named = Object.entries(headers).map(([name, value]) => [name.toLowerCase(), String(value)]);
  return {
    method: method.toUpperCase(),
    path: pathname,
    query: searchParams,
    headers: {host, ...Object.fromEntries(named)},
    body,
  };
};

export const readCall = async (request: IncomingMessage): Promise<Call> => {
  const {pathname, searchParams} = new URL(request.url ?? '/', 'http://simulator');
  const isFilm = request.headers['content-type']?.startsWith('video/');
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request) {
    chunks.push(chunk);
    length += chunk.length;
    if (length > (isFilm ? LARGEST_FILE : LARGEST_BODY)) {
      throw new Refusal(413, 'The body is too large');
    }
  }
  const bytes = Buffer.concat(chunks);
  const call = {
    method: request.method ?? 'GET',
    path: pathname,
    query: searchParams,
    headers: request.headers,
  };
  if (isFilm) {
    return {...call, body: bytes};
  }
  try {
    return {...call, body: length > 0 ? JSON.parse(bytes.toString()) : undefined};
  } catch {
    throw new Refusal(400, 'The body is not JSON');
  }
};

export const toJson = (body: unknown = {}): string => JSON.stringify(body);

export const sendJson = (
  response: ServerResponse,
  status: number,
  body?: unknown,
  contentType = 'application/json',
): void => {
  response
    .writeHead(status, {
      'Content-Type': contentType,
      'Cache-Control': 'no-store',
      // Of the world's clock, which can run ahead of the machine's.
      Date: new Date().toUTCString(),
    })
    .end(toJson(body));
};

export const sendPage = (response: ServerResponse, html: string): void => {
  response.writeHead(200, {'Content-Type': 'text/html; charset=utf-8'}).end(html);
};
