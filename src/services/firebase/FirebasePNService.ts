import {messaging} from '@/platform/messaging';

/**
 * Push messages. The system shows them; the app itself only notes that one came. On Android everybody with a
 * cable can read these notes, so they hold nothing of the message.
 */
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
    this.stopListening = messaging.onForegroundMessage(({messageId}) =>
      console.log('Message handled in the foreground!', messageId),
    );
  }

  subscribeBackgroundNotifications(): void {
    messaging.setBackgroundHandler(({messageId}) =>
      console.log('Message handled in the background!', messageId),
    );
  }

  stop(): void {
    this.stopListening?.();
    this.stopListening = undefined;
  }
}

export const FirebasePNService = new PushMessages();
