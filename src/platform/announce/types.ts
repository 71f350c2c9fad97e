/** Has the screen reader say a text that has just appeared, where it doesn't notice by itself. */
export type Announce = (text: string) => void;
