import {mock} from 'node:test';
import {createHousehold} from '../sensor/household.ts';
import {Simulator} from '../server/simulator.ts';
import {AppRun, CUT_OFF} from './AppRun.ts';
import type {Bundle} from './Bundle.ts';
import type {KeptData, PhoneBuild, PhoneSetup} from './PhoneSetup.ts';

/** The same day for each run, a Monday morning. */
const BEGINNING = Date.UTC(2027, 0, 4, 9);

/** ms */
const LOOK_INTERVAL = 100;
const TYPING_TIME = 1000;
const LONGEST_WAIT = 60_000;
/** How long the app may run for a push message. */
const PUSH_TIME = 10_000;
/** Steps in which time passes while somebody looks at the app, and while nobody does. */
const STEP = 1;
const LARGE_STEP = 50;

/**
 * A phone that runs a release bundle within a simulated world. Time stands still, for the world too,
 * unless it is told to pass.
 */
export class Phone {
  /** What went wrong, with the places in the app's files. */
  readonly errors: string[] = [];
  readonly simulator = new Simulator(createHousehold);
  private readonly bundle: Bundle;
  private readonly build: PhoneBuild;
  private app: AppRun | undefined;
  /** What the last run of the app has stored. */
  private kept: KeptData | undefined;
  private plan: {at: number; work: () => Promise<void>} | undefined;

  private constructor(bundle: Bundle, build: PhoneBuild) {
    this.bundle = bundle;
    this.build = build;
  }

  /** Opens the app on a new phone. */
  static async start(bundle: Bundle, build: PhoneBuild): Promise<Phone> {
    mock.timers.enable({apis: ['setTimeout', 'setInterval', 'Date'], now: BEGINNING});
    const phone = new Phone(bundle, build);
    await phone.openApp();
    return phone;
  }

  /** What the user can read on the page, wherever it is scrolled to. */
  async readTexts(): Promise<unknown[]> {
    const texts = await this.order('readTexts');
    return Array.isArray(texts) ? texts : [];
  }

  get os(): PhoneSetup['os'] {
    return this.bundle.os;
  }

  /** What the app has sent through lasting connections. */
  get socketMessages(): readonly string[] {
    return this.app?.line.socketMessages ?? [];
  }

  stop(): void {
    void this.app?.stop();
    mock.timers.reset();
  }

  async passTime(ms: number): Promise<void> {
    for (let passed = 0; passed < ms; ) {
      await this.followPlan();
      await this.app?.deliver();
      const step = this.app?.isInFront ? STEP : LARGE_STEP;
      mock.timers.tick(step);
      passed += step;
    }
    await this.app?.deliver();
  }

  /** Does it once so many ms have passed, in the middle of whatever goes on then. */
  planIn(ms: number, work: () => Promise<void>): void {
    this.plan = {at: Date.now() + ms, work};
  }

  order(name: string, ...args: unknown[]): Promise<unknown> {
    return Promise.resolve(this.app?.order(name, ...args));
  }

  /** The user taps on the app's icon. */
  async openApp(): Promise<void> {
    this.app ??= await this.startApp('in front');
    await this.app.open();
  }

  /** The user does something else. Soon the phone freezes the app, and wakes it when its sensor has news. */
  async leaveApp(): Promise<void> {
    await this.app?.leave();
  }

  /** The phone needs the app's memory. Nothing is left but what the app has stored. */
  async endApp(): Promise<void> {
    this.kept = (await this.order('keepData')) as KeptData;
    await this.app?.stop();
    this.app = undefined;
  }

  /** Lets the app run for some seconds, behind others. */
  async receivePush(): Promise<void> {
    this.app ??= await this.startApp('in the background');
    this.app.wakeFor(PUSH_TIME);
  }

  /** Android draws the app anew, as after a change of the text size. The old pages go so many ms later. */
  async redrawApp(overlap = 20): Promise<void> {
    await this.order('redrawApp', overlap);
  }

  /** Lets time pass until the user sees the text or the control. */
  waitFor(text: string): Promise<void> {
    return this.waitUntil('shows', text);
  }

  /** Waits for a web page and lets it tell the app something. */
  tellFromPage(message: string): Promise<void> {
    return this.waitUntil('tellFromPage', message);
  }

  /** Waits for the control and taps on it. */
  tap(label: string): Promise<void> {
    return this.waitUntil('tap', label);
  }

  /** Waits for the field, writes into it and presses Enter. */
  async type(label: string, text: string): Promise<void> {
    await this.waitFor(label);
    await this.order('edit', label, text, ['topFocus', 'topChange']);
    await this.passTime(TYPING_TIME);
    await this.checkTexts();
    await this.order('edit', label, text, ['topSubmitEditing', 'topBlur']);
  }

  /** Notes, once each, which texts on the page end in the middle. */
  async checkTexts(): Promise<void> {
    const texts = await this.order('findCutTexts');
    const faults = Array.isArray(texts) ? texts.map(text => `"${text}" is cut`) : [];
    this.errors.push(...faults.filter(fault => !this.errors.includes(fault)));
  }

  /** Gives the order again and again until it succeeds. */
  private async waitUntil(name: string, text: string): Promise<void> {
    let answer: unknown;
    for (let waited = 0; waited < LONGEST_WAIT; waited += LOOK_INTERVAL) {
      answer = await this.order(name, text);
      if (answer === true) {
        return;
      }
      await this.passTime(LOOK_INTERVAL);
    }
    const texts = await this.readTexts();
    throw new Error(`"${text}" ${answer}. The page shows only ${JSON.stringify(texts)}`);
  }

  private async followPlan(): Promise<void> {
    const {plan} = this;
    if (plan && Date.now() >= plan.at) {
      this.plan = undefined;
      await plan.work();
    }
  }

  private async startApp(place: 'in front' | 'in the background'): Promise<AppRun> {
    const app = new AppRun(this.bundle, this.simulator, (message, stack) =>
      this.noteError(message, stack),
    );
    await app.start(this.build, place, this.kept);
    return app;
  }

  private noteError(message: string, stack: string): void {
    // The app may say that it could not send its log.
    if (message.includes(CUT_OFF)) {
      return;
    }
    // React adds the long way down to the component.
    const [reason = message] = message.split('\n\nThis error is located at');
    this.errors.push([reason, ...this.bundle.explain(stack)].join('\n    in '));
  }
}
