import type {SqliteDatabase} from '@/platform/sqlite';
import {createRecordId} from './createRecordId';
import {DatabaseNames} from './DBError';
import {Table} from './Table';

/** An analytics event that waits for its upload. */
export interface KafkaQueuedEvent {
  /** The queue's own key; it never leaves the phone. */
  _id: string;
  source: string;
  /** JSON text: names of the destinations that the event is meant for. */
  destinations: string;
  /** JSON text of the event. */
  metadata: string;
  /** The person's identifier in the analytics services. */
  id: string;
}

export interface NewKafkaEvent {
  source: string;
  destinations: readonly string[];
  metadata: object;
  id: string;
}

/** A phone that never gets through keeps its newest events and lets the oldest go. */
const MAX_EVENTS = 10_000;

/** The queue of analytics events in the local database, oldest first. */
export class KafkaEvents {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS KafkaQueuedEvent (
      _id TEXT NOT NULL PRIMARY KEY,
      source TEXT NOT NULL,
      destinations TEXT NOT NULL,
      metadata TEXT NOT NULL,
      id TEXT NOT NULL
    ) STRICT`;

  private readonly events: Table<KafkaQueuedEvent>;

  constructor(private readonly database: SqliteDatabase) {
    this.events = new Table(database, {
      table: 'KafkaQueuedEvent',
      key: '_id',
      store: DatabaseNames.events,
    });
  }

  saveEvent({source, destinations, metadata, id}: NewKafkaEvent): void {
    const event = {
      _id: createRecordId(),
      source,
      destinations: JSON.stringify(destinations),
      metadata: JSON.stringify(metadata),
      id,
    };
    this.database.transaction(() => {
      this.events.create(['_id', 'source', 'destinations', 'metadata', 'id'], [event]);
      this.events.removeWhere('rowid <= last_insert_rowid() - ?', [MAX_EVENTS]);
    });
  }

  // Public; the app itself doesn't use it.
  getAllEvents(): KafkaQueuedEvent[] {
    return this.events.select('ORDER BY _id');
  }

  /** The oldest events, at most so many. */
  getEvent(count: number): KafkaQueuedEvent[] {
    return this.events.select('ORDER BY _id LIMIT ?', count);
  }

  deleteEvent(events: readonly KafkaQueuedEvent[]): void {
    this.events.remove(events.map(({_id}) => _id));
  }
}
