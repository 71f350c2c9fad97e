/** As the push service delivers it. */
export interface PushMessage {
  messageId?: string;
  notification?: {title?: string};
}

export type PushPermission = 'authorized' | 'provisional' | 'denied';

export interface Messaging {
  requestPermission(): Promise<PushPermission>;
  /** Messages that arrive while the app is in the foreground. */
  onForegroundMessage(listener: (message: PushMessage) => void): () => void;
  /** The one handler of messages that arrive while the app is in the background. */
  setBackgroundHandler(handler: (message: PushMessage) => void): void;
}
