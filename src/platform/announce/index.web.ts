import type {Announce} from './types';

// Browsers follow live regions.
export const announce: Announce = () => {};
