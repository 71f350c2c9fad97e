import type {EventType} from '@/constants/itemEventTypes';
import type {SqliteDatabase} from '@/platform/sqlite';
import {createRecordId} from './createRecordId';
import {DatabaseNames} from './DBError';
import {Table} from './Table';

interface NewItemActionEvent {
  itemId: number;
  /** When it happened, as `formatTimestamp` writes it. */
  dt: string;
  action: EventType;
}

/** What the user did with an item of a playlist, kept until the backend has it. */
export interface ItemActionEvent extends NewItemActionEvent {
  /** The queue's own key; it never leaves the phone. */
  _id: string;
}

export class ItemActionEvents {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS ItemActionEvent (
      _id TEXT NOT NULL PRIMARY KEY,
      itemId INTEGER NOT NULL,
      dt TEXT NOT NULL,
      action TEXT NOT NULL
    ) STRICT`;

  private readonly events: Table<ItemActionEvent>;

  constructor(database: SqliteDatabase) {
    this.events = new Table(database, {
      table: 'ItemActionEvent',
      key: '_id',
      store: DatabaseNames.events,
    });
  }

  saveEvent(event: NewItemActionEvent): void {
    this.events.create(['_id', 'itemId', 'dt', 'action'], [{_id: createRecordId(), ...event}]);
  }

  /** In the order in which they were saved, whatever has happened to the phone's clock. */
  getEvents(): ItemActionEvent[] {
    return this.events.select('ORDER BY rowid');
  }

  /** Exactly these: others may have been saved since they were read. */
  clearEvents(events: readonly ItemActionEvent[]): void {
    this.events.remove(events.map(({_id}) => _id));
  }
}
