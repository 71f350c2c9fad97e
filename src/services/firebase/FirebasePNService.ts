import {messaging} from '@/platform/messaging';

/** Push messages. The system shows them; the app itself only notes that one came. */
export class PushMessages {
  private stopListening: (() => void) | undefined;

  /**
   * Part of the entry: Android also loads the app without starting it, only to hand over a message
   * that came in the background.
   */
  register(): void {
    try {
      this.subscribeBackgroundNotifications();
    } catch (error) {
      console.info('Push messages are off:', error);
    }
  }

  start(): void {
    try {
      this.subscribeForegroundNotifications();
    } catch {
      // `register` has said why.
    }
  }

  async checkApplicationPermission(): Promise<boolean> {
    const permission = await messaging.requestPermission();
    return permission !== 'denied';
  }

  subscribeForegroundNotifications(): void {
    this.stopListening?.();
    this.stopListening = messaging.onForegroundMessage(message =>
      console.log('Message handled in the foreground!', message),
    );
  }

  subscribeBackgroundNotifications(): void {
    messaging.setBackgroundHandler(message =>
      console.log('Message handled in the background!', message),
    );
  }

  stop(): void {
    this.stopListening?.();
    this.stopListening = undefined;
  }
}

export const FirebasePNService = new PushMessages();
