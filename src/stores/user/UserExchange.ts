import {reaction} from 'mobx';
import {
  LAST_PLAYLIST_FINISHED,
  REALM_USER_TOKEN_STORAGE_KEY,
  USER_STORAGE_KEY,
} from '@/constants/storageKeys';
import {MobileDevice} from '@/services/device/MobileDevice';
import {SessionEndedError, session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getStartOfDay, wasItThisDay} from '@/utils/dateUtils';
import {NewestOnly} from '@/utils/NewestOnly';
import {unawaited} from '@/utils/unawaited';
import {UnsentChanges} from './UnsentChanges';
import type {UserRecord} from './UserRecord';
import type {UserStore} from './UserStore';
import {updateUserServer} from './updateUserServer';
import {
  filterUserConfig,
  getChangedFields,
  joinRecords,
  pickPresent,
  type ServerField,
  takeOver,
} from './userRecords';

/** For how long the record counts as what the server has, in ms. */
const RECORD_LIFE = 60_000;

/**
 * Brings the user's record on this phone and the one on the server together. The server is asked
 * before it is told anything: another phone of the user may have changed the record meanwhile.
 */
export class UserExchange {
  /** Time of the last load in this session, in ms. */
  private loadedAt: number | undefined;
  private start: {jwt: string | null | undefined; end: Promise<void>} | undefined;
  private stopWatchingConnection: (() => void) | undefined;
  private readonly unsentChanges = new UnsentChanges();
  private readonly pushes = new NewestOnly<void>(() => this.send());

  constructor(private readonly userStore: UserStore) {
    session.onEnd(() => {
      this.loadedAt = undefined;
      this.start = undefined;
    });
  }

  /** One run for each session token, however often it is asked for. */
  takeUserIn(): Promise<void> {
    const {jwt} = this.userStore.rootStore.authStore;
    if (this.start && this.start.jwt === jwt) {
      return this.start.end;
    }
    const end = this.loadOrGoOnWithout().finally(() => {
      if (this.start?.end === end) {
        this.start = undefined;
      }
    });
    this.start = {jwt, end};
    return end;
  }

  /** Takes over what the server says, but for what was changed here and has not reached it. */
  async load({isStart = false} = {}): Promise<void> {
    const {userStore} = this;
    const before = userStore.currentUser;
    const unsent = await session.keep(this.unsentChanges.list());
    const remote = await userStore.getRemoteUser();
    const stored = await session.keep(AsyncStorage.get<UserRecord>(USER_STORAGE_KEY));
    const held = userStore.currentUser;
    const changes = {...pickPresent(stored ?? {}, unsent), ...getChangedFields(before, held)};
    // A reset of the account takes fields out of memory that only the next start brings back.
    const onThisPhone =
      held?.userId && !isStart ? held : {pairedDevices: [], ...joinRecords(held, stored)};
    this.loadedAt = Date.now();
    await userStore.welcome(takeOver(remote, {onThisPhone, changes}));
  }

  /** Their values are to be in the stored record. */
  async noteChanges(fields: readonly ServerField[]): Promise<void> {
    await this.unsentChanges.add(fields);
  }

  /** Never rejects: what the server lacks goes there with the next change, connection or start. */
  async push(): Promise<void> {
    await this.pushes.run();
  }

  /** From now on each connection makes up for what failed without one. */
  watchConnection(): void {
    this.stopWatchingConnection ??= reaction(
      () => MobileDevice.isConnectedToInternet,
      isConnected => {
        if (isConnected && this.userStore.isPresent()) {
          unawaited('The user is not up to date', this.catchUp());
        }
      },
    );
  }

  private async loadOrGoOnWithout(): Promise<void> {
    const {userStore} = this;
    const {authStore, postureStore} = userStore.rootStore;
    let failure: unknown;
    await userStore.restored;
    try {
      await this.restoreTodayPlaylist();
      await this.load({isStart: true});
    } catch (error) {
      failure = error;
    } finally {
      authStore.setIsMigrating(false);
      authStore.setLoader(false);
    }
    if (failure instanceof SessionEndedError) {
      throw failure;
    }
    if (failure) {
      await session.keep(this.goOnWithout());
    }
    // Before the first pages report themselves; the push can take its time.
    userStore.registerAnalytics();
    if (!failure) {
      await session.keep(this.push());
    }
    userStore.synchronizeUser();
    await postureStore.uptimeGoalManager.init();
    if (failure) {
      throw failure;
    }
  }

  private async restoreTodayPlaylist(): Promise<void> {
    const finishedAt = await session.keep(AsyncStorage.get<number>(LAST_PLAYLIST_FINISHED));
    this.userStore.setTodayPLFinished(
      finishedAt !== null && wasItThisDay(getStartOfDay(new Date(finishedAt))),
    );
  }

  private async goOnWithout(): Promise<void> {
    const {userStore} = this;
    const [stored, whoLeft] = await session.keep(
      Promise.all([
        AsyncStorage.get<UserRecord>(USER_STORAGE_KEY),
        AsyncStorage.get<string | number>(REALM_USER_TOKEN_STORAGE_KEY),
      ]),
    );
    // What somebody left behind is this person's only if the server says so.
    await userStore.welcome(joinRecords(userStore.currentUser, whoLeft ? null : stored));
  }

  private async send(): Promise<void> {
    const {userStore, unsentChanges} = this;
    if (!userStore.isPresent() || !(await this.isUpToDate()) || !userStore.currentUser) {
      return;
    }
    const forgetSent = unsentChanges.track();
    const {userData, userConfig} = filterUserConfig(userStore.currentUser);
    if (await updateUserServer(userData, userConfig)) {
      await forgetSent();
    }
  }

  /** Asks the server if need be. */
  private async isUpToDate(): Promise<boolean> {
    if (this.loadedAt && Date.now() - this.loadedAt < RECORD_LIFE) {
      return true;
    }
    if (this.start) {
      // It asks by itself, and sends the record afterwards.
      return false;
    }
    return this.load().then(
      () => true,
      () => false,
    );
  }

  private async catchUp(): Promise<void> {
    if (this.loadedAt) {
      if (await this.unsentChanges.exist()) {
        await this.push();
      }
      return;
    }
    // The start could not find out either whether the session is still good.
    const {authStore} = this.userStore.rootStore;
    await authStore.init();
    if (authStore.jwt) {
      await this.takeUserIn();
    }
  }
}
