import {AxiosError, isAxiosError} from 'axios';
import {runInAction} from 'mobx';
import {LogEventProps} from '@/constants/logEventProps';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {PlaylistItemType} from '@/constants/playlistConstants';
import type {ExerciseRecord, PlaylistRecord} from '@/database/playlistSchemas';
import {getCarePlanInfo, triggerCarePlan} from '@/services/api/requests/carePlan';
import {AssetsRepository, isSupportedMedium} from '@/services/assets/AssetsRepository';
import {
  AssetsRepositoryError,
  AssetsRepositoryErrorType,
} from '@/services/assets/AssetsRepositoryError';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {Logger} from '@/services/logger/Logger';
import {SessionTask} from '@/services/SessionTask';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {extractUrls} from '@/utils/extractUrls';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {findCurrent, withoutOne} from '@/utils/lists';
import {makeReactive} from '@/utils/makeReactive';
import {Places} from '@/utils/Places';
import {sleep} from '@/utils/sleep';
import {unawaited} from '@/utils/unawaited';
import {withCatchLogger} from '@/utils/withCatchLogger';
import {advancePlan} from './advancePlan';
import {CarePlanRepository} from './CarePlanRepository';
import type {CarePlan, CarePlanBlock} from './carePlanSchema';
import type {NavigationFlowConfig, SuggestedCarePlan} from './carePlanTypes';
import {PlaylistRepository} from './PlaylistRepository';
import {
  findOngoing,
  getNextPlaylistItem,
  getPlaylistItems,
  isEducationalItem,
  type PlaylistItem,
  sortPlan,
  sortPlaylists,
} from './planHelpers';
import {loadSounds, prepareAssets} from './workoutMedia';
import {
  educationConfig,
  exerciseConfig,
  findSensorStep,
  type SensorSituation,
} from './workoutSteps';

/** What it reads and changes of the others. */
interface Siblings extends SensorSituation {
  readonly userStore: SensorSituation['userStore'] & {
    readonly isZNTSensorless: boolean;
    setTodayPLFinished(isFinished: boolean): void;
  };
  readonly exerciseStore: {setExercise(exercise: ExerciseRecord): void};
}

/** ms before the server is asked a second time to build a plan; the user waits */
const BUILD_PAUSE = 2000;
/** ms after which a plan that did not come in time should be there */
const SLOW_BUILD = 20_000;

/** For the playlists after the current one: fewer than the cache downloads at once, so that some stay free. */
const LATER_MEDIA_AT_A_TIME = 4;

const IGNORED_ERRORS: readonly unknown[] = [
  AssetsRepositoryErrorType.AlreadyInQueue,
  AssetsRepositoryErrorType.UnsupportedFileExtension,
];

const warn = (event: QAEvent, data: object) =>
  Logger.log(LogSeverity.WARN, LogTag.ASSETS, event, data);

type Work = () => Promise<unknown>;

const logRefreshFailure = withCatchLogger('Error in refreshing playlist error')((work: Work) =>
  work(),
);
const logSaveFailure = withCatchLogger('Error in updating playlist error')((work: Work) => work());

/** The user's exercise program: the plan, the playlists that are open, and where a workout goes on. */
export class CarePlanStore {
  playlists: PlaylistRecord[] = [];
  carePlan: CarePlan | null = null;
  suggestedCarePlan: SuggestedCarePlan | null = null;
  /** Where the user wears the sensor, as they last said. */
  placement: string | null = null;
  /** Addresses of media that could not be downloaded. One that failed twice stands here twice. */
  pendingAssets: string[] = [];
  /** The home page waits for its playlist. */
  isFetching = false;
  /** The server has no playlists for the user any more. */
  isNothingLeft = false;
  /** A workout keeps the playlists with which it began: the media of newer ones may not be there yet. */
  isWorkoutOpen = false;
  /** Newer playlists have come during a workout. The next refresh shows them. */
  isOutdated = false;
  readonly playlistRepository = new PlaylistRepository();
  readonly carePlanRepository = new CarePlanRepository();
  readonly prepareAssets = prepareAssets;

  private currentId: number | undefined;
  private readonly laterMedia = new Places(LATER_MEDIA_AT_A_TIME);
  private readonly serverRefresh = new SessionTask(async isSameSession => {
    // What the user has done goes first, or the answer would undo it.
    await EventReportingService.sendAllEventsToServer();
    if (isSameSession()) {
      await this.load(true);
    }
  });

