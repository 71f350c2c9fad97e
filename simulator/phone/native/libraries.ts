// The native halves of the phones' libraries, as far as the app needs them. They behave as on a new
// phone: nobody has granted anything.
import type {RadioSource} from '../../../src/platform/simulatedRadio.ts';
import type {PhoneBuild} from '../PhoneSetup.ts';
import {createBleManager} from './bluetooth.ts';
import {createFiles, type Download} from './files.ts';
import {entries as stored} from './keptData.ts';
import {tell} from './machine.ts';

const nothing = () => {};
const done = async () => null;
const events = {addListener: nothing, removeListeners: nothing};

type Callback = (errors: null, entries?: [string, string | null][]) => void;

const keyValueStore = {
  multiGet: (keys: string[], callback: Callback) =>
    callback(
      null,
      keys.map(key => [key, stored.get(key) ?? null]),
    ),
  multiSet: (entries: [string, string][], callback: Callback) => {
    for (const [key, value] of entries) {
      stored.set(key, value);
    }
    callback(null);
  },
  getAllKeys: (callback: (error: null, keys: string[]) => void) =>
    callback(null, [...stored.keys()]),
  multiRemove: (keys: string[], callback: Callback) => {
    for (const key of keys) {
      stored.delete(key);
    }
    callback(null);
  },
};

const deviceInfo = {
  ...events,
  appVersion: '1.0.0',
  buildNumber: '1',
  model: 'Phone',
  systemVersion: '18',
  getUniqueIdSync: () => 'phone-1',
  getManufacturer: async () => 'Maker',
  getMacAddress: async () => '02:00:00:00:00:00',
  isAirplaneMode: async () => false,
  isLocationEnabled: async () => true,
};

/** Firebase's modules know no app in a build without its settings files. */
const createFirebaseModules = (hasFirebase: boolean) => {
  const config = {
    fetchTimeout: 60,
    minimumFetchInterval: 43_200,
    lastFetchTime: -1,
    lastFetchStatus: 'no_fetch_yet',
    values: {},
  };
  const answer = async () => ({result: null, constants: config});
  return {
    NativeRNFBTurboApp: {
      ...events,
      getConstants: () => ({
        FIREBASE_RAW_JSON: '{}',
        NATIVE_FIREBASE_APPS: hasFirebase ? [{appConfig: {name: '[DEFAULT]'}, options: {}}] : [],
      }),
      eventsNotifyReady: nothing,
      eventsAddListener: nothing,
      eventsRemoveListener: nothing,
    },
    NativeRNFBTurboAnalytics: {logEvent: done, setUserId: done, setUserProperties: done},
    NativeRNFBTurboAuth: {
      getConstants: () => ({APP_LANGUAGE: {}, APP_USER: {}}),
      configureAuthDomain: nothing,
      addAuthStateListener: nothing,
      addIdTokenListener: nothing,
      signOut: done,
    },
    NativeRNFBTurboConfig: {
      getConstants: () => config,
      setConfigSettings: answer,
      activate: answer,
      fetch: answer,
      fetchAndActivate: answer,
    },
    NativeRNFBTurboCrashlytics: {
      getConstants: () => ({isCrashlyticsCollectionEnabled: true}),
      setUserId: done,
      setAttributes: done,
    },
    NativeRNFBTurboMessaging: {
      getConstants: () => ({isAutoInitEnabled: true}),
      requestPermission: async () => 0,
      signalBackgroundMessageHandlerSet: nothing,
      getIsHeadless: async () => false,
    },
  };
};

/** The player of one sound. A test says how it goes on by emitting `playbackStatusUpdate`. */
export class AudioPlayer extends globalThis.expo.SharedObject<{
  playbackStatusUpdate: (status: {isLoaded: boolean; error: string | null}) => void;
}> {
  static latest: AudioPlayer;
  /** What the app had it do, in order. */
  readonly calls: string[] = [];
  readonly keepsSessionActive: boolean;

  constructor(_source: unknown, _updateInterval: number, keepsSessionActive: boolean) {
    super();
    this.keepsSessionActive = keepsSessionActive;
    AudioPlayer.latest = this;
  }

  replace(source: {uri: string}) {
    this.calls.push(`replace ${source.uri}`);
  }

  setPlaybackRate() {}

  play() {
    this.calls.push('play');
  }

  pause() {
    this.calls.push('pause');
  }

  async seekTo(seconds: number) {
    this.calls.push(`seekTo ${seconds}`);
  }

  override release() {
    this.calls.push('release');
  }
}

