import {
  addOrientationChangeListener,
  getOrientationAsync,
  lockAsync,
  OrientationLock,
  Orientation as ScreenOrientation,
} from 'expo-screen-orientation';
import type {Orientation, OrientationName} from './types';

export type {OrientationName} from './types';

const toName = (screen: ScreenOrientation): OrientationName =>
  ScreenOrientation[screen].includes('LANDSCAPE') ? 'landscape' : 'portrait';

const locks = {
  portrait: OrientationLock.PORTRAIT_UP,
  landscape: OrientationLock.LANDSCAPE,
};

export const orientation: Orientation = {
  subscribe: listener => {
    let isAwaited = true;
    getOrientationAsync().then(
      now => isAwaited && listener(toName(now)),
      () => {},
    );
    const changes = addOrientationChangeListener(({orientationInfo}) => {
      isAwaited = false;
      listener(toName(orientationInfo.orientation));
    });
    return () => {
      isAwaited = false;
      changes.remove();
    };
  },
  lock: name => lockAsync(locks[name]),
};
