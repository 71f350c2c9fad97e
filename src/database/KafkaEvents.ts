import type {SqliteDatabase} from '@/platform/sqlite';

/** An analytics event that waits for its upload. */
export interface KafkaQueuedEvent {
  /** The queue's own key; it never leaves the phone. */
  _id: number;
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
      _id INTEGER PRIMARY KEY AUTOINCREMENT,
      source TEXT NOT NULL,
      destinations TEXT NOT NULL,
      metadata TEXT NOT NULL,
      id TEXT NOT NULL
    )`;

  constructor(private readonly database: SqliteDatabase) {}

  saveEvent({source, destinations, metadata, id}: NewKafkaEvent): void {
    this.database.transaction(() => {
      this.database.run(
        'INSERT INTO KafkaQueuedEvent (source, destinations, metadata, id) VALUES (?, ?, ?, ?)',
        source,
        JSON.stringify(destinations),
        JSON.stringify(metadata),
        id,
      );
      this.database.run(
        'DELETE FROM KafkaQueuedEvent WHERE _id <= last_insert_rowid() - ?',
        MAX_EVENTS,
      );
    });
  }

  getAllEvents(): KafkaQueuedEvent[] {
    return this.database.all('SELECT * FROM KafkaQueuedEvent ORDER BY _id');
  }

  /** The oldest events, at most so many. */
  getEvent(count: number): KafkaQueuedEvent[] {
    return this.database.all('SELECT * FROM KafkaQueuedEvent ORDER BY _id LIMIT ?', count);
  }

  deleteEvent(events: readonly KafkaQueuedEvent[]): void {
    this.database.transaction(() => {
      for (const {_id} of events) {
        this.database.run('DELETE FROM KafkaQueuedEvent WHERE _id = ?', _id);
      }
    });
  }
}
