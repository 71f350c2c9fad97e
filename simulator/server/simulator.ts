import type {IncomingMessage, ServerResponse} from 'node:http';
import {Listeners} from '../../src/utils/Listeners.ts';
import {sleep} from '../../src/utils/sleep.ts';
import type {SimulatedSensor} from '../sensor/SimulatedSensor.ts';
import {Surroundings} from '../sensor/Surroundings.ts';
import {createAccountRoutes} from './accountRoutes.ts';
import {createAssessmentRoutes} from './assessment/routes.ts';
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
import {ALL_MEDIA} from './media.ts';
import {Records} from './records.ts';
import {getEventKey, getRemoteConfig} from './remoteConfig.ts';
import {WorldClock} from './WorldClock.ts';
import {World} from './world.ts';

/** The paths of these services end in ids: "/assessment/assessment-results/many/1001". */
const PATH_WITHOUT_IDS = /^\/(assessment\/[^/]+\/[^/]+|storage)/;

/** "METHOD /path", with the paths of the backend as the app writes them, and without ids. */
export const nameRequest = ({method, path}: Call): string => {
  const [withoutIds = path.replace(/^\/api/, '')] = PATH_WITHOUT_IDS.exec(path) ?? [];
  return `${method} ${withoutIds}`;
};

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
  private assessmentService = createAssessmentRoutes(this.world);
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
    this.assessmentService = createAssessmentRoutes(this.world);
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

  /** How many seconds pass in one of the machine's. */
  setPace(pace: number): void {
    this.clock.setPace(pace);
    // The sensors' timers begin anew, at the new pace.
    this.surroundings.update();
  }

  /** Everything that the app can ask for, as "METHOD /path". */
  get knownRequests(): string[] {
    return [
      ...Object.keys(this.backend).sort(),
      ...Object.keys(this.assessmentService).map(name => name.replace(' ', ' /assessment')),
      'POST /identity',
      'PUT /storage',
      'POST /content',
      'POST /firestore',
      'GET /remote-config',
      ALL_MEDIA,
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

  /** The fault ordered for the request, or else for the group that it belongs to. */
  takeFault(request: string, group = '*'): Fault {
    const name = this.faults[request] ? request : group;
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
      case 'assessment':
        return this.answerAssessment(call);
      case 'identity':
        return this.world.storage.answerIdentity(call);
      case 'storage':
        return this.world.storage.put(call);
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

  private answerAssessment(call: Call): unknown {
    this.world.signedIn(call);
    const [, , area, name, ...ids] = call.path.split('/');
    const route = this.assessmentService[`${call.method} /${area}/${name}`];
    if (!route) {
      throw new Refusal(404, `The assessment service knows no ${call.method} ${call.path}`);
    }
    return route(call, ...ids.map(decodeURIComponent));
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
    // What a film is sent with is long, and its bytes are longer.
    const {body} = call;
    const isFilm = body instanceof Uint8Array;
    const query = isFilm ? '' : String(call.query);
    const sent = isFilm ? `${body.length} bytes` : body;
    const title = `${call.method} ${call.path}${query ? `?${query}` : ''}`;
    const note = fault.isStalled
      ? 'no answer'
      : fault.isLost || fault.isAnswerLost
        ? 'lost'
        : answer?.status;
    this.records.add('request', title, note, {sent, answered: answer?.body, ms});
  }
}
