import axios, {AxiosError, type AxiosResponse, type InternalAxiosRequestConfig} from 'axios';
// The machine's own `crypto` takes real time, which the test's clock does not let pass.
import '@/platform/crypto/index';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {Account} from '../server/accounts';
import {type Call, createCall, toJson} from '../server/http';
import {nameRequest, Simulator} from '../server/simulator';
import {frozenApp} from './FrozenApp';

/** The simulated world inside of a test, under the test's clock. */
class TestWorld extends Simulator {
  /** Everything that has arrived, in order. */
  calls: Call[] = [];
  /** The same as "METHOD /path". */
  requests: string[] = [];

  constructor() {
    super();
    this.arrivals.subscribe(call => {
      this.calls.push(call);
      this.requests.push(nameRequest(call));
    });
    axios.defaults.adapter = config => this.answerApp(config);
  }

  /** Every test of the file begins with a new phone and the seed users, under a clock of its own. */
  renewForEachTest(): void {
    beforeEach(async () => {
      jest.useFakeTimers();
      frozenApp.holdTimers();
      jest.spyOn(Logger, 'log').mockImplementation(() => {});
      simulatedPhone.reset();
      MobileDevice.start();
      await AsyncStorage.clear();
      await FirebaseAuthService.signOut();
      this.reset();
    });
    afterEach(async () => {
      // The stores of this test are not to go on in the next one.
      await session.end();
      MobileDevice.stop();
      jest.restoreAllMocks();
      // Under the test's clock: up to the real time its sensors would record every ten seconds.
      this.surroundings.clear();
      jest.useRealTimers();
    });
  }

  override reset(): void {
    super.reset();
    this.calls = [];
    this.requests = [];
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

  /** What the network is to the app: an answer, a broken connection, or nothing in time. */
  private async answerApp(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
    if (simulatedPhone.switches.network === 'offline') {
      throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    }
    const answer = await frozenApp.cutOff(within(config.timeout, this.ask(readCall(config))));
    if (answer === 'late') {
      throw new AxiosError('timeout exceeded', AxiosError.ECONNABORTED, config);
    }
    if (!answer) {
      throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    }
    const {status, body, contentType = 'application/json'} = answer;
    const response: AxiosResponse = {
      status,
      statusText: '',
      data: toJson(body),
      headers: {'content-type': contentType},
      config,
    };
    if (!config.validateStatus?.(status)) {
      const message = `Request failed with status code ${status}`;
      throw new AxiosError(message, AxiosError.ERR_BAD_REQUEST, config, null, response);
    }
    return response;
  }
}

const readCall = (config: InternalAxiosRequestConfig): Call =>
  createCall(
    config.method ?? 'get',
    axios.getUri(config),
    config.headers.toJSON(),
    readBody(config.data),
  );

/** The client has made text of whatever is no file. */
const readBody = (data?: string | ArrayBuffer): unknown =>
  typeof data === 'string' ? JSON.parse(data) : data && new Uint8Array(data);

async function within<Result>(ms: number | undefined, work: Promise<Result>) {
  if (!ms) {
    return work;
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  const isLate = new Promise<'late'>(resolve => {
    timer = setTimeout(() => resolve('late'), ms);
  });
  try {
    return await Promise.race([work, isLate]);
  } finally {
    clearTimeout(timer);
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
