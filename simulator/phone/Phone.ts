import {mock} from 'node:test';
import {fileURLToPath} from 'node:url';
import {getErrorMessage} from '../../src/utils/getErrorMessage.ts';
import {createHousehold} from '../sensor/household.ts';
import {Simulator} from '../server/simulator.ts';
import type {Bundle} from './Bundle.ts';
import {type Engine, startHermes, startNodeEngine} from './engines.ts';
import {linkModules} from './linkModules.ts';
import type {MachineMessage, PhoneMessage} from './messages.ts';
import type {PhoneBuild} from './PhoneSetup.ts';
import {PhoneLine, type WorldLine} from './worldLine.ts';

/** The bundle's lines come first, so that a trace tells them from those of the native side. */
const LINES_OF_BUNDLE = 100_000;
const NATIVE_SIDE = fileURLToPath(new URL('native/main.ts', import.meta.url));
const nativeSide = '\n'.repeat(LINES_OF_BUNDLE) + linkModules(NATIVE_SIDE);

/** The same day for each run, a Monday morning. */
const BEGINNING = Date.UTC(2027, 0, 4, 9);

/** ms */
const LOOK_INTERVAL = 100;
const TYPING_TIME = 100;
const LONGEST_WAIT = 60_000;

const {setImmediate} = globalThis;
const finishPromises = () => new Promise(resolve => setImmediate(resolve));

/**
 * A phone that runs a release bundle within a simulated world. Time stands still, for the world too,
 * unless it is told to pass.
 */
export class Phone {
  /** What went wrong, with the places in the app's files. */
  readonly errors: string[] = [];
  readonly simulator = new Simulator(createHousehold);
  readonly line = new PhoneLine(this.simulator, radio => this.news.push({kind: 'news', radio}));
  private readonly bundle: Bundle;
  private engine: Engine | undefined;
  /** What the phone has not been told yet. */
  private news: MachineMessage[] = [];
  private readonly timers = new Map<number, ReturnType<typeof setTimeout>>();
  private result: unknown;

  private constructor(bundle: Bundle) {
    this.bundle = bundle;
  }

  /** Opens the app on a new phone. */
  static async start(bundle: Bundle, build: PhoneBuild): Promise<Phone> {
    mock.timers.enable({apis: ['setTimeout', 'setInterval', 'Date'], now: BEGINNING});
    const phone = new Phone(bundle);
    await phone.open(build);
    return phone;
  }

  /** What a screen reader could say, from top to bottom. */
  async readTexts(): Promise<unknown[]> {
    const texts = await this.order('readTexts');
    return Array.isArray(texts) ? texts : [];
  }

  private async open(build: PhoneBuild): Promise<void> {
    const options = {nativeSide, onMessage: (message: PhoneMessage) => this.take(message)};
    const {HERMES} = process.env;
    this.engine = await (HERMES ? startHermes(HERMES, options) : startNodeEngine(options));
    await this.order('switchOn', {...build, os: this.bundle.os});
    try {
      await this.engine.run(this.bundle.code);
    } catch (error) {
      this.noteError(getErrorMessage(error), error instanceof Error ? (error.stack ?? '') : '');
      return;
    }
    await this.order('openApp');
  }

  stop(): void {
    this.engine?.stop();
    mock.timers.reset();
  }

  async passTime(ms: number): Promise<void> {
    for (let passed = 0; passed < ms; passed += 1) {
      await this.tellNews();
      mock.timers.tick(1);
    }
    await this.tellNews();
  }

  async order(name: string, ...args: unknown[]): Promise<unknown> {
    this.news.push({kind: 'order', name, args});
    await this.tellNews();
    return this.result;
  }

  /** Lets time pass until the text or the control is there. */
  waitFor(text: string): Promise<void> {
    return this.waitUntil('shows', text);
  }

  /** Waits for a web page and lets it tell the app something. */
  tellFromPage(message: string): Promise<void> {
    return this.waitUntil('tellFromPage', message);
  }

  /** Waits for the control and taps on it. */
  async tap(label: string): Promise<void> {
    await this.waitFor(label);
    await this.order('tap', label);
  }

  /** Waits for the field, writes into it and presses Enter. */
  async type(label: string, text: string): Promise<void> {
    await this.waitFor(label);
    await this.order('edit', label, text, ['topFocus', 'topChange']);
    await this.passTime(TYPING_TIME);
    await this.order('edit', label, text, ['topSubmitEditing', 'topBlur']);
  }

  /** Gives the order again and again until it succeeds. */
  private async waitUntil(name: string, text: string): Promise<void> {
    for (let waited = 0; waited < LONGEST_WAIT; waited += LOOK_INTERVAL) {
      if (await this.order(name, text)) {
        return;
      }
      await this.passTime(LOOK_INTERVAL);
    }
    const texts = await this.readTexts();
    throw new Error(`"${text}" is not there. The page shows only ${JSON.stringify(texts)}`);
  }

  private async tellNews(): Promise<void> {
    // The world's own answers may take some promises, too.
    await finishPromises();
    while (this.news.length > 0) {
      const [message, ...others] = this.news;
      this.news = others;
      if (message) {
        await this.engine?.send({...message, now: Date.now()});
      }
    }
  }

  private take(message: PhoneMessage): void {
    switch (message.kind) {
      case 'timer': {
        const {id, delay} = message;
        this.timers.set(
          id,
          setTimeout(() => {
            this.timers.delete(id);
            this.news.push({kind: 'timer', id});
          }, delay),
        );
        break;
      }
      case 'timer cancelled':
        clearTimeout(this.timers.get(message.id));
        this.timers.delete(message.id);
        break;
      case 'error':
        this.noteError(message.message, message.stack);
        break;
      case 'request':
        void this.answer(message.id, message.name, message.args);
        break;
      case 'result':
        this.result = message.value;
        break;
    }
  }

  private async answer(id: number, name: keyof WorldLine, args: unknown[]): Promise<void> {
    try {
      const answer: unknown = await Reflect.apply(this.line[name], this.line, args);
      this.news.push({kind: 'answer', id, answer: JSON.stringify(answer ?? null)});
    } catch (error) {
      this.news.push({kind: 'failure', id, reason: getErrorMessage(error)});
    }
  }

  private noteError(message: string, stack: string): void {
    // React adds the long way down to the component.
    const [reason = message] = message.split('\n\nThis error is located at');
    this.errors.push([reason, ...this.bundle.explain(stack)].join('\n    in '));
  }
}
