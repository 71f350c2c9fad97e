/** Shows the phone's own alert with the system's single button. */
export type ShowSystemAlert = (title: string, message: string) => void;
