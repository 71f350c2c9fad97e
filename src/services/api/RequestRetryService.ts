import {isAxiosError} from 'axios';
import {reaction} from 'mobx';
import {type GenericSchema, is, looseObject, number, optional, string} from 'valibot';
import {ErrorCodes} from '@/constants/apiConstants';
import {UNSYNCED_API_REQUESTS} from '@/constants/storageKeys';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {generateId} from '@/utils/generateId';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {Turns} from '@/utils/Turns';
import {createHttpClient} from './httpClient';

/** A request in the form in which it travels, without its headers: tokens are not kept. */
interface QueuedRequest {
  method?: string;
  url?: string;
  data?: unknown;
  params?: unknown;
  timeout?: number;
}

/** Who is signed in, and the headers that requests carry in that person's name. */
export interface Sender {
  userId: string;
  headers: {Authorization: string} & Record<string, string>;
}

type Task = QueuedRequest & {userId: string};
type Tasks = Record<string, Task>;

const taskShape: GenericSchema<unknown, Task> = looseObject({
  userId: string(),
  method: optional(string()),
  url: optional(string()),
  timeout: optional(number()),
});

/**
 * Requests that the server has not answered: there was no internet, it took too long, or it failed.
 * They outlive the app's run, and are sent once the phone is online and the person who made them is
 * signed in.
 */
export class RequestRetryService {
  /** By id, oldest first. */
  tasks: Tasks = {};

  private readonly http = createHttpClient();
  /** What an earlier run has left is in `tasks`, too. */
  private isLoaded = false;
  private loading: Promise<void> | undefined;
  /** Requests whose sender still waits for the first answer. */
  private readonly firstSends = new Set<string>();
  private readonly passes = new Turns();
  private stopWatching = () => {};

  constructor(
    private readonly getSender: () => Sender | undefined,
    private readonly replaceToken: (refused: string) => Promise<unknown>,
  ) {}

  /** Takes up what an earlier run has left, and sends what waits whenever that is possible. */
  init(): void {
    this.isLoaded = false;
    void this.load();
    this.stopWatching = reaction(
      () => MobileDevice.isConnectedToInternet && this.getSender()?.headers.Authorization,
      () => void this.retryTasks(),
      {fireImmediately: true},
    );
  }

  /** Keeps a request that is about to be sent for the first time; `settleFirstSend` must follow. */
  addTask(request: QueuedRequest): string | undefined {
    const userId = this.getSender()?.userId;
    if (!userId) {
      return undefined;
    }
    const id = generateId();
    this.tasks[id] = {...request, userId};
    this.firstSends.add(id);
    void this.save();
    return id;
  }

  /** Most first sends succeed, some also without internet: that can mean "not known yet". */
  settleFirstSend(id: string, isAnswered: boolean): void {
    this.firstSends.delete(id);
    if (isAnswered) {
      delete this.tasks[id];
      void this.save();
    } else if (MobileDevice.isConnectedToInternet) {
      // The phone may have come online meanwhile, and that pass left this request alone.
      void this.retryTasks();
    }
  }

  /** Sends what waits, in order. A pass begins when the one before it is over. */
  retryTasks(): Promise<void> {
    return this.passes.take(() => this.runPass());
  }

  /** Never rejects: without what an earlier run has left, new requests go their way all the same. */
  async getTasksFromStorage(): Promise<void> {
    let stored: object | null;
    try {
      stored = await AsyncStorage.get<object>(UNSYNCED_API_REQUESTS);
    } catch (error) {
      console.warn(`Waiting requests can't be read yet: ${getErrorMessage(error)}`);
      return;
    }
    this.isLoaded = true;
    // Earlier versions kept requests without their owner: nobody can tell whose account they are for.
    const owned = Object.entries(stored ?? {}).filter(([, task]) => is(taskShape, task));
    const isAhead = Object.keys(this.tasks).length > 0;
    this.tasks = {...Object.fromEntries(owned), ...this.tasks};
    if (isAhead) {
      void this.save();
    }
  }

  dispose(): void {
    this.stopWatching();
  }

  /** For an account that is gone. */
  async discard(userId: string): Promise<void> {
    await this.load();
    const others = Object.entries(this.tasks).filter(([, task]) => task.userId !== userId);
    this.tasks = Object.fromEntries(others);
    await this.save();
  }

  /** Tries again after a failure. */
  private async load(): Promise<void> {
    if (!this.isLoaded) {
      this.loading ??= this.getTasksFromStorage().finally(() => {
        this.loading = undefined;
      });
      await this.loading;
    }
  }

  private async runPass(): Promise<void> {
    await this.load();
    if (!MobileDevice.isConnectedToInternet) {
      return;
    }
    for (const id of Object.keys(this.tasks)) {
      await this.replay(id);
    }
  }

  private async replay(id: string): Promise<void> {
    const task = this.tasks[id];
    const sender = this.getSender();
    if (!task || !sender || task.userId !== sender.userId || this.firstSends.has(id)) {
      return;
    }
    const {userId: _, ...request} = task;
    try {
      await this.http.request({...request, headers: sender.headers});
    } catch (error) {
      // Whoever made the request was told of its first failure. It waits for the next pass, which also
      // comes with a new token.
      if (isAxiosError(error) && error.response?.status === ErrorCodes.UNAUTHORIZED) {
        await this.replaceToken(sender.headers.Authorization);
      }
      return;
    }
    delete this.tasks[id];
    await this.save();
  }

  private async save(): Promise<void> {
    await this.load();
    if (!this.isLoaded) {
      // It would overwrite what an earlier run has left.
      return;
    }
    try {
      await AsyncStorage.set(UNSYNCED_API_REQUESTS, this.tasks);
    } catch (error) {
      console.warn('Waiting requests are kept in memory only:', error);
    }
  }
}
