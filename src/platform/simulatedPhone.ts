import {Listeners} from '@/utils/Listeners';
import type {AppStateName} from './appState/types';
import type {AdapterState} from './bluetooth/types';
import type {NotificationData} from './localNotifications/types';
import type {PushMessage} from './messaging/types';
import type {NetworkState} from './network/types';
import type {OrientationName} from './orientation/types';

/** The switches of the simulated phone. The control panel and the tests turn the same ones. */
export interface PhoneSwitches {
  os: 'android' | 'ios';
  systemVersion: string;
  /** How much of the screen its notch and the system's bars take; `simulatedEdges` has the figures. */
  edges: 'wide' | 'narrow' | 'none';
  /** How many times as large as usual the user has the system write: 1, 1.3 or 2. */
  textSize: number;
  language: string;
  network: 'online' | 'offline' | 'reachability unknown' | 'slow';
  appState: AppStateName;
  bluetooth: AdapterState;
  isLocationOn: boolean;
  /** Nothing more can be written. */
  isDiskFull: boolean;
  /** Since it was switched on. Before that, an iPhone can start the app but lets it read nothing. */
  isUnlocked: boolean;
  /** What becomes of it when the phone asks for its lock. */
  lock: 'opens' | 'stays shut' | 'none';
  /** Whether the user says yes when the system asks. */
  grantsPermissions: boolean;
  /** How long the user takes for that, in ms. */
  answerDelay: number;
  sounds: 'play' | 'fail to load' | 'fail to start';
  /** ms */
  soundLength: number;
  /** What its cameras see. */
  camera: 'person' | 'webcam';
  recordings: 'work' | 'fail';
  /** How long the phone takes to complete a film after its end, in ms. */
  recordingDelay: number;
  /** How many films the app has put into the gallery. */
  savedVideos: number;
  /** Set by the app while it keeps the screen from locking. */
  staysAwake: boolean;
  /** What Android tells its user while the app works on behind others; empty when it doesn't. */
  backgroundNotice: string;
  /** Set by the app: the screen turns only when it asks for it. */
  orientation: OrientationName;
  /** How often the phone has knocked under the user's finger. */
  ticks: number;
  /** The last link that the app handed to another app. */
  openedLink: string;
  /** The link that another app hands to this one at the moment; empty without one. */
  link: string;
  /** At the moment of the press. */
  isBackPressed: boolean;
  /** While the user edits a text. */
  isKeyboardVisible: boolean;
  /** The app's notifications in the system's list. */
  deliveredNotifications: number;
  /** What a notification carries that the user taps at the moment. */
  tappedNotification: NotificationData | null;
  /** The message that the push service delivers at the moment. */
  pushMessage: PushMessage | null;
  /** When it is full, entries can be read and removed but not written. */
  secureStore: 'works' | 'unreadable' | 'full';
  /** How long the secure store takes for each call, in ms; on real phones 5 to 50. */
  secureStoreDelay: number;
  /** What remote configuration answers; null asks the simulated backend, which tests don't have. */
  remoteConfig: Record<string, string> | null;
  /** Whether the simulated backend's remote configuration lets people choose their language. */
  isLanguageSwitchEnabled: boolean;
}

/** What a new phone begins with. A whole test run can begin with another kind of phone. */
export const FACTORY_SWITCHES: PhoneSwitches = {
  os: 'ios',
  systemVersion: '18.2',
  edges: 'wide',
  textSize: 1,
  language: 'en-US',
  network: 'online',
  appState: 'active',
  bluetooth: 'PoweredOn',
  isLocationOn: true,
  isDiskFull: false,
  isUnlocked: true,
  lock: 'opens',
  grantsPermissions: true,
  answerDelay: 0,
  sounds: 'play',
  soundLength: 2000,
  camera: 'person',
  recordings: 'work',
  recordingDelay: 300,
  savedVideos: 0,
  staysAwake: false,
  backgroundNotice: '',
  orientation: 'portrait',
  ticks: 0,
  openedLink: '',
  link: '',
  isBackPressed: false,
  isKeyboardVisible: false,
  deliveredNotifications: 0,
  tappedNotification: null,
  pushMessage: null,
  secureStore: 'works',
  secureStoreDelay: 0,
  remoteConfig: null,
  isLanguageSwitchEnabled: false,
};

/** How long a request takes to leave a phone on a slow network, in ms. */
const SLOW_NETWORK_DELAY = 3000;

const browserWindow = typeof window === 'undefined' ? undefined : window;
const browserStorage =
  typeof localStorage === 'undefined' || !browserWindow?.location ? undefined : localStorage;
const address = new URLSearchParams(browserWindow?.location?.search ?? '');

const world = address.get('world');
const worldPath = world ? `/worlds/${world}` : '';

/**
 * The one phone behind every simulated facility. In the browser its switches live in the page's
 * storage under the phone's id, so that the control panel beside it can turn them, and two windows
 * with two ids are two phones.
 */
class SimulatedPhone {
  readonly id = address.get('phone') ?? '1';
  readonly brand = address.get('brand') ?? 'orvello';
  /** Phones whose address names another world share neither people nor sensors with this one. */
  readonly worldUrl = `${browserWindow?.location?.origin ?? 'http://localhost:4000'}${worldPath}`;
  readonly storageKey = `simulated-phone-${this.id}`;

  private current: PhoneSwitches = {...FACTORY_SWITCHES, ...this.stored()};
  /** The link that started the app; empty without one. */
  readonly launchLink = this.current.link;
  private readonly listeners = new Listeners<PhoneSwitches>();
  readonly subscribe = this.listeners.subscribe;
  private readonly resets = new Listeners();
  /** For whatever a phone keeps in memory during tests: a new phone holds none of it. */
  readonly onReset = this.resets.subscribe;

  constructor() {
    if (!browserStorage) {
      return;
    }
    // Fired only for changes made by other pages, here the control panel.
    browserWindow?.addEventListener('storage', event => {
      if (event.key === this.storageKey) {
        this.turn({...FACTORY_SWITCHES, ...this.stored()});
      }
    });
  }

  get switches(): PhoneSwitches {
    return this.current;
  }

  get networkState(): NetworkState {
    const {network} = this.current;
    if (network === 'offline') {
      return {type: 'none', isConnected: false, isInternetReachable: false};
    }
    return {
      type: 'wifi',
      isConnected: true,
      isInternetReachable: network === 'reachability unknown' ? null : true,
    };
  }

  /** How long the network holds a request back, in ms. */
  get networkDelay(): number {
    return this.current.network === 'slow' ? SLOW_NETWORK_DELAY : 0;
  }

  turn(changes: Partial<PhoneSwitches>): void {
    this.current = {...this.current, ...changes};
    this.listeners.tell(this.current);
  }

  pressBack(): void {
    this.turn({isBackPressed: true});
    this.turn({isBackPressed: false});
  }

  /** Reports one derived value each time it changes. */
  watch<T>(read: () => T, listener: (value: T) => void): () => void {
    let last = JSON.stringify(read());
    return this.subscribe(() => {
      const value = read();
      const text = JSON.stringify(value);
      if (text !== last) {
        last = text;
        listener(value);
      }
    });
  }

  /** Back to a new phone, for tests. */
  reset(): void {
    this.resets.tell();
    this.turn(FACTORY_SWITCHES);
  }

  private stored(): Partial<PhoneSwitches> {
    return JSON.parse(browserStorage?.getItem(`simulated-phone-${this.id}`) ?? '{}');
  }
}

export const simulatedPhone = new SimulatedPhone();
