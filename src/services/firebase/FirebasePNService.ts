import {messaging} from '@/platform/messaging';

/** Push messages. The system shows them; the app itself only notes that one came. */
export class PushMessages {
  private stopListening: (() => void) | undefined;

  constructor() {
    try {
      this.subscribeForegroundNotifications();
      this.subscribeBackgroundNotifications();
    } catch (error) {
      console.info('Push messages are off:', error);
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

  dispose(): void {
    this.stopListening?.();
  }
}

export const FirebasePNService = new PushMessages();
