import {Listeners} from '../../../src/utils/Listeners.ts';
import type {PhoneMessage, TimedMessage, WorldNews} from '../messages.ts';
import type {WorldLine} from '../worldLine.ts';

declare global {
  /** The engine's way out, for this file alone: real phones have no such thing. */
  var tellMachine: ((message: string) => void) | undefined;
}

const send = globalThis.tellMachine;
delete globalThis.tellMachine;

export const tell = (message: PhoneMessage): void => send?.(JSON.stringify(message));

export const reportError = (error: unknown): void => {
  const isError = error instanceof Error;
  tell({
    kind: 'error',
    message: String(error),
    stack: (isError && error.stack) || '',
  });
};

let now = 0;
export const getTime = (): number => now;

interface Timer {
  work: () => void;
  delay: number;
  isRepeated: boolean;
}

interface Request {
  resolve: (answer: string) => void;
  reject: (reason: Error) => void;
}

const timers = new Map<number, Timer>();
const requests = new Map<number, Request>();
const orders = new Map<string, (...args: never[]) => unknown>();
let lastId = 0;

/** The world's time passes only while nothing is left to do, so no timer ever waits for real. */
export const startTimer = (work: () => void, delay = 0, isRepeated = false): number => {
  lastId += 1;
  timers.set(lastId, {work, delay, isRepeated});
  tell({kind: 'timer', id: lastId, delay});
  return lastId;
};

const runTimer = (id: number): void => {
  const timer = timers.get(id);
  if (timer?.isRepeated) {
    tell({kind: 'timer', id, delay: timer.delay});
  } else {
    timers.delete(id);
  }
  timer?.work();
};

export const cancelTimer = (id: number): void => {
  if (timers.delete(id)) {
    tell({kind: 'timer cancelled', id});
  }
};

/** Asks the world outside the phone. */
export const ask = <Name extends keyof WorldLine>(
  name: Name,
  ...args: Parameters<WorldLine[Name]>
): Promise<Awaited<ReturnType<WorldLine[Name]>>> => {
  lastId += 1;
  tell({kind: 'request', id: lastId, name, args});
  return new Promise((resolve, reject) => {
    requests.set(lastId, {resolve: answer => resolve(JSON.parse(answer)), reject});
  });
};

/** What reaches the phone by itself. */
export const news = new Listeners<WorldNews>();

/** Does for the machine what the name says. */
export const obey = (commands: Record<string, (...args: never[]) => unknown>): void => {
  for (const [name, command] of Object.entries(commands)) {
    orders.set(name, command);
  }
};

const takeRequest = (id: number) => {
  const request = requests.get(id);
  requests.delete(id);
  return request;
};

const handle = (message: TimedMessage): void => {
  switch (message.kind) {
    case 'timer':
      runTimer(message.id);
      break;
    case 'answer':
      takeRequest(message.id)?.resolve(message.answer);
      break;
    case 'failure':
      takeRequest(message.id)?.reject(new Error(message.reason));
      break;
    case 'news':
      news.tell(message);
      break;
    case 'order': {
      const order = orders.get(message.name);
      tell({kind: 'result', value: order && Reflect.apply(order, undefined, message.args)});
      break;
    }
  }
};

/** The engine's way in. */
export const receive = (text: string): void => {
  const message: TimedMessage = JSON.parse(text);
  now = message.now;
  try {
    handle(message);
  } catch (error) {
    reportError(error);
  }
};
