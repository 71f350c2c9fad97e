import {IS_KINDRA} from '@/constants/appConstants';
import {APP_LANGUAGE, APP_REGION} from '@/constants/storageKeys';
import {TavoDeviceMockSession} from '@/device/TavoDeviceMockSession';
import {Analytics} from '@/services/analytics/Analytics';
import {ApiService} from '@/services/api/ApiService';
import {GraphQLService} from '@/services/content/GraphQLService';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {type AppLanguage, getLanguageFromCode} from '@/utils/languages';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {unawaited} from '@/utils/unawaited';
import {hideTokenInQuery} from '@/utils/webToken';
import {KindraAuthStore} from './auth/KindraAuthStore';
import {OrvelloAuthStore} from './auth/OrvelloAuthStore';
import {CarePlanStore} from './carePlan/CarePlanStore';
import {finishLeaving} from './endSession';
import {ExerciseStore} from './exercise/ExerciseStore';
import {PeripheralStore} from './peripheral/PeripheralStore';
import {PoliciesStore} from './policies/PoliciesStore';
import {PostureStore} from './posture/PostureStore';
import {SitStandStore} from './sitStand/SitStandStore';
import {StatsStore} from './stats/StatsStore';
import {UserStore} from './user/UserStore';

const REMEMBERED_SCREENS = 2;

/** Everything the app knows. There is one, from the start of the app to its end. */
export class RootStore {
  /** Testers see more controls. */
  qaMode = false;
  /** Screens take `mockSession` for a worn sensor. */
  automationMode = false;
  /** The home tab offers the camera assessment at once. */
  vexaMode = false;
  /** False after a request that got no answer at all, until the next answer. */
  isServerReachable = true;
  language: AppLanguage = 'en';
  region = 'us';
  /** The videos to discover have been loaded in the current language. */
  isDiscoverRefreshed = false;
  /** The latest first. */
  lastScreens: string[] = [];
  /** Each ends when the app takes up another language. */
  private readonly languages = new Runs();
  private end = () => {};

  // In this order: a store may read the ones above it while it is built.
  readonly userStore = new UserStore(this);
  readonly carePlanStore = new CarePlanStore(this);
  readonly peripheralStore = new PeripheralStore(this);
  readonly authStore = IS_KINDRA ? new KindraAuthStore(this) : new OrvelloAuthStore(this);
  readonly statsStore = new StatsStore();
  readonly postureStore = new PostureStore(this);
  readonly exerciseStore = new ExerciseStore(this);
  readonly policiesStore = new PoliciesStore();
  readonly sitStandStore = new SitStandStore(this);
  readonly mockSession = new TavoDeviceMockSession();

  constructor() {
    makeReactive(this, {
      untracked: store => [
        store.languages,
        store.lastScreens,
        store.end,
        store.setCurrentScreen,
        store.userStore,
        store.carePlanStore,
        store.peripheralStore,
        store.authStore,
        store.statsStore,
        store.postureStore,
        store.exerciseStore,
        store.policiesStore,
        store.sitStandStore,
        store.mockSession,
      ],
    });
  }

  /** Begins with what the last run has stored. */
  start(): void {
    ApiService.addServerListener(this.setServerReachable);
    ApiService.addUserStoreContext(this.userStore);
    ApiService.addPeripheralStoreContext(this.peripheralStore);
    ApiService.addAuthStoreContext(this.authStore);
    ApiService.addRootStoreContext(this);
    ApiService.requestRetryService.init();
    // When a session ends, they forget its user in this order.
    this.end = combineEnds(
      this.statsStore.start(),
      this.userStore.start(),
      this.policiesStore.start(),
      this.authStore.start(),
      this.sitStandStore.start(),
      this.carePlanStore.start(),
      this.postureStore.start(),
      this.peripheralStore.start(),
      () => ApiService.requestRetryService.dispose(),
      () => ApiService.removeServerListener(),
    );
    unawaited('Restoring the last run', this.restore());
  }

  stop(): void {
    this.end();
  }

  setQAMode(isOn: boolean): void {
    this.qaMode = isOn;
  }

  setAutomationMode(isOn: boolean): void {
    this.automationMode = isOn;
  }

  setVexaMode(isOn: boolean): void {
    this.vexaMode = isOn;
  }

  setServerReachable(isReachable: boolean): void {
    this.isServerReachable = isReachable;
  }

  setIsDiscoverRefreshed(isRefreshed: boolean): void {
    this.isDiscoverRefreshed = isRefreshed;
  }

  /** Remembers the user's choice. Without one it takes up the choice of an earlier run. */
  async setLanguage(choice?: AppLanguage): Promise<void> {
    if (choice) {
      this.applyLanguage(choice);
      await AsyncStorage.set(APP_LANGUAGE, choice).catch(ignoreStorageFailure);
      return;
    }
    const isUnchanged = this.languages.track();
    const stored = await AsyncStorage.get<string>(APP_LANGUAGE).catch(ignoreStorageFailure);
    // Keeps a language that the user has chosen while the stored one was being read.
    if (isUnchanged()) {
      this.applyLanguage(getLanguageFromCode(stored ?? '')?.code ?? 'en');
    }
  }

  toggleQALanguage(): void {
    void this.setLanguage(this.language === 'en' ? 'es' : 'en');
  }

  // Public; the app itself doesn't use it.
  async setRegion(choice?: string): Promise<void> {
    if (choice) {
      this.applyRegion(choice);
      await AsyncStorage.set(APP_REGION, choice).catch(ignoreStorageFailure);
      return;
    }
    const stored = await AsyncStorage.get<string>(APP_REGION).catch(ignoreStorageFailure);
    this.applyRegion(stored ?? 'us');
  }

  /** Reports that a screen has come into view. The address is that of the web page it shows. */
  readonly setCurrentScreen = (screen?: string, webViewUrl?: string): void => {
    if (!screen) {
      return;
    }
    const [previous] = this.lastScreens;
    this.lastScreens = [screen, ...this.lastScreens].slice(0, REMEMBERED_SCREENS);
    void Analytics.sendEvent(`${screen}_view`, {
      // The navigation tells analytics of the new screen only after this event.
      screenName: screen,
      webViewUrl: webViewUrl && hideTokenInQuery(webViewUrl),
      referrer: previous ? `${previous}_Screen` : null,
    });
  };

  private async restore(): Promise<void> {
    await finishLeaving().catch(ignoreStorageFailure);
    await Promise.all([this.setLanguage(), this.policiesStore.restore(), this.userStore.restore()]);
    await this.authStore.init();
  }

  private applyLanguage(language: AppLanguage): void {
    this.languages.end();
    this.language = language;
    this.isDiscoverRefreshed = false;
    Analytics.setLanguage(language);
    GraphQLService.setLanguage(language);
  }

  private applyRegion(region: string): void {
    this.region = region;
  }
}

/** If the storage fails, this run goes on with what is in memory. */
const ignoreStorageFailure = () => null;