  constructor(private readonly rootStore: Siblings) {
    makeReactive(this, {
      untracked: store => [
        store.playlistRepository,
        store.carePlanRepository,
        store.prepareAssets,
        store.rootStore,
        store.laterMedia,
        store.serverRefresh,
      ],
      byReference: store => [
        store.playlists,
        store.carePlan,
        store.suggestedCarePlan,
        store.pendingAssets,
      ],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(this.clear),
      session.beforeLogOut(() => EventReportingService.sendAllEventsToServer()),
    );
  }

  /**
   * The one that the user is at. After its last exercise it stays the current one until the next
   * refresh, so that the home page can show it as done.
   */
  get playlist(): PlaylistRecord | undefined {
    return this.playlists.find(({id}) => id === this.currentId);
  }

  get carePlanComplete(): boolean {
    return this.carePlan !== null && !this.currentBlock;
  }

  /** There is nothing to do any more, as far as the phone and the server know. */
  get isPlanFinished(): boolean {
    return this.carePlanComplete || this.isNothingLeft;
  }

  get currentBlock(): CarePlanBlock | undefined {
    return findCurrent(this.carePlan?.blocks);
  }

  get playlistItems(): PlaylistItem[] {
    return this.playlist ? getPlaylistItems(this.playlist) : [];
  }

  get isOngoing(): boolean {
    return this.playlistItems.some(({isDone}) => isDone);
  }

  /** All items of the current playlist are done. */
  get isEveryItemDone(): boolean {
    return this.playlistItems.every(({isDone}) => isDone);
  }

  get isFirstPlaylist(): boolean {
    return this.playlist?.blockOrder === 1 && this.playlist.ordinal === 1;
  }

  get isFirstExercise(): boolean {
    return this.isFirstPlaylist && findOngoing(this.playlist?.exercises ?? [])?.ordinal === 1;
  }

  get exercisesCompleteInCurrentPlaylist(): number {
    return this.playlist?.exercises.filter(({isDone}) => isDone).length ?? 0;
  }

  /** All addresses that the current playlist's items name; some may be links in texts. */
  get assetUrlsToTrain(): string[] {
    return this.playlistItems.flatMap(item =>
      extractUrls({...item, accessories: undefined, verbalInstructions: undefined}),
    );
  }

  /**
   * Whether the current playlist could be done without a network. An exercise whose file the server lacks can be
   * skipped, and holds up none of the others.
   */
  get isAssetsToTrainExist(): boolean {
    try {
      return (
        this.playlist !== undefined &&
        this.assetUrlsToTrain
          .filter(isSupportedMedium)
          .every(url => AssetsRepository.isExist(url) || AssetsRepository.isAbsent(url))
      );
    } catch (error) {
      Logger.log(LogSeverity.ERROR, LogTag.ASSETS, QAEvents.PLAYLIST_ASSETS_CHECK_EXIST_ERROR, {
        error,
      });
      return false;
    }
  }

  setFetching(isFetching: boolean): void {
    this.isFetching = isFetching;
  }

  setWorkoutOpen(isOpen: boolean): void {
    this.isWorkoutOpen = isOpen;
  }

  setPlaylists(playlists: PlaylistRecord[]): void {
    this.playlists = playlists;
    this.currentId = findOngoing(playlists)?.id;
  }

  setCarePlan(carePlan?: CarePlan | null): void {
    this.carePlan = carePlan ?? null;
  }

  setSuggestedCarePlan(plan?: SuggestedCarePlan | null): void {
    this.suggestedCarePlan = plan ?? null;
  }

  setPlacement(placement: string | null): void {
    this.placement = placement;
  }

  /**
   * Shows what the phone has, and then what the server says. Whoever asks while the server is being
   * asked waits for one more round, in which it knows what they have changed. Never rejects.
   */
  async refreshCPAndPL(isFromServer: boolean, isForced = false): Promise<void> {
    const isSameSession = session.track();
    if (!this.playlist || isForced) {
      this.setFetching(isFromServer);
    }
    await this.load(false);
    if (isFromServer && isSameSession()) {
      if (this.playlist && !isForced) {
        // A stored workout can begin while the server is being asked.
        this.setFetching(false);
      }
      await this.refreshQuietly();
    }
    if (isSameSession()) {
      this.setFetching(false);
    }
  }

  /** Asks the server while the pages stay as they are. Never rejects. */
  refreshQuietly(): Promise<void> {
    return this.serverRefresh.run();
  }

  /** Asks which plan an answer of the questionnaire leads to. Never rejects. */
  async fetchSuggestedPlan(answerId: string | number): Promise<void> {
    const isSameSession = session.track();
    this.setFetching(true);
    try {
      const plan = await getCarePlanInfo({answer_id: answerId, last_assessment: true});
      await this.loadAsset(plan.carePlanSvg);
      if (isSameSession()) {
        this.setSuggestedCarePlan(plan);
      }
    } catch {
      // The page goes on without a suggestion.
    }
    if (isSameSession()) {
      this.setFetching(false);
    }
  }

  /**
   * The page on which the workout goes on, or nothing when all of the playlist is done. Pages that lead
   * to an exercise ask again when they are through, until the exercise itself is next.
   */
  async startNextWorkout(): Promise<NavigationFlowConfig | undefined> {
    const item = findOngoing(this.playlistItems);
    const params = getNextPlaylistItem(this.playlists);
    if (!item || !params) {
      return undefined;
    }
    const {isAssetsNotReady, audioFiles} = this.prepareAssets(item);
    if (isAssetsNotReady) {
      void this.retryFetchAssets();
    }
    await loadSounds(audioFiles);

    if (isEducationalItem(item)) {
      return educationConfig(params);
    }
    const {isZNTSensorless} = this.rootStore.userStore;
    if ('sensors' in item && item.sensors[0] && !isZNTSensorless) {
      const {sensorLocation} = item.sensors[0];
      const sensorStep = findSensorStep(sensorLocation, this.placement, this.rootStore);
      if (sensorStep) {
        return sensorStep;
      }
      this.rootStore.exerciseStore.setExercise(item);
    }
    return exerciseConfig({...params, isZNTSensorless});
  }

  /** Marks the current playlist or one of its items as done. The connectivity makes no difference. */
  setIsDone(kind: PlaylistItemType, _isOnline?: boolean, itemId?: number): void {
    const {playlist} = this;
    if (!playlist) {
      return;
    }
    if (kind === PlaylistItemType.PLAYLIST) {
      this.finishPlaylist(playlist);
      return;
    }
    const markDone = <Item extends {id: number}>(items: Item[]) =>
      items.map(item => (item.id === itemId ? {...item, isDone: true} : item));
    this.changePlaylist(
      kind === PlaylistItemType.EXERCISE
        ? {...playlist, exercises: markDone(playlist.exercises)}
        : {...playlist, educations: markDone(playlist.educations)},
    );
    if (this.isEveryItemDone) {
      // The app may be closed before the home page shows the playlist as done.
      this.rootStore.userStore.setTodayPLFinished(true);
    }
  }

  /** Never rejects. What fails waits for `retryFetchAssets`. */
  async loadAsset(url: string): Promise<void> {
    const isSameSession = session.track();
    try {
      await AssetsRepository.getAsset(url);
    } catch (error) {
      if (isSameSession()) {
        this.handleAssetFetchError(error, url);
      }
    }
  }

  /** Starts to download the media of all playlists, also of those that are not the current one yet. */
  fetchPlaylistAssets(): void {
    void this.loadInTurn(extractUrls(this.playlists), this.loadAsset);
  }

  handleAssetFetchError(error: unknown, url?: string): void {
    const type = error instanceof AssetsRepositoryError ? error.errorType : getErrorMessage(error);
    if (IGNORED_ERRORS.includes(type)) {
      return;
    }
    if (url) {
      this.pendingAssets = [...this.pendingAssets, url];
    }
    warn(QAEvents.PLAYLIST_ASSETS_FETCH_ERROR, {
      [LogEventProps.ASSET_FETCH_ERROR]: type,
      ...(url && {[LogEventProps.ASSET_NAME]: url}),
    });
  }

  /** Asks once more for what could not be downloaded, and for what has been deleted since. Never rejects. */
  async retryFetchAssets(): Promise<void> {
    const {isExist, queue} = AssetsRepository;
    const deleted = this.assetUrlsToTrain.filter(
      url => isSupportedMedium(url) && !isExist(url) && !queue.has(url),
    );
    await this.loadInTurn([...this.pendingAssets, ...deleted], async url => {
      try {
        await AssetsRepository.getAsset(url);
        this.removePendingAsset(url);
      } catch (error) {
        warn(QAEvents.PLAYLIST_ASSETS_RELOAD_URL_FAIL, {error});
      }
    });
  }

  resetTo(elementId: number): Promise<unknown> {
    return this.playlistRepository.resetTo(elementId);
  }

  switchCP(difficulty: string, presentationId: number, areaId: number): Promise<unknown> {
    return this.playlistRepository.switchCP(difficulty, presentationId, areaId);
  }

  /** Has the server build the plan anew from the latest assessment, and shows it in place of the one before. */
  async triggerCP(): Promise<unknown> {
    const isSameSession = session.track();
    const build = () => session.keep(triggerCarePlan());
    // If it can't be built now, the next start asks again.
    unawaited('Noting that a plan is due', this.carePlanRepository.notePlanDue());
    try {
      // Without the new plan the home page may ask for another assessment, so a passing failure must not count.
      const answer = await build().catch(async error => {
        if (isAxiosError(error) && error.code === AxiosError.ECONNABORTED) {
          void this.showLatePlan();
          throw error;
        }
        await sleep(BUILD_PAUSE);
        return isSameSession() ? build() : Promise.reject(error);
      });
      unawaited('Noting that the plan is built', this.carePlanRepository.notePlanBuilt());
      return answer;
    } finally {
      // Also after a failure: only the answer may have got lost.
      if (isSameSession()) {
        void this.refreshCPAndPL(true, true);
      }
    }
  }

  clear(): void {
    this.setPlaylists([]);
    this.carePlan = null;
    this.suggestedCarePlan = null;
    this.placement = null;
    this.pendingAssets = [];
    this.isFetching = false;
    this.isNothingLeft = false;
    this.isWorkoutOpen = false;
    this.isOutdated = false;
    this.playlistRepository.forget();
    this.carePlanRepository.forget();
    EventReportingService.forget();
  }

  private async load(isFromServer: boolean): Promise<void> {
    await logRefreshFailure(async () => {
      const [, carePlan] = await session.keep(
        Promise.all([
          this.playlistRepository.refreshPL(isFromServer),
          this.carePlanRepository.refreshCP(isFromServer),
        ]),
      );
      // Read last: the user may have done something during the slower request.
      const playlists = await session.keep(this.playlistRepository.getPL());
      runInAction(() => {
        this.isOutdated = this.isWorkoutOpen;
        if (!this.isOutdated) {
          this.setPlaylists(sortPlaylists(playlists));
          this.setCarePlan(carePlan && sortPlan(carePlan));
          this.isNothingLeft = this.playlistRepository.isNothingLeft;
        }
      });
      // Those that are on the phone are only read, so that a workout can begin offline.
      this.fetchPlaylistAssets();
    });
  }

  /** A server that has not answered in time may be building the plan all the same. */
  private async showLatePlan(): Promise<void> {
    const isSameSession = session.track();
    await sleep(SLOW_BUILD);
    if (isSameSession()) {
      await this.refreshCPAndPL(true);
    }
  }

  /** The plan that is shown only follows with the next refresh. */
  private finishPlaylist(playlist: PlaylistRecord): void {
    this.changePlaylist({...playlist, isDone: true});
    this.rootStore.userStore.setTodayPLFinished(true);
    this.placement = null;
    const nextPlan = this.carePlan && advancePlan(this.carePlan);
    if (nextPlan) {
      void logSaveFailure(() => this.carePlanRepository.updateCP(nextPlan));
    }
  }

  private changePlaylist(changed: PlaylistRecord): void {
    this.playlists = this.playlists.map(playlist =>
      playlist.id === changed.id ? changed : playlist,
    );
    void logSaveFailure(() => this.playlistRepository.updatePL(changed));
  }

  /** What the current playlist lacks waits for none of the next one's media. `load` must not reject. */
  private async loadInTurn(
    urls: readonly string[],
    load: (url: string) => Promise<void>,
  ): Promise<void> {
    const isSameSession = session.track();
    const needed = extractUrls(this.playlist);
    const loadLater = (url: string) =>
      this.laterMedia.take(async () => {
        if (isSameSession()) {
          await load(url);
        }
      });
    await Promise.all(
      [...new Set(urls)].map(url => (needed.includes(url) ? load(url) : loadLater(url))),
    );
  }

  private removePendingAsset(url: string): void {
    this.pendingAssets = withoutOne(this.pendingAssets, url);
  }
}
