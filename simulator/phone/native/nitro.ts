import {mute} from './mute.ts';

/** What the camera's library is made of. There is no camera: its objects only take calls. */
export const installNitro = (): void => {
  Object.assign(globalThis, {
    NitroModulesProxy: {createHybridObject: () => mute({})},
  });
};
