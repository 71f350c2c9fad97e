import type {SplashScreen} from './types';

/** The simulated phone starts apps without one. */
export const splashScreen: SplashScreen = {keep: () => {}, hide: () => {}};
