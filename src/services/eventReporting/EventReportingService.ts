import type {EventType} from '@/constants/itemEventTypes';
import {Database} from '@/database/Database';
import {sendEvents} from '@/services/api/requests/playlist';
import {session} from '@/services/session';
import {formatTimestamp} from '@/utils/dateUtils';

/** Tells the backend what the user did with the items of a playlist, when it can be reached. */
export class EventReporter {
  private sending: Promise<void> = Promise.resolve();
  private isSameSession = session.track();

  /** Whether the backend does not know yet of everything that the user did. */
  get hasUnsentEvents(): boolean {
    return Boolean(Database.events?.getEvents().length);
  }

  /** Never rejects: an action that can't be kept is lost. */
  async sendEvent(itemId: number, action: EventType): Promise<void> {
    try {
      if (!Database.events) {
        throw new Error('The local database is not open');
      }
      Database.events.saveEvent({itemId, dt: formatTimestamp(Date.now()), action});
    } catch (error) {
      console.debug('Error in saving event to DB: ', error);
      return;
    }
    if (action === 'complete' || action === 'skip') {
      void this.sendAllEventsToServer();
    }
  }

  /** Settles when everything that waits was offered to the backend; never fails. */
  sendAllEventsToServer(): Promise<void> {
    // The next person does not wait for a request of the one before.
    if (!this.isSameSession()) {
      this.isSameSession = session.track();
      this.sending = Promise.resolve();
    }
    // One after the other, so that no action is sent twice.
    this.sending = this.sending.then(() => this.sendPending());
    return this.sending;
  }

  private async sendPending(): Promise<void> {
    try {
      const events = Database.events?.getEvents() ?? [];
      if (events.length > 0) {
        await sendEvents(events.map(({itemId, dt, action}) => ({item_id: itemId, dt, action})));
        Database.events?.clearEvents(events);
      }
    } catch (error) {
      console.debug('Error in sending event to server: ', error);
    }
  }
}

export const EventReportingService = new EventReporter();
