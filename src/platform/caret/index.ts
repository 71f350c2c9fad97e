import type {KeepCaret} from './types';

// Both systems do so by themselves.
export const keepCaret: KeepCaret = () => () => {};
