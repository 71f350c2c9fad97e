import type {Announce, WatchScreenReader} from './types';

// Browsers follow live regions.
export const announce: Announce = () => {};

// They don't tell.
export const watchScreenReader: WatchScreenReader = () => () => {};
