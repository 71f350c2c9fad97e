import {setDate} from '../../../src/platform/simulatedClock.ts';
import {cancelTimer, getTime, reportError, startTimer} from './machine.ts';

/** ms between two frames */
const FRAME = 16;
/** ms */
const SHORTEST_INTERVAL = 10;

declare global {
  /** React's own, for the native side. */
  var RN$stopSurface: (root: number) => void;
}

interface PromiseWatch {
  enablePromiseRejectionTracker?: (options: {
    allRejections: boolean;
    onUnhandled: (id: number, error: unknown) => void;
  }) => void;
}

type Work = (...values: unknown[]) => void;
type Step = () => unknown;

/** React's own tasks. One that is not done yet returns what is to follow. */
const scheduler = {
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
  unstable_scheduleCallback: (_priority: number, work: Step) => {
    const task = {isCancelled: false};
    const run = (step: Step): void => {
      startTimer(() => {
        const next = task.isCancelled ? undefined : step();
        if (typeof next === 'function') {
          run(() => next());
        }
      });
    };
    run(work);
    return task;
  },
  unstable_cancelCallback: (task: {isCancelled: boolean}) => {
    task.isCancelled = true;
  },
  unstable_shouldYield: () => false,
  unstable_requestPaint: () => {},
  unstable_now: getTime,
  unstable_getCurrentPriorityLevel: () => 3,
};

/** By its name, what the app lets the phone call. */
const callableModules = new Map<string, () => Record<string, Work>>();

export const callModule = (module: string, method: string, ...args: unknown[]): void =>
  callableModules
    .get(module)?.()
    [method]?.(...args);

/** What React Native's native side puts into an engine, beside its modules and views. */
export const runtimeGlobals = {
  setTimeout: (work: Work, delay?: number, ...values: unknown[]) =>
    startTimer(() => work(...values), delay),
  clearTimeout: cancelTimer,
  setInterval: (work: Work, delay = 0, ...values: unknown[]) =>
    startTimer(() => work(...values), Math.max(delay, SHORTEST_INTERVAL), true),
  clearInterval: cancelTimer,
  requestAnimationFrame: (draw: (time: number) => void) => startTimer(() => draw(getTime()), FRAME),
  cancelAnimationFrame: cancelTimer,
  nativePerformanceNow: getTime,
  nativeRuntimeScheduler: scheduler,
  // Errors come a second time, with their stack, to the module ExceptionsManager.
  nativeLoggingHook: () => {},
  RN$Bridgeless: true,
  // Which native views there are, for libraries that ask before they draw one.
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
  RN$registerCallableModule: (name: string, load: () => Record<string, Work>) => {
    callableModules.set(name, load);
  },
};

export const startRuntime = (): void => {
  setDate(getTime);
  // Node tells of these by itself.
  const phonesEngine: PromiseWatch | null = HermesInternal;
  phonesEngine?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, error) => reportError(error),
  });
};

/** React's roots are numbered in steps. */
const ROOT_STEP = 10;

let root = 1;

/** What the phone does when the user taps the app's icon. */
export const openApp = (): void =>
  callModule('AppRegistry', 'runApplication', 'main', {rootTag: root, initialProps: {}});

/** Android draws the app anew, and takes the old drawing away so many ms later. */
export const redrawApp = (overlap: number): void => {
  const oldRoot = root;
  root += ROOT_STEP;
  openApp();
  startTimer(() => RN$stopSurface(oldRoot), overlap);
};
