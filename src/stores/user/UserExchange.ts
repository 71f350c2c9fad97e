import {LAST_PLAYLIST_FINISHED} from '@/constants/storageKeys';
import {SessionEndedError, session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {getStartOfDay, wasItThisDay} from '@/utils/dateUtils';
import {isRecent} from '@/utils/isRecent';
import {NewestOnly} from '@/utils/NewestOnly';
import {omit} from '@/utils/objects';
import {isAnythingUnsent, listUnsentChanges, UnsentChanges} from './UnsentChanges';
import type {UserRecord} from './UserRecord';
import {updateUserServer} from './updateUserServer';
import {readStoredUser} from './userRecordShape';
import {
  belongToDifferentUsers,
  filterUserConfig,
  getChangedFields,
  joinRecords,
  mergeRecords,
  pickPresent,
  type ServerField,
} from './userRecords';

/** What the exchange needs of the user's store. */
interface RecordHolder {
  readonly currentUser: UserRecord | null | undefined;
  readonly rootStore: {
    readonly authStore: {
      readonly jwt: string | null | undefined;
      setIsMigrating(isMigrating: boolean): void;
      setLoader(isShown: boolean): void;
    };
    readonly postureStore: {readonly uptimeGoalManager: {init(): Promise<void>}};
  };
  readonly isPresent: () => boolean;
  getRemoteUser(): Promise<UserRecord>;
  setSignedInUser(record: UserRecord): Promise<void>;
  setTodayPLFinished(isFinished: boolean): void;
  registerAnalytics(): void;
  synchronizeUser(): void;
}

/** For how long the record counts as what the server has, in ms. */
const RECORD_LIFE = 60_000;

/**
 * Brings the user's record on this phone and the one on the server together. The server is asked
 * before it is told anything: another phone of the user may have changed the record meanwhile.
 */
export class UserExchange {
  /** Time of the last load in this session, in ms. */
  private loadedAt: number | undefined;
  private firstLoad: {jwt: string | null | undefined; end: Promise<void>} | undefined;
  /** Fields that a reset has taken from the record. Only the next start brings them back. */
  private leftOut: readonly ServerField[] = [];
  private readonly unsentChanges = new UnsentChanges();
  private readonly pushes = new NewestOnly<void>(() => this.send());

  constructor(private readonly userStore: RecordHolder) {}

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(() => {
        this.loadedAt = undefined;
        this.firstLoad = undefined;
        this.leftOut = [];
        this.unsentChanges.ofSession.clear();
      }),
      session.beforeLogOut(() => this.pushUnsentChanges()),
    );
  }

  /** Calls with the same session token share one run. */
  loadAtStart(): Promise<void> {
    const {jwt} = this.userStore.rootStore.authStore;
    if (this.firstLoad && this.firstLoad.jwt === jwt) {
      return this.firstLoad.end;
    }
    const end = this.loadOrGoOnWithout().finally(() => {
      if (this.firstLoad?.end === end) {
        this.firstLoad = undefined;
      }
    });
    this.firstLoad = {jwt, end};
    return end;
  }

  leaveOut(fields: readonly ServerField[]): void {
    this.leftOut = fields;
  }

  /** Updates the record from the server, except for changes that have not reached it yet. */
  async load({isStart = false} = {}): Promise<void> {
    const {userStore} = this;
    const before = userStore.currentUser;
    const edited = [...this.unsentChanges.ofSession];
    const unsent = await session.keep(listUnsentChanges());
    this.leftOut = isStart ? [] : this.leftOut;
    const remote = omit(await userStore.getRemoteUser(), this.leftOut);
    const stored = await session.keep(readStoredUser());
    const held = userStore.currentUser;
    const changes = {
      ...pickPresent(stored ?? {}, unsent),
      ...pickPresent(held ?? {}, [...edited, ...this.unsentChanges.ofSession]),
      ...getChangedFields(before, held),
    };
    // A reset of the account takes fields out of memory that only the next start brings back.
    const onThisPhone =
      held?.userId && !isStart ? held : {pairedDevices: [], ...joinRecords(held, stored)};
    this.loadedAt = Date.now();
    await userStore.setSignedInUser(mergeRecords(remote, {onThisPhone, changes}));
  }

  /** Remembers which fields the server lacks. Their values are read from the stored record. */
  async noteChanges(fields: readonly ServerField[]): Promise<void> {
    await this.unsentChanges.add(fields);
  }

  /** Never rejects: what the server lacks goes there with the next change, connection or start. */
  async push(): Promise<void> {
    await this.pushes.run();
  }

  /** For whoever has missed the server. */
  async catchUp(): Promise<void> {
    await (this.loadedAt ? this.pushUnsentChanges() : this.loadAtStart());
  }

  private async loadOrGoOnWithout(): Promise<void> {
    const {userStore} = this;
    const {authStore, postureStore} = userStore.rootStore;
    let failure: unknown;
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
    // Before the first pages send their events, so it doesn't wait for the push.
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
    const stored = await session.keep(readStoredUser());
    const {currentUser} = userStore;
    // Before the server has named who has signed in, the stored record may be somebody else's.
    const isOurs = currentUser?.userId && !belongToDifferentUsers(currentUser, stored);
    await userStore.setSignedInUser(joinRecords(currentUser, isOurs ? stored : null));
  }

  private async send(): Promise<void> {
    const {userStore, unsentChanges} = this;
    if (!userStore.isPresent() || !(await this.isUpToDate()) || !userStore.currentUser) {
      return;
    }
    const forgetSent = unsentChanges.track();
    const {userData, userConfig} = filterUserConfig(userStore.currentUser);
    if (await updateUserServer(userData, userConfig)) {
      // What the phone refuses to forget goes again.
      await forgetSent().catch(() => {});
    }
  }

  /** Asks the server if need be. */
  private async isUpToDate(): Promise<boolean> {
    if (this.loadedAt && isRecent(this.loadedAt, RECORD_LIFE)) {
      return true;
    }
    if (this.firstLoad) {
      // The first load sends the record itself when it is done.
      return false;
    }
    return this.load().then(
      () => true,
      () => false,
    );
  }

  private async pushUnsentChanges(): Promise<void> {
    if (this.unsentChanges.ofSession.size > 0 || (await isAnythingUnsent())) {
      await this.push();
    }
  }
}
