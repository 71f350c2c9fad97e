import type {HostInstance} from 'react-native';

/**
 * Moves the focus of keyboards and screen readers into a view that covers the app, and keeps it
 * there. Returns how to let go; the focus then goes back to where it was.
 */
export type TrapFocus = (view: HostInstance, onEscape: () => void) => () => void;

/** Makes the keyboard reach what screen readers reach, and nothing else. Returns how to stop. */
export type GuideKeyboard = () => () => void;
