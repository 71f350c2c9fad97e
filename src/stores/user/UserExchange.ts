import {reaction} from 'mobx';
import {
  DELETION_ASKED,
  LAST_PLAYLIST_FINISHED,
  REALM_USER_TOKEN_STORAGE_KEY,
  UNSENT_USER,
} from '@/constants/storageKeys';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {SessionEndedError, session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {getStartOfDay, wasItThisDay} from '@/utils/dateUtils';
import {isRecent} from '@/utils/isRecent';
import {NewestOnly} from '@/utils/NewestOnly';
import {omit} from '@/utils/objects';
import {unawaited} from '@/utils/unawaited';
import {UnsentChanges} from './UnsentChanges';
import type {UserRecord} from './UserRecord';
import {updateUserServer} from './updateUserServer';
import {readStoredUser} from './userRecordShape';
import {
  filterUserConfig,
  getChangedFields,
  joinRecords,
  mergeRecords,
  pickPresent,
  type ServerField,
  serverFields,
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
  /** Somebody has signed out in this run. Until the server answers, the stored record may be theirs. */
  private hasSomebodyLeft = false;
  private stopWatchingConnection: (() => void) | undefined;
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
        this.hasSomebodyLeft = true;
      }),
      session.beforeLogOut(() => this.pushUnsentChanges()),
      () => {
        this.stopWatchingConnection?.();
        this.stopWatchingConnection = undefined;
      },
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
    const unsent = await session.keep(this.unsentChanges.list());
    this.leftOut = isStart ? [] : this.leftOut;
    const answer = await userStore.getRemoteUser();
    const remote = omit(answer, this.leftOut);
    unawaited('Forgetting a refused deletion', AsyncStorage.remove(DELETION_ASKED));
    const [stored, kept] = await session.keep(
      Promise.all([readStoredUser(), this.takeUpKeptChanges(answer.userId)]),
    );
    const held = userStore.currentUser;
    const changes = {
      ...kept,
      ...pickPresent(stored ?? {}, unsent),
      ...getChangedFields(before, held),
    };
    // A reset of the account takes fields out of memory that only the next start brings back.
    const onThisPhone =
      held?.userId && !isStart ? held : {pairedDevices: [], ...joinRecords(held, stored)};
    this.loadedAt = Date.now();
    await userStore.setSignedInUser(mergeRecords(remote, {onThisPhone, changes}));
    if (kept) {
      await AsyncStorage.remove(UNSENT_USER);
    }
  }

  /** Before a log-out clears the phone: what the server lacks waits for the person's return. */
  async keepUnsentChanges(): Promise<void> {
    const {currentUser} = this.userStore;
    // A slow phone would otherwise keep everybody signed in for a while.
    const unsent = this.unsentChanges.isAnyKnown ? await this.unsentChanges.list() : [];
    if (currentUser?.userId && unsent.length > 0) {
      await AsyncStorage.set(UNSENT_USER, {
        ...pickPresent(currentUser, unsent),
        userId: currentUser.userId,
      });
    }
  }

  /** Remembers which fields the server lacks. Their values are read from the stored record. */
  async noteChanges(fields: readonly ServerField[]): Promise<void> {
    await this.unsentChanges.add(fields);
  }

  /** Never rejects: what the server lacks goes there with the next change, connection or start. */
  async push(): Promise<void> {
    await this.pushes.run();
  }

  /** From now on, loads and sends the record again whenever the phone comes back online. */
  watchConnection(): void {
    this.stopWatchingConnection ??= reaction(
      () => MobileDevice.isConnectedToInternet,
      isConnected => {
        if (isConnected && this.userStore.isPresent()) {
          unawaited('Exchanging the user with the server', this.catchUp());
        }
      },
    );
  }

  /** Somebody else's are deleted: nobody else gets to see them, and that person may never return. */
  private async takeUpKeptChanges(
    userId: UserRecord['userId'],
  ): Promise<Partial<UserRecord> | null> {
    const kept = await readStoredUser(UNSENT_USER);
    if (!kept) {
      return null;
    }
    if (String(kept.userId) !== String(userId)) {
      await AsyncStorage.remove(UNSENT_USER);
      return null;
    }
    const fields = serverFields.filter(field => field in kept);
    await this.noteChanges(fields);
    return pickPresent(kept, fields);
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
    const [stored, whoLeft] = await session.keep(
      Promise.all([
        readStoredUser(),
        AsyncStorage.get<string | number>(REALM_USER_TOKEN_STORAGE_KEY),
      ]),
    );
    // On a full phone neither the stored record is gone nor the note about who has left it.
    const isStoredOurs = !whoLeft && !this.hasSomebodyLeft;
    await userStore.setSignedInUser(
      joinRecords(userStore.currentUser, isStoredOurs ? stored : null),
    );
  }

  private async send(): Promise<void> {
    const {userStore, unsentChanges} = this;
    if (!userStore.isPresent() || !(await this.isUpToDate()) || !userStore.currentUser) {
      return;
    }
    const forgetSent = unsentChanges.track();
    const {userData, userConfig} = filterUserConfig(userStore.currentUser);
    if (await updateUserServer(userData, userConfig)) {
      // On a full phone the changes still count as unsent, and go again.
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
    if (await this.unsentChanges.exist()) {
      await this.push();
    }
  }

  private async catchUp(): Promise<void> {
    await (this.loadedAt ? this.pushUnsentChanges() : this.loadAtStart());
  }
}
