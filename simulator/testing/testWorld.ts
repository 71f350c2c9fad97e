import axios, {AxiosError, type AxiosResponse, type InternalAxiosRequestConfig} from 'axios';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {MobileDevice} from '@/services/device/MobileDevice';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {sleep} from '@/utils/sleep';
import {createAccountRoutes} from '../server/accountRoutes';
import type {Account} from '../server/accounts';
import {createCareRoutes} from '../server/careRoutes';
import {type Answer, type Routes, toRefusal} from '../server/http';
import {World} from '../server/world';

/** What goes wrong with a request, until the test says otherwise. */
interface Fault {
  /** How long the answer is on its way, in ms. */
  delay?: number;
  /** Refuses with this status. */
  status?: number;
  /** The connection breaks on the way there. */
  isLost?: boolean;
}

/**
 * The simulated backend inside of a test, under the test's clock. Only clients that are made later
 * reach it: import this file before all others of the app, which is where the sorted imports put it.
 */
class TestWorld {
  world = new World();
  /** "METHOD /path" of everything that has arrived. */
  requests: string[] = [];
  /** By "METHOD /path". */
  faults: Record<string, Fault> = {};
  private routes: Routes = {};

  constructor() {
    axios.defaults.adapter = config => this.answer(config);
  }

  /** Every test of the file begins with a new phone and the seed users, under a clock of its own. */
  renewForEachTest(): void {
    beforeEach(async () => {
      jest.useFakeTimers();
      jest.spyOn(Logger, 'log').mockImplementation(() => {});
      simulatedPhone.reset();
      MobileDevice.start();
      await AsyncStorage.clear();
      await FirebaseAuthService.signOut();
      this.world = new World();
      this.routes = {...createAccountRoutes(this.world), ...createCareRoutes(this.world)};
      this.requests = [];
      this.faults = {};
    });
    afterEach(async () => {
      // The stores of this test are not to go on in the next one.
      await session.end();
      MobileDevice.stop();
      jest.restoreAllMocks();
      jest.useRealTimers();
    });
  }

  count(route: string): number {
    return this.requests.filter(request => request === route).length;
  }

  account(email: string): Account {
    const account = this.world.accounts.findByEmail(email);
    if (!account) {
      throw new Error(`Nobody has the address ${email}`);
    }
    return account;
  }

  private async answer(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
    const route = `${config.method?.toUpperCase()} ${config.url}`;
    const {delay = 0, status, isLost} = this.faults[route] ?? {};
    if (isLost || simulatedPhone.switches.network === 'offline') {
      throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    }
    this.requests.push(route);
    const answer = status ? {status, body: {}} : this.handle(route, config);
    const {timeout = Number.POSITIVE_INFINITY} = config;
    await sleep(Math.min(delay, timeout));
    if (delay >= timeout) {
      throw new AxiosError('timeout exceeded', AxiosError.ECONNABORTED, config);
    }
    const response: AxiosResponse = {
      status: answer.status,
      statusText: '',
      data: answer.body,
      headers: {'content-type': 'application/json'},
      config,
    };
    if (answer.status >= 400) {
      const message = `Request failed with status code ${answer.status}`;
      throw new AxiosError(message, AxiosError.ERR_BAD_REQUEST, config, null, response);
    }
    return response;
  }

  /** Answers by what is known at this moment, however long the answer then travels. */
  private handle(
    route: string,
    {url = '', method = '', headers, params, data}: InternalAxiosRequestConfig,
  ): Answer {
    try {
      const body = this.routes[route]?.({
        method,
        path: url,
        query: new URLSearchParams(params),
        headers: {authorization: String(headers.get('Authorization') ?? '')},
        body: data && JSON.parse(data),
      });
      return {status: 200, body: structuredClone(body)};
    } catch (reason) {
      return toRefusal(reason);
    }
  }
}

export const testWorld = new TestWorld();

/** Long enough for whatever is under way, too short for a time-out. */
export const settle = (ms = 100) => jest.advanceTimersByTimeAsync(ms);

/** Lets time pass until the work is done. */
export async function inTime<Result>(work: Promise<Result>, ms?: number): Promise<Result> {
  await Promise.allSettled([work, settle(ms)]);
  return work;
}
