import type {PhoneSetup} from '../PhoneSetup.ts';
import {WINDOW} from '../window.ts';
import type {WorldLine} from '../worldLine.ts';
import {ask, getTime, startTimer, tell} from './machine.ts';
import {callModule} from './runtime.ts';
import {viewTree} from './screen.ts';

/** ms that an idle phone leaves to the app's idle work */
const IDLE_TIME = 50;

const nothing = () => {};

const PLATFORMS = {
  ios: {
    interfaceIdiom: 'phone',
    osVersion: '18.2',
    systemName: 'iOS',
    forceTouchAvailable: false,
    isTesting: false,
  },
  android: {
    Version: 35,
    Release: '15',
    Serial: 'unknown',
    Fingerprint: 'maker/phone',
    Model: 'Phone',
    Brand: 'maker',
    Manufacturer: 'Maker',
    uiMode: 'normal',
    isTesting: false,
  },
};

/** Whether the user sees the app, in the system's words. */
let appState = 'active';

export const changeAppState = (state: string): void => {
  appState = state;
  emit('appStateDidChange', {app_state: state});
};

const emit = (name: string, event: unknown) =>
  callModule('RCTDeviceEventEmitter', 'emit', name, event);

/** Opens a lasting connection, which takes everything and never answers. */
const webSockets = {
  connect: (url: string, _protocols: unknown, _options: unknown, id: number) => {
    void ask('openSocket', url).then(() => emit('websocketOpen', {id, protocol: ''}));
  },
  send: (message: string) => void ask('sendThroughSocket', message),
  sendBinary: (message: string) => void ask('sendThroughSocket', atob(message)),
  close: (code: number, reason: string, id: number) => emit('websocketClosed', {id, code, reason}),
};

/** Sends a request into the world, whose answer wakes the app's own side of the network. */
const send = async (id: number, ...request: Parameters<WorldLine['request']>): Promise<void> => {
  try {
    const {status, headers, text} = await ask('request', ...request);
    emit('didReceiveNetworkResponse', [id, status, headers]);
    emit('didReceiveNetworkData', [id, text]);
    emit('didCompleteNetworkResponse', [id, null, false]);
  } catch (error) {
    emit('didCompleteNetworkResponse', [id, String(error), false]);
  }
};

interface IosRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: {string?: string};
}

let lastRequest = 0;

const iosNetworking = {
  sendRequest: ({method, url, headers, data}: IosRequest, tellId: (id: number) => void) => {
    lastRequest += 1;
    tellId(lastRequest);
    void send(lastRequest, method, url, headers, data.string);
  },
};

const androidNetworking = {
  sendRequest: (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    {string}: {string?: string},
  ) => {
    void send(id, method, url, Object.fromEntries(headers), string);
  },
};

interface StackFrame {
  methodName: string;
  lineNumber: number | null;
  column: number | null;
}

/** React Native's own modules, where the app needs more of them than that they are there. */
export const createSystemModules = ({os}: PhoneSetup): Record<string, object> => ({
  AppState: {
    getConstants: () => ({initialAppState: appState}),
    getCurrentAppState: (tellState: (state: object) => void) => tellState({app_state: appState}),
  },
  DeviceInfo: {getConstants: () => ({Dimensions: {window: WINDOW, screen: WINDOW}})},
  ExceptionsManager: {
    reportException: ({message, stack}: {message: string; stack: StackFrame[]}) =>
      tell({
        kind: 'error',
        message,
        stack: stack
          .map(({methodName, lineNumber, column}) => `at ${methodName} (:${lineNumber}:${column})`)
          .join('\n'),
      }),
  },
  I18nManager: {getConstants: () => ({isRTL: false, doLeftAndRightSwapInRTL: true})},
  NativeDOMCxx: viewTree,
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (work: (deadline: object) => void) =>
      startTimer(() => work({timeRemaining: () => IDLE_TIME, didTimeout: false})),
  },
  NativeMicrotasksCxx: {
    queueMicrotask: (work: () => void) => {
      void Promise.resolve().then(work);
    },
  },
  NativePerformanceCxx: {
    now: getTime,
    timeOrigin: () => 0,
    reportMark: nothing,
    reportMeasure: nothing,
    clearMarks: nothing,
    clearMeasures: nothing,
    getMarkTime: nothing,
  },
  Networking: os === 'ios' ? iosNetworking : androidNetworking,
  PlatformConstants: {
    getConstants: () => ({
      ...PLATFORMS[os],
      reactNativeVersion: {major: 0, minor: 88, patch: 2, prerelease: null},
    }),
  },
  SourceCode: {getConstants: () => ({scriptURL: 'file:///main.jsbundle'})},
  WebSocketModule: webSockets,
  StatusBarManager: {getConstants: () => ({HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0})},
});
