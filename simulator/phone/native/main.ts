// The native side of a phone, as one script that an engine runs before the app's bundle. Nothing but
// what phones have is in the global scope afterwards.
import './expoGlobal.ts';
import './user.ts';
import type {KeptData, PhoneSetup} from '../PhoneSetup.ts';
import {createExpoModules} from './expoModules.ts';
import {keepData, restoreData} from './keptData.ts';
import {createLibraries} from './libraries.ts';
import {ask, obey, receive} from './machine.ts';
import {mute} from './mute.ts';
import {installNitro} from './nitro.ts';
import {openRadio} from './radio.ts';
import {openApp, redrawApp, runtimeGlobals, startRuntime} from './runtime.ts';
import {renderer} from './screen.ts';
import {saveDatabases} from './sqlite.ts';
import {changeAppState, createSystemModules} from './systemModules.ts';

/** What only other phones have. The app takes it for what it is: missing. */
const MISSING =
  /DevLauncher|DevMenu|ExpoUpdates|ExpoGo|PlatformLocalStorage|RNC_AsyncSQLiteDBStorage|NativeAnimated/;

const createModules = (known: Record<string, object>): Record<string, object> => {
  const modules = new Map(Object.entries(known).map(([name, module]) => [name, mute(module)]));
  // React Native knows the release's switches by itself. This one says that nothing waits for native
  // animations: there are none here, React moves everything.
  modules.set('NativeReactNativeFeatureFlagsCxx', {cxxNativeAnimatedEnabled: () => true});
  return new Proxy(
    {},
    {
      get: (_, name) => {
        if (typeof name === 'symbol' || MISSING.test(name)) {
          return undefined;
        }
        const module = modules.get(name) ?? mute({getConstants: () => ({})});
        modules.set(name, module);
        return module;
      },
    },
  );
};

obey({
  switchOn: (setup: PhoneSetup, kept?: KeptData) => {
    if (kept) {
      restoreData(kept);
    }
    const modules = createModules({
      ...createSystemModules(setup),
      ...createLibraries(setup, {
        openRadio,
        download: url => ask('download', url),
        grantsPermissions: true,
      }),
      NitroModules: {install: installNitro},
    });
    startRuntime();
    globalThis.expo.modules = createExpoModules(setup);
    Object.assign(globalThis, {
      ...runtimeGlobals,
      nativeModuleProxy: modules,
      nativeFabricUIManager: renderer,
      __turboModuleProxy: (name: string) => modules[name] ?? null,
    });
  },
  openApp,
  redrawApp,
  changeAppState,
  keepData: () => {
    saveDatabases();
    return keepData();
  },
});

export {receive};
