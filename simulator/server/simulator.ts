import type {IncomingMessage, ServerResponse} from 'node:http';
import {setTimeout as sleep} from 'node:timers/promises';
import {createAccountRoutes} from './accountRoutes.ts';
import {createCareRoutes} from './careRoutes.ts';
import {Faults} from './faults.ts';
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
import {World} from './world.ts';

/** The services that the app talks to, with all that they know and saw. */
export class Simulator {
  world = new World();
  readonly faults = new Faults();
  readonly records = new Records();
  private backend = this.createBackend();

  /** Only the seed users are left, as after a start. */
  reset(): void {
    this.world = new World();
    this.backend = this.createBackend();
    this.faults.clear();
    this.records.list = [];
  }

  /** Everything that the app can ask for, as "METHOD /path". */
  get requests(): string[] {
    const backend = Object.keys(this.backend).map(route => route.replace(' ', ' /api'));
    return [...backend.sort(), 'GET /remote-config', 'POST /logs', 'POST /events'];
  }

  /** Answers a request to one of the services, or meets the fault that was ordered for it. */
  async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const started = Date.now();
    const call = await readCall(request);
    const fault = this.faults.take(call.method, call.path);
    if (fault?.kind === 'delay') {
      await sleep(fault.ms);
    }
    const answer =
      fault?.kind === 'status'
        ? {status: fault.status, body: fault.body}
        : fault?.kind === 'stall' || fault?.kind === 'drop'
          ? undefined
          : await this.answer(call);
    this.record(call, fault?.kind ?? '', answer, Date.now() - started);
    if (fault?.kind === 'drop' || fault?.kind === 'lose answer') {
      request.socket.destroy();
    } else if (answer) {
      sendJson(response, answer.status, answer.body);
    }
  }

  private createBackend(): Routes {
    return {...createAccountRoutes(this.world), ...createCareRoutes(this.world)};
  }

  private async answer(call: Call): Promise<Answer> {
    try {
      return {status: 200, body: await this.handle(call)};
    } catch (reason) {
      return toRefusal(reason);
    }
  }

  private async handle(call: Call): Promise<unknown> {
    const [, service, name = ''] = call.path.split('/');
    switch (service) {
      case 'api': {
        const path = call.path.slice('/api'.length);
        const route = this.backend[`${call.method} ${path}`];
        if (!route) {
          throw new Refusal(404, `The backend knows no ${call.method} ${path}`);
        }
        return route({...call, path});
      }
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

  private record(call: Call, fault: string, answer: Answer | undefined, ms: number): void {
    // Calls of an SDK have records of their own, and the app reads its settings all the time.
    const isNoise = call.path.startsWith('/sdk') || call.path === '/remote-config';
    if (isNoise && !fault) {
      return;
    }
    const query = String(call.query);
    const title = `${call.method} ${call.path}${query ? `?${query}` : ''}`;
    const note = fault && fault !== 'status' ? fault : answer?.status;
    this.records.add('request', title, note, {sent: call.body, answered: answer?.body, ms});
  }
}
