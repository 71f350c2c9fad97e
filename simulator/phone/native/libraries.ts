// The native halves of the phones' libraries, as far as the app needs them. They behave as on a new
// phone: nothing is stored, nobody has granted anything.
import type {PhoneBuild} from '../PhoneSetup.ts';
import {createFiles} from './files.ts';

const nothing = () => {};
const done = async () => null;
const events = {addListener: nothing, removeListeners: nothing};

const stored = new Map<string, string>();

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
      addAuthStateListener: nothing,
      addIdTokenListener: nothing,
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

type BleCallback = (error: string | null, result?: unknown) => void;

const bleListeners = new Map<string, (event: unknown) => void>();

const listenToBle = (name: string) => (listener: (event: unknown) => void) => {
  bleListeners.set(name, listener);
  return {remove: () => bleListeners.delete(name)};
};

/** A phone's Bluetooth. A test says what happens in it, by the event's name. */
export const tellBleEvent = (name: string, event: unknown): void => bleListeners.get(name)?.(event);

/** A sensor that the phone has seen. It is too far away to be connected. */
const BLE_PERIPHERAL = {
  id: 'sensor',
  name: 'OrvelloTAVO2',
  rssi: -60,
  advertising: {
    localName: 'OrvelloTAVO2',
    manufacturerData: {'0735': {bytes: [0x11, 0x22, 0x33, 0x44, 0x55, 0x66]}},
  },
};

/** An iPhone connects it by its id, and has not seen it advertise in this run of the app. */
const KNOWN_BY_ID = {id: 'known-by-id', name: 'OrvelloTAVO2'};

const succeed = (...args: unknown[]) => {
  const callback = args.at(-1);
  if (typeof callback === 'function') {
    callback(null);
  }
};

const bleManager = {
  start: succeed,
  checkState: (callback: (state: string) => void) => callback('on'),
  scan: succeed,
  stopScan: succeed,
  connect: (id: string, _options: object, callback: BleCallback) => {
    if (id.toLowerCase() === KNOWN_BY_ID.id) {
      callback(null);
    }
  },
  disconnect: succeed,
  getConnectedPeripherals: (_services: string[], callback: BleCallback) =>
    callback(null, [KNOWN_BY_ID]),
  getDiscoveredPeripherals: (callback: BleCallback) =>
    callback(null, [BLE_PERIPHERAL, KNOWN_BY_ID]),
  startNotification: succeed,
  stopNotification: succeed,
  ...Object.fromEntries(
    [
      'onDiscoverPeripheral',
      'onStopScan',
      'onDidUpdateState',
      'onDisconnectPeripheral',
      'onDidUpdateValueForCharacteristic',
      'onDidUpdateNotificationStateFor',
    ].map(name => [name, listenToBle(name)]),
  ),
};

/** As on a phone whose user gives the same answer for good. */
export const createPermissions = (before: string, answer: string) => ({
  check: async () => before,
  request: async () => answer,
  requestMultiple: async (names: string[]) => Object.fromEntries(names.map(name => [name, answer])),
  openSettings: done,
  shouldShowRequestRationale: async () => false,
});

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
};

const network = {
  ...events,
  getCurrentState: async () => ({type: 'wifi', isConnected: true, isInternetReachable: true}),
};

/** By their names for React Native. */
export const createLibraries = ({hasFirebase}: PhoneBuild): Record<string, object> => ({
  ...createFirebaseModules(hasFirebase),
  BleManager: bleManager,
  AnalyticsReactNative: {getContextInfo: async () => ({locale: 'es-MX'})},
  BrazeReactBridge: {...events, initialize: nothing},
  ReactNativeFs: createFiles(async () => ({status: 200, content: ''})),
  RNBackgroundTimer: {...events, setTimeout: nothing},
  RNCAsyncStorage: keyValueStore,
  RNCDatePicker: dateDialog,
  RNCMaterialDatePicker: dateDialog,
  RNCMaterialTimePicker: dateDialog,
  RNCNetInfo: network,
  RNCTimePicker: dateDialog,
  RNCWebViewModule: {shouldStartLoadWithLockIdentifier: nothing},
  RNDeviceInfo: deviceInfo,
  RNPermissions: createPermissions('denied', 'blocked'),
  RNSentry: {...events, initNativeSdk: async () => true},
  RNUxcam: sessionRecording,
  Sovran: {...events, getConstants: () => ({ON_STORE_ACTION: 'action'})},
});

/** By their names for Expo. */
export const createExpoLibraries = ({settings}: PhoneBuild): Record<string, object> => ({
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
