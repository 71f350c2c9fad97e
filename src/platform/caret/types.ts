import type {TextInputInstance} from 'react-native';

/**
 * Keeps the caret where the user is typing when the app formats the text meanwhile. Returns how to
 * stop.
 */
export type KeepCaret = (input: TextInputInstance) => () => void;
