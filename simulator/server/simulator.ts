import type {IncomingMessage, ServerResponse} from 'node:http';
import {Listeners} from '../../src/utils/Listeners.ts';
import {sleep} from '../../src/utils/sleep.ts';
import type {SimulatedSensor} from '../sensor/SimulatedSensor.ts';
import {Surroundings} from '../sensor/Surroundings.ts';
import {createAccountRoutes} from './accountRoutes.ts';
import {createCareRoutes} from './careRoutes.ts';
import {createChatRoutes} from './chat.ts';
import {answerContentQuery} from './discoverLibrary.ts';
import type {Fault, Faults} from './faults.ts';
import {
  type Answer,
  type Call,
  Refusal,
  type Routes,
  readCall,
  sendJson,
  toRefusal,
} from './http.ts';
import {Records} from './records.ts';
import {getEventKey, getRemoteConfig} from './remoteConfig.ts';
import {WorldClock} from './WorldClock.ts';
import {World} from './world.ts';

/** "METHOD /path", with the paths of the backend as the app writes them. */
export const nameRequest = ({method, path}: Call): string =>
  `${method} ${path.replace(/^\/api/, '')}`;

/** Sensors measure every 10 s; a longer step would let a connected phone date them all alike. */
const TIME_STEP = 10_000;

/**
 * Everything around one or more phones: the services that the app talks to, with all that they know
 * and saw, and the sensors that are near. Tests ask it directly, browsers over HTTP.
 */
export class Simulator {
  world = new World();
  faults: Faults = {};
  readonly records = new Records();
  readonly clock = new WorldClock();
  readonly surroundings = new Surroundings();
  /** Every request that reaches the services. */
  readonly arrivals = new Listeners<Call>();
  private backend = this.createBackend();
  private readonly createSensors: () => SimulatedSensor[];

  /** With the sensors that are there at its beginning. */
  constructor(createSensors: () => SimulatedSensor[] = () => []) {
    this.createSensors = createSensors;
    this.surroundings.add(...createSensors());
  }

  /** Only the seed users are left, as after a start. */
  reset(): void {
    this.world = new World();
    this.backend = this.createBackend();
    this.faults = {};
    this.records.list = [];
    this.surroundings.clear();
    this.surroundings.add(...this.createSensors());
  }

  /** For phones, sensors and services alike. */
  passTime(ms: number): void {
    for (let left = ms; left > 0; left -= TIME_STEP) {
      this.clock.moveForward(Math.min(left, TIME_STEP));
      this.surroundings.update();
    }
  }

  /** Everything that the app can ask for, as "METHOD /path". */
  get knownRequests(): string[] {
    return [
      ...Object.keys(this.backend).sort(),
      'POST /content',
      'POST /firestore',
      'GET /remote-config',
      'POST /logs',
      'POST /events',
    ];
  }

  /** The answer to a request, or nothing when the connection breaks. */
  async ask(call: Call): Promise<Answer | undefined> {
    const started = Date.now();
    const fault = this.takeFault(nameRequest(call));
    if (!fault.isLost) {
      this.arrivals.tell(call);
    }
    const isAnswered = !fault.isLost && !fault.isStalled;
    const answer = isAnswered ? await this.answer(call, fault) : undefined;
    await sleep(fault.delay ?? 0);
    this.record(call, fault, answer, Date.now() - started);
    if (fault.isStalled) {
      await new Promise(() => {});
    }
    return fault.isAnswerLost ? undefined : answer;
  }

  async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const answer = await this.ask(await readCall(request));
    if (answer) {
      sendJson(response, answer.status, answer.body, answer.contentType);
    } else {
      // Browsers quietly repeat a request whose connection only closes. A few wrong bytes they report.
      request.socket.end('broken');
    }
  }

  private createBackend(): Routes {
    const {chats, tokens} = this.world;
    return {
      ...createAccountRoutes(this.world),
      ...createCareRoutes(this.world),
      ...createChatRoutes(chats, tokens),
    };
  }

  private takeFault(request: string): Fault {
    const name = this.faults[request] ? request : '*';
    const {[name]: fault = {}, ...others} = this.faults;
    if (fault.isOnce) {
      this.faults = others;
    }
    return fault;
  }

  private async answer(call: Call, {status, body = {}, contentType}: Fault): Promise<Answer> {
    if (status) {
      return {status, body, contentType};
    }
    try {
      return {status: 200, body: await this.handle(call)};
    } catch (reason) {
      return toRefusal(reason);
    }
  }

  private async handle(call: Call): Promise<unknown> {
    const [, service, name = ''] = call.path.split('/');
    switch (service) {
      case 'api':
      case 'chat': {
        const request = nameRequest(call);
        const route = this.backend[request];
        if (!route) {
          throw new Refusal(404, `The backend knows no ${request}`);
        }
        return route(call);
      }
      case 'firestore':
        return this.world.cloud.answer(call);
      case 'content':
        return answerContentQuery(call);
      case 'remote-config':
        return getRemoteConfig();
      case 'logs':
        if (!/^Bearer ./.test(call.headers.authorization ?? '')) {
          throw new Refusal(401, 'The log service wants its token');
        }
        this.records.addLogs(call.body);
        return {};
      case 'events':
        if (call.headers['x-api-key'] !== (await getEventKey())) {
          throw new Refusal(401, 'The event service wants the key from remote configuration');
        }
        this.records.addEvents(call.body);
        return {};
      case 'sdk':
        this.records.addSdkCall(name, call.body);
        return {};
      default:
        throw new Refusal(404, `The simulated world has no ${call.path}`);
    }
  }

  private record(call: Call, fault: Fault, answer: Answer | undefined, ms: number): void {
    const isFaulty = Object.keys(fault).length > 0;
    // Calls of an SDK have records of their own, and the app reads its settings and the news of its
    // chat all the time.
    const isNoise =
      call.path.startsWith('/sdk') || ['/remote-config', '/chat/conversations'].includes(call.path);
    if (isNoise && !isFaulty) {
      return;
    }
    const query = String(call.query);
    const title = `${call.method} ${call.path}${query ? `?${query}` : ''}`;
    const note = fault.isStalled
      ? 'no answer'
      : fault.isLost || fault.isAnswerLost
        ? 'lost'
        : answer?.status;
    this.records.add('request', title, note, {sent: call.body, answered: answer?.body, ms});
  }
}
