import type {EventType} from '@/constants/itemEventTypes';
import {createRecordId} from '@/database/createRecordId';
import {Database} from '@/database/Database';
import type {ItemActionEvent} from '@/database/ItemActionEvents';
import {sendEvents} from '@/services/api/requests/playlist';
import {isRefusedForGood} from '@/services/refusals';
import {SessionTask} from '@/services/SessionTask';
import {formatTimestamp} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';

/** Tells the backend what the user did with the items of a playlist, when it can be reached. */
export class EventReporter {
  /** One list at a time, so that no action is sent twice. */
  private readonly sending = new SessionTask(isSameSession => this.sendAll(isSameSession));
  /** How many items the user has done or skipped in this run of the app. */
  private finishedItems = 0;
  /** Actions that a full phone can't store. They wait in memory. */
  private unstored: ItemActionEvent[] = [];

  /** Whether the backend does not know yet of everything that the user did. */
  get hasUnsentEvents(): boolean {
    return this.getEvents().length > 0;
  }

  /**
   * Take it before a request: afterwards it tells whether the answer knows of every item that the user
   * has finished.
   */
  trackKnowledge(): () => boolean {
    const {finishedItems, hasUnsentEvents} = this;
    return () => !hasUnsentEvents && finishedItems === this.finishedItems;
  }

  /** Never rejects. */
  async sendEvent(itemId: number, action: EventType): Promise<void> {
    const event = {itemId, dt: formatTimestamp(Date.now()), action};
    try {
      if (!Database.events) {
        throw new Error('The local database is not open');
      }
      Database.events.saveEvent(event);
    } catch (error) {
      console.debug('Error in saving event to DB: ', getErrorMessage(error));
      this.unstored.push({_id: createRecordId(), ...event});
    }
    if (action === 'complete' || action === 'skip') {
      this.finishedItems += 1;
      void this.sendAllEventsToServer();
    }
  }

  /** Settles when everything that waits was offered to the backend; never fails. */
  sendAllEventsToServer(): Promise<void> {
    return this.sending.run();
  }

  /** What is stored belongs to the person, and goes or stays with their other data. */
  forget(): void {
    this.unstored = [];
  }

  private async sendAll(isSameSession: () => boolean): Promise<void> {
    try {
      const events = this.getEvents();
      if (events.length > 0) {
        await this.send(events, isSameSession);
      }
    } catch (error) {
      console.debug('Error in sending event to server: ', getErrorMessage(error));
    }
  }

  /**
   * A list that is refused for good goes out again action by action, and only those are dropped that the
   * server refuses by themselves. Otherwise one of them would hold back all later ones for ever.
   */
  private async send(events: ItemActionEvent[], isSameSession: () => boolean): Promise<void> {
    try {
      await sendEvents(events.map(({itemId, dt, action}) => ({item_id: itemId, dt, action})));
    } catch (error) {
      if (!isRefusedForGood(error)) {
        throw error;
      }
      console.debug('Error in sending event to server: ', getErrorMessage(error));
      if (events.length > 1) {
        for (const event of events) {
          if (isSameSession()) {
            await this.send([event], isSameSession);
          }
        }
        return;
      }
    }
    this.unstored = this.unstored.filter(event => !events.includes(event));
    Database.events?.clearEvents(events);
  }

  private getEvents(): ItemActionEvent[] {
    return [...(Database.events?.getEvents() ?? []), ...this.unstored];
  }
}

export const EventReportingService = new EventReporter();
