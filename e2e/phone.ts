import {randomUUID} from 'node:crypto';
import {test as base, expect, type Page} from '@playwright/test';
import type {Raise} from '../simulator/sensor/body';
import type {SensorSwitches} from '../simulator/sensor/SimulatedSensor';
import type {Verdict} from '../simulator/server/assessment/Assessments';
import type {Fault} from '../simulator/server/faults';
import type {SensorState} from '../simulator/server/sensorRoutes';
import type {PhoneSwitches} from '../src/platform/simulatedPhone';
import {SecretWatch} from './secrets';

export type Brand = 'orvello' | 'razareruvad';

type Work = (...values: unknown[]) => void;
type StartTimer = (work: Work, delay?: number, ...values: unknown[]) => unknown;

/** Playwright's clock keeps to itself what a timer throws. */
function reportTimerErrors(): void {
  for (const name of ['setTimeout', 'setInterval', 'requestAnimationFrame'] as const) {
    const start: StartTimer = window[name];
    const startReported: StartTimer = (work, ...options) =>
      start(
        (...values) => {
          try {
            work(...values);
          } catch (error) {
            reportError(error);
          }
        },
        ...options,
      );
    Object.assign(window, {[name]: startReported});
  }
}

/** A phone for one test, in a world of its own, with the app just started. */
export class Phone {
  private readonly world = randomUUID();

  private constructor(private readonly page: Page) {}

  static async start(page: Page, brand: Brand, switches?: Partial<PhoneSwitches>): Promise<Phone> {
    await page.clock.install();
    await page.addInitScript(reportTimerErrors);
    if (switches) {
      await page.addInitScript(
        stored => localStorage.setItem('simulated-phone-1', stored),
        JSON.stringify(switches),
      );
    }
    const phone = new Phone(page);
    await page.goto(`/phone?${new URLSearchParams({brand, world: phone.world})}`);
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

  /** Signs in to Velmo Kindra. */
  async signIn(phoneNumber: string): Promise<void> {
    await this.page.getByLabel('Phone number').pressSequentially(phoneNumber);
    await this.page.keyboard.press('Enter');
    const code = await this.readCode(`+1${phoneNumber}`);
    await this.page.getByLabel('Enter your verification code').pressSequentially(code);
  }

  /** The newest code that the backend has sent to the number or the address. */
  async readCode(to: string): Promise<string> {
    let code: string | undefined;
    await expect(async () => {
      const state = await this.page.request.get(`/worlds/${this.world}/control/state`);
      const {messages}: {messages: {to: string; code: string}[]} = await state.json();
      code = messages.find(message => message.to === to)?.code;
      expect(code).toBeDefined();
    }).toPass();
    return code ?? '';
  }

  /**
   * Lets time pass until the text shows. The sensor lives by its own clock, so the phone's runs on
   * slowly unless the sensor is off.
   */
  async waitFor(text: string, {isSensorOff = false} = {}): Promise<void> {
    await expect(async () => {
      if (isSensorOff) {
        await this.page.clock.fastForward(9000);
      }
      // The app takes a leap for a frozen phone, and gives what ended in it another second.
      await this.page.clock.runFor(1000);
      await expect(this.page.getByText(text).last()).toBeVisible({timeout: 50});
    }).toPass({intervals: [0]});
  }

  /** From now on time passes so many times faster: for the phone, the sensor and the backend. */
  async setPace(pace: number): Promise<void> {
    await this.order('pace', {pace});
  }

  /** Turns the sensor that lies beside the phone. */
  turnSensor(switches: Partial<SensorSwitches>): Promise<void> {
    return this.order('sensor/turn', switches);
  }

  /** The sensor's wearer does an exercise. */
  raiseSensor(raise: Partial<Raise>): Promise<void> {
    return this.order('sensor/raise', raise);
  }

  /** What the newest alert settings, which the sensor has been given, say in words. */
  async readAlertSettings(): Promise<string | undefined> {
    const state = await this.page.request.get(`/worlds/${this.world}/control/state`);
    const {sensors}: {sensors: SensorState[]} = await state.json();
    return sensors[0]?.log.find(({title}) => title === 'write alert settings')?.note;
  }

  /** Says what the analysis finds in a recording of the assessment, by names like "FULL_SQUAT_Any_R". */
  judgeSet(name: string, verdict: Verdict): Promise<void> {
    return this.order('verdicts', {[name]: verdict});
  }

  /** The coach of the user writes to them. */
  writeAsCoach(user: number, text: string): Promise<void> {
    return this.order('coach', {text}, `user=${user}`);
  }

  /** The next "METHOD /path" to the backend meets the fault. */
  async breakNextRequest(request: string, fault: Fault): Promise<void> {
    await this.order('faults', {[request]: {...fault, isOnce: true}});
  }

  /** Does what the control panel could do. */
  private async order(what: string, data: object, to = 'id=02:00:00:00:00:01'): Promise<void> {
    const url = `/worlds/${this.world}/control/${what}?${to}`;
    await this.page.request.post(url, {data});
  }
}

/**
 * No journey may meet an error that nobody catches, and each ends with a look for passwords, tokens and codes in
 * the wrong places.
 */
const test = base.extend({
  page: async ({page}, use, testInfo) => {
    const watch = new SecretWatch(page);
    const errors: Error[] = [];
    // Browsers go on after one. Phones close the app.
    page.on('pageerror', error => errors.push(error));
    await use(page);
    expect(errors).toEqual([]);
    if (testInfo.status === testInfo.expectedStatus) {
      await watch.expectNoLeak();
    }
  },
});

export {expect, test};
