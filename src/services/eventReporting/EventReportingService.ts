import type {EventType} from '@/constants/itemEventTypes';
import {type ItemAction, sendEvents} from '@/services/api/requests/playlist';
import {session} from '@/services/session';
import {formatTimestamp} from '@/utils/dateUtils';

/**
 * Tells the backend what the user did with the items of a playlist. Actions wait in memory until they
 * are taken; they don't outlive the app's run yet.
 */
export class ItemActionReporter {
  private pending: ItemAction[] = [];
  private sending: Promise<void> = Promise.resolve();

  /** The next person's token must not send them. */
  forgetPending(): void {
    this.pending = [];
  }

  async sendEvent(itemId: number, action: EventType): Promise<void> {
    this.pending.push({item_id: itemId, dt: formatTimestamp(Date.now()), action});
    if (action === 'complete' || action === 'skip') {
      void this.sendAllEventsToServer();
    }
  }

  /** Settles when everything that waits was offered to the backend; never fails. */
  sendAllEventsToServer(): Promise<void> {
    // One after the other, so that no action is sent twice.
    this.sending = this.sending.then(() => this.sendPending());
    return this.sending;
  }

  private async sendPending(): Promise<void> {
    const actions = [...this.pending];
    if (actions.length === 0) {
      return;
    }
    try {
      await sendEvents(actions);
      this.pending = this.pending.filter(action => !actions.includes(action));
    } catch (error) {
      console.debug('Error in sending event to server: ', error);
    }
  }
}

export const EventReportingService = new ItemActionReporter();

session.onEnd(() => EventReportingService.forgetPending());
