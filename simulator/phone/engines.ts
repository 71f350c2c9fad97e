import {spawn} from 'node:child_process';
import {createContext, runInContext} from 'node:vm';
import type {PhoneMessage, TimedMessage} from './messages.ts';
import missingOnPhones from './missingOnPhones.json' with {type: 'json'};

/** Runs JavaScript as a phone does: with the language, and nothing around it. */
export interface Engine {
  /** Resolves when nothing is left to do, promises included. Rejects with what the script throws. */
  run(script: string): Promise<void>;
  /** Hands a message to the native side, which `start` has loaded. */
  send(message: TimedMessage): Promise<void>;
  stop(): void;
}

export interface EngineOptions {
  /** A script whose value has the function `receive`. */
  nativeSide: string;
  onMessage: (message: PhoneMessage) => void;
}

// Node's own, also while the world's clock stands in for its timers.
const {setImmediate} = globalThis;
export const finishPromises = () => new Promise(resolve => setImmediate(resolve));

/** Tells the phone's scripts from Node's. */
const FILE = 'phone';

/** What phones have and Node's engine alone lacks. Traces of errors get the form that phones give them. */
const PREPARE_CONTEXT = `
for (const [place, names] of Object.entries(${JSON.stringify(missingOnPhones)})) {
  const object = place.split('.').reduce((parent, name) => parent[name], globalThis);
  for (const name of names) {
    delete object[name];
  }
}
delete globalThis.console;
Error.stackTraceLimit = 50;
Error.prepareStackTrace = (error, frames) => [
  String(error),
  ...frames.filter(frame => frame.getFileName() === '${FILE}').map(frame =>
    '    at ' + (frame.getFunctionName() ?? 'anonymous') +
    ' (:' + frame.getLineNumber() + ':' + frame.getColumnNumber() + ')'),
].join('\\n');
globalThis.HermesInternal = {hasPromise: () => true};
{
  const {encode, decode, atob, btoa} = fromNode;
  delete globalThis.fromNode;
  // The bytes have to be those of this context.
  globalThis.TextEncoder = class {
    encode(text = '') {
      return new Uint8Array(encode(text));
    }
  };
  globalThis.TextDecoder = class {
    constructor(encoding = 'utf-8') {
      this.encoding = encoding;
    }
    decode(bytes = new Uint8Array()) {
      return decode(this.encoding, bytes);
    }
  };
  globalThis.atob = text => atob(text);
  globalThis.btoa = text => btoa(text);
}
`;

const fromNode = {
  encode: (text: string) => new TextEncoder().encode(text),
  decode: (encoding: string, bytes: Uint8Array) => new TextDecoder(encoding).decode(bytes),
  atob,
  btoa,
};

/** A bare context of Node. */
export const startNodeEngine = async ({nativeSide, onMessage}: EngineOptions): Promise<Engine> => {
  const context = createContext({
    fromNode,
    tellMachine: (text: string) => onMessage(JSON.parse(text)),
  });
  const reportRejection = (reason: unknown) => {
    const {stack = ''} = Object(reason);
    onMessage({kind: 'error', message: `Nobody handles: ${reason}`, stack: String(stack)});
  };
  process.on('unhandledRejection', reportRejection);
  const run = (script: string) => runInContext(script, context, {filename: FILE});
  run(PREPARE_CONTEXT);
  const {receive}: {receive: (text: string) => void} = run(nativeSide);
  return {
    run: async script => {
      run(script);
      await finishPromises();
    },
    send: async message => {
      receive(JSON.stringify(message));
      await finishPromises();
    },
    stop: () => process.off('unhandledRejection', reportRejection),
  };
};

/** What the engine's own program adds for its users. */
const HERMES_EXTRAS = [
  'alert',
  'clearTimeout',
  'console',
  'createHeapSnapshot',
  'gc',
  'loadSegment',
  'print',
  'quit',
  'setImmediate',
  'setTimeout',
  '$262',
];

const START = '\u0001';
const END = '\u0002';

const PREPARE_HERMES = `
(() => {
  const {print, $262} = globalThis;
  const write = value => print('${START}' + JSON.stringify(value) + '${END}');
  Object.defineProperty(globalThis, 'machine', {value: {
    run(script, begin = () => {}) {
      try {
        begin($262.evalScript(script));
      } catch (error) {
        write({failure: String(error), stack: String(error?.stack)});
      }
    },
    start(script) {
      this.run(script, ({receive}) => {
        this.receive = receive;
      });
    },
    finish: () => write('finished'),
  }});
  globalThis.tellMachine = text => write({message: text});
  for (const name of ${JSON.stringify(HERMES_EXTRAS)}) {
    delete globalThis[name];
  }
})()`.replaceAll('\n', ' ');

type HermesOutput = 'finished' | {message: string} | {failure: string; stack: string};

/** The engine of phones: a program that runs each line that it reads, and the promises after it. */
export const startHermes = async (
  program: string,
  {nativeSide, onMessage}: EngineOptions,
): Promise<Engine> => {
  const hermes = spawn(program, ['-lazy'], {stdio: ['pipe', 'pipe', 'inherit']});
  let output = '';
  let failure: Error | undefined;
  let finish = () => {};
  let breakOff = (_: Error) => {};

  const take = (result: HermesOutput) => {
    if (result === 'finished') {
      finish();
    } else if ('message' in result) {
      onMessage(JSON.parse(result.message));
    } else {
      failure = new Error(result.failure);
      failure.stack = result.stack;
    }
  };
  hermes.stdout.setEncoding('utf8').on('data', (text: string) => {
    output += text;
    const parts = output.split(END);
    output = parts.pop() ?? '';
    for (const part of parts) {
      take(JSON.parse(part.slice(part.indexOf(START) + 1)));
    }
  });
  hermes.once('exit', code => breakOff(new Error(`The engine has ended with code ${code}`)));

  const say = async (line: string): Promise<void> => {
    failure = undefined;
    await new Promise<void>((resolve, reject) => {
      finish = resolve;
      breakOff = reject;
      hermes.stdin.write(`${line}\nmachine.finish()\n`);
    });
    if (failure) {
      throw failure;
    }
  };

  await say(PREPARE_HERMES);
  await say(`machine.start(${JSON.stringify(nativeSide)})`);
  return {
    run: script => say(`machine.run(${JSON.stringify(script)})`),
    send: message => say(`machine.receive(${JSON.stringify(JSON.stringify(message))})`),
    stop: () => hermes.kill(),
  };
};
