import {fileURLToPath} from 'node:url';
import {getErrorMessage} from '../../src/utils/getErrorMessage.ts';
import type {Simulator} from '../server/simulator.ts';
import type {Bundle} from './Bundle.ts';
import {type Engine, finishPromises, startHermes, startNodeEngine} from './engines.ts';
import {Inbox} from './Inbox.ts';
import {linkModules} from './linkModules.ts';
import type {PhoneMessage} from './messages.ts';
import type {KeptData, PhoneBuild} from './PhoneSetup.ts';
import {PhoneLine, type WorldLine} from './worldLine.ts';

/** The bundle's lines come first, so that a trace tells them from those of the native side. */
const LINES_OF_BUNDLE = 100_000;
const NATIVE_SIDE = fileURLToPath(new URL('native/main.ts', import.meta.url));
const nativeSide = '\n'.repeat(LINES_OF_BUNDLE) + linkModules(NATIVE_SIDE);

/** How long phones let an app go on after its user has left it, in ms. */
const GRACE = 5000;
/** How long an iPhone wakes a frozen app for the news of a sensor, in ms. */
const SENSOR_TIME = 10_000;

/** How requests fail that were under way when the phone froze the app. */
export const CUT_OFF = 'The network connection was lost';

type ReportError = (message: string, stack: string) => void;

/** One run of the app, from its start until the phone ends it. */
export class AppRun {
  readonly line: PhoneLine;
  private readonly bundle: Bundle;
  private readonly onError: ReportError;
  private engine: Engine | undefined;
  private readonly inbox = new Inbox();
  private readonly timers = new Map<number, ReturnType<typeof setTimeout>>();
  /** Requests that wait for their answer. */
  private readonly requests = new Set<number>();
  private result: unknown;
  private hasEnded = false;
  /** Whether the user looks at it. */
  isInFront = true;
  private isDrawn = false;
  /** Android freezes no app that works in the background. */
  private isWorking = false;
  private freezing: ReturnType<typeof setTimeout> | undefined;

  constructor(bundle: Bundle, simulator: Simulator, onError: ReportError) {
    this.bundle = bundle;
    this.onError = onError;
    this.line = new PhoneLine(simulator, radio => {
      if (radio.kind !== 'found') {
        this.wakeForSensor();
      }
      this.inbox.put({kind: 'news', radio});
    });
  }

  /** Loads the app, with what it has stored in earlier runs. */
  async start(
    build: PhoneBuild,
    place: 'in front' | 'in the background',
    kept?: KeptData,
  ): Promise<void> {
    const options = {nativeSide, onMessage: (message: PhoneMessage) => this.take(message)};
    const {HERMES} = process.env;
    this.engine = await (HERMES ? startHermes(HERMES, options) : startNodeEngine(options));
    await this.order('switchOn', {...build, os: this.bundle.os}, kept);
    this.isInFront = place === 'in front';
    await this.order('changeAppState', this.isInFront ? 'active' : 'background');
    try {
      await this.engine.run(this.bundle.code);
    } catch (error) {
      this.onError(getErrorMessage(error), error instanceof Error ? (error.stack ?? '') : '');
    }
    // Android draws nothing before its user opens the app.
    if (this.isIphone) {
      await this.draw();
    }
  }

  /** The user taps on the app's icon. */
  async open(): Promise<void> {
    await this.draw();
    if (!this.isInFront) {
      await this.comeBack();
    }
  }

  async stop(): Promise<void> {
    this.hasEnded = true;
    clearTimeout(this.freezing);
    for (const timer of this.timers.values()) {
      clearTimeout(timer);
    }
    this.engine?.stop();
    await this.line.switchOff();
  }

  async order(name: string, ...args: unknown[]): Promise<unknown> {
    this.inbox.put({kind: 'order', name, args});
    await this.deliver();
    return this.result;
  }

  /** Tells the app what has happened since the last time. */
  async deliver(): Promise<void> {
    // The world's own answers may take some promises, too.
    await finishPromises();
    for (let message = this.inbox.take(); message; message = this.inbox.take()) {
      await this.engine?.send({...message, now: Date.now()});
    }
  }

  /** The user looks at something else. */
  async leave(): Promise<void> {
    this.isInFront = false;
    if (this.isIphone) {
      await this.order('changeAppState', 'inactive');
    }
    await this.order('changeAppState', 'background');
    this.rest();
  }

  /** Lets an app that its user has left run for so many ms. */
  wakeFor(ms: number): void {
    if (!this.isInFront && !this.isWorking) {
      this.wake();
      this.freezeIn(ms);
    }
  }

  private async draw(): Promise<void> {
    if (!this.isDrawn) {
      this.isDrawn = true;
      await this.order('openApp');
    }
  }

  /** iPhones let the app catch up before it hears of its user, Android afterwards. */
  private async comeBack(): Promise<void> {
    this.isInFront = true;
    if (this.isIphone) {
      this.wake();
      await this.order('changeAppState', 'active');
    } else {
      this.inbox.put({kind: 'order', name: 'changeAppState', args: ['active']});
      this.wake();
      await this.deliver();
    }
  }

  private get isIphone(): boolean {
    return this.bundle.os === 'ios';
  }

  private wakeForSensor(): void {
    if (this.isIphone) {
      this.wakeFor(SENSOR_TIME);
    }
  }

  private wake(): void {
    clearTimeout(this.freezing);
    this.inbox.release(this.isIphone);
  }

  /** Android's timers rest as soon as nobody sees the app. */
  private rest(): void {
    if (this.isInFront || this.isWorking) {
      return;
    }
    if (!this.isIphone) {
      this.inbox.hold('timers');
    }
    this.freezeIn(GRACE);
  }

  private freezeIn(ms: number): void {
    clearTimeout(this.freezing);
    this.freezing = setTimeout(() => {
      this.inbox.hold('everything');
      for (const id of this.requests) {
        this.inbox.put({kind: 'failure', id, reason: CUT_OFF});
      }
      this.requests.clear();
    }, ms);
  }

  private take(message: PhoneMessage): void {
    if (this.hasEnded) {
      return;
    }
    switch (message.kind) {
      case 'timer': {
        const {id, delay} = message;
        this.timers.set(
          id,
          setTimeout(() => {
            this.timers.delete(id);
            this.inbox.put({kind: 'timer', id, delay});
          }, delay),
        );
        break;
      }
      case 'timer cancelled':
        clearTimeout(this.timers.get(message.id));
        this.timers.delete(message.id);
        break;
      case 'background work':
        this.isWorking = message.isOn;
        if (message.isOn) {
          this.wake();
        } else {
          this.rest();
        }
        break;
      case 'error':
        this.onError(message.message, message.stack);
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
    const isRequest = name === 'request' || name === 'download';
    if (isRequest) {
      this.requests.add(id);
    }
    try {
      const answer: unknown = await Reflect.apply(this.line[name], this.line, args);
      if (name === 'connect') {
        this.wakeForSensor();
      }
      // The second answer to one request would get lost, as that of one that was cut off is.
      this.inbox.put({kind: 'answer', id, answer: JSON.stringify(answer ?? null)});
    } catch (error) {
      this.inbox.put({kind: 'failure', id, reason: getErrorMessage(error)});
    }
    this.requests.delete(id);
  }
}
