/** Has the screen reader say a text that has just appeared, where it doesn't notice by itself. */
export type Announce = (text: string) => void;

/** Tells soon, and at each change, whether a screen reader is on. Returns how to stop. */
export type WatchScreenReader = (listener: (isOn: boolean) => void) => () => void;
