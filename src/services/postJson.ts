import {isForeignAnswer} from './refusals';

/** ms. Some phones would wait for a silent server for ever. */
const TIMEOUT = 60_000;

/**
 * Posts to an outside service that is no part of the backend, and gives whatever it answers. Rejects for a web page
 * that came in its place: otherwise what was sent would count as delivered.
 */
export async function postJson(
  url: string,
  headers: Record<string, string>,
  body: unknown,
): Promise<Response> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIMEOUT);
  try {
    const response = await fetch(url, {
      method: 'POST',
      headers: {'Content-Type': 'application/json', ...headers},
      body: JSON.stringify(body),
      signal: controller.signal,
    });
    if (isForeignAnswer(response.status, await response.text())) {
      throw new Error('A web page came in place of an answer');
    }
    return response;
  } finally {
    clearTimeout(timer);
  }
}