class AudioRecorder extends globalThis.expo.SharedObject {
  async prepareToRecordAsync() {}
}

/** As on a phone whose user allows everything, or refuses it for good. */
const createPermissions = (isGenerous: boolean) => {
  const answer = isGenerous ? 'granted' : 'blocked';
  return {
    check: async () => (isGenerous ? 'granted' : 'denied'),
    request: async () => answer,
    requestMultiple: async (names: string[]) =>
      Object.fromEntries(names.map(name => [name, answer])),
    openSettings: done,
    shouldShowRequestRationale: async () => false,
  };
};

/** Android's dialog, which the user turns down. */
const dateDialog = {open: async () => ({action: 'dismissedAction'}), dismiss: async () => true};

const sessionRecording = {
  ...events,
  optIntoSchematicRecordings: nothing,
  startWithConfiguration: nothing,
  tagScreenName: nothing,
  setUserIdentity: nothing,
  setUserProperty: nothing,
  logEvent: nothing,
  occludeSensitiveView: nothing,
  unOccludeSensitiveView: nothing,
};

const network = {
  ...events,
  configure: nothing,
  getCurrentState: async () => ({type: 'wifi', isConnected: true, isInternetReachable: true}),
};

/** What is around the phone. */
export interface Surroundings {
  openRadio: RadioSource;
  download: (url: string) => Promise<Download>;
  /** Whether the user says yes when the system asks. */
  grantsPermissions: boolean;
}

/** By their names for React Native. */
export const createLibraries = (
  {hasFirebase}: PhoneBuild,
  {openRadio, download, grantsPermissions}: Surroundings,
): Record<string, object> => ({
  ...createFirebaseModules(hasFirebase),
  BleManager: createBleManager(openRadio),
  AnalyticsReactNative: {getContextInfo: async () => ({locale: 'es-MX'})},
  BrazeReactBridge: {...events, initialize: nothing},
  ReactNativeFs: createFiles(download),
  RNBackgroundTimer: {...events, setTimeout: nothing},
  RNCAsyncStorage: keyValueStore,
  RNCDatePicker: dateDialog,
  RNCMaterialDatePicker: dateDialog,
  RNCMaterialTimePicker: dateDialog,
  RNCNetInfo: network,
  RNCTimePicker: dateDialog,
  RNCWebViewModule: {shouldStartLoadWithLockIdentifier: nothing},
  RNDeviceInfo: deviceInfo,
  RNPermissions: createPermissions(grantsPermissions),
  RNSentry: {...events, initNativeSdk: async () => true},
  RNUxcam: sessionRecording,
  Sovran: {...events, getConstants: () => ({ON_STORE_ACTION: 'action'})},
});

/** By their names for Expo. */
export const createExpoLibraries = ({settings}: PhoneBuild): Record<string, object> => ({
  BackgroundWork: {
    start: async () => tell({kind: 'background work', isOn: true}),
    stop: async () => tell({kind: 'background work', isOn: false}),
  },
  ExpoAudio: {AudioPlayer, AudioRecorder, setAudioModeAsync: done},
  ExpoNotificationChannelGroupManager: {},
  ExpoNotificationChannelManager: {},
  ExpoNotificationsEmitter: {
    getLastNotificationResponse: () => null,
    clearLastNotificationResponse: nothing,
  },
  ExpoNotificationPermissionsModule: {
    requestPermissionsAsync: async () => ({granted: false, status: 'denied'}),
  },
  FirmwareTransfer: events,
  PageData: {clear: done},
  ExponentConstants: {executionEnvironment: 'bare', manifest: {extra: {settings}}},
});
