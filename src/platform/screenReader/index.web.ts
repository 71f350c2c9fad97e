import type {Announce, WatchScreenReader} from './types';

// Browsers follow live regions.
export const announce: Announce = () => {};

// Browsers don't tell whether a screen reader is on.
export const watchScreenReader: WatchScreenReader = () => () => {};
