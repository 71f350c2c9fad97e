import {expect, type Page} from '@playwright/test';

/** What passwords, tokens and codes are called in the requests to the backend and in its answers. */
const NAMES = [
  'password',
  'jwt',
  'token',
  'accessToken',
  'firebaseToken',
  'firebase_token',
  'phoneCode',
  'phone_code',
  'otp',
];
/** A code like this can't be told from a user's id or a port. */
const AMBIGUOUS = /^(10|42)\d\d$/;
/** The log is sent at least this often, in ms. */
const LOG_INTERVAL = 300_000;

/** Learns the user's secrets from the backend's traffic, and finds them where they don't belong. */
export class SecretWatch {
  private readonly secrets = new Set<string>();
  /** What the app wrote to the console and sent to any service but the backend. */
  private readonly told: string[] = [];

  constructor(private readonly page: Page) {
    page.on('console', message => this.told.push(message.text()));
    page.on('request', request => {
      const body = request.postData() ?? '';
      if (isForBackend(request.url())) {
        this.learn(body);
      } else {
        this.told.push(request.url(), body);
      }
    });
    page.on('response', async response => {
      if (isForBackend(response.url())) {
        this.learn(await response.text().catch(() => ''));
      }
    });
  }

  async expectNoLeak(): Promise<void> {
    // Sometimes everything has been sent before.
    const rest = this.page.waitForRequest('**/logs', {timeout: 1000}).catch(() => {});
    await this.page.clock.fastForward(LOG_INTERVAL);
    await rest;
    const stored = await this.page.evaluate(() =>
      Object.entries(localStorage).filter(([key]) => !key.includes(':secure:')),
    );
    const texts = [...this.told, JSON.stringify(stored)];
    expect(this.secrets.size).toBeGreaterThan(0);
    for (const secret of this.secrets) {
      const pattern = new RegExp(`(?<![\\w.*-])${RegExp.escape(secret)}(?![\\w-])`);
      expect(texts.filter(text => pattern.test(text))).toEqual([]);
    }
  }

  private learn(json: string): void {
    if (!json.startsWith('{')) {
      return;
    }
    JSON.parse(json, (name, value) => {
      if (NAMES.includes(name) && typeof value === 'string' && value && !AMBIGUOUS.test(value)) {
        this.secrets.add(value);
      }
      return value;
    });
  }
}

/** The maker's web pages take part in the user's session. */
const isForBackend = (url: string) =>
  /^(\/worlds\/[^/]+)?\/(api|pages)\//.test(new URL(url).pathname);
