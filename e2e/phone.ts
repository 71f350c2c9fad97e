import {test as base, expect, type Page} from '@playwright/test';
import {SecretWatch} from './secrets';

type Brand = 'orvello' | 'razareruvad';

/** A phone of its own for one test, with the app just started. */
export class Phone {
  private constructor(private readonly page: Page) {}

  static async start(page: Page, brand: Brand): Promise<Phone> {
    await page.clock.install();
    const phone = new Phone(page);
    await page.goto(`/phone?brand=${brand}`);
    await phone.skipSplash();
    return phone;
  }

  /** The logo moves for some seconds at every start. */
  async skipSplash(): Promise<void> {
    const splash = this.page.getByRole('img', {name: /^(Orvello|Velmo Kindra)$/});
    await splash.waitFor();
    // The app may still be loading what the splash covers.
    await expect(async () => {
      await this.page.clock.fastForward(6000);
      await expect(this.page.getByRole('button').first()).toBeVisible({timeout: 500});
    }).toPass();
  }

  /** The newest code that the backend has sent to the number or the address. */
  async readCode(to: string): Promise<string> {
    let code: string | undefined;
    await expect(async () => {
      const state = await this.page.request.get('/control/state');
      const {messages}: {messages: {to: string; code: string}[]} = await state.json();
      code = messages.find(message => message.to === to)?.code;
      expect(code).toBeDefined();
    }).toPass();
    return code ?? '';
  }

  /** The next request to the path doesn't reach the backend, or gets the status from it. */
  async breakNextRequest(path: string, status?: number): Promise<void> {
    await this.page.route(
      `**/api${path}`,
      route => (status ? route.fulfill({status, json: {}}) : route.abort()),
      {times: 1},
    );
  }
}

/** Whatever a journey does, it ends with a look for passwords, tokens and codes in the wrong places. */
const test = base.extend({
  page: async ({page}, use, testInfo) => {
    const watch = new SecretWatch(page);
    await use(page);
    if (testInfo.status === testInfo.expectedStatus) {
      await watch.expectNoLeak();
    }
  },
});

export {expect, test};
