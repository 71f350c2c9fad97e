export interface BackgroundNotice {
  title: string;
  text: string;
}

/**
 * Lets the app work on while its user does something else, as long as a Bluetooth device needs it. Android
 * shows a notice meanwhile. iPhones wake the app whenever the device has news, so nothing happens there.
 */
export interface BackgroundWork {
  /**
   * Changes nothing when the app works on already. Android allows it to an app in front, and for some
   * seconds after the user has left. Later it may reject, or have no effect.
   */
  start(notice: BackgroundNotice): Promise<void>;
  stop(): Promise<void>;
}
