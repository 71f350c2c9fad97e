import type {SqliteDatabase} from '@/platform/sqlite';
import {ConfigurationsOld} from './Configurations';
import {CloudChanges} from './cloud/CloudChanges';
import {CloudPush} from './cloud/CloudPush';
import {Goals} from './Goals';
import {Intervals} from './Intervals';
import {ItemActionEvents} from './ItemActionEvents';
import {KafkaEvents} from './KafkaEvents';
import {migrateUpAndSlouchTimeNames} from './migrateUpAndSlouchTimeNames';
import {noteOwnerAndPushes} from './noteOwnerAndPushes';
import {Owner, type UserId} from './Owner';
import {Playlist} from './Playlist';
import {Resolutions} from './resolutions/Resolutions';
import {UserConfigsOld} from './UserConfigs';

/** Raise it when a table changes, and add the step that brings older files there. */
const SCHEMA_VERSION = 11;
const FIRST_WITH_OWNER = 10;
const FIRST_WITH_TIME_ZONES = 11;

const TABLES = [
  Playlist.schema,
  ...Resolutions.schema,
  ItemActionEvents.schema,
  Intervals.schema,
  KafkaEvents.schema,
  Goals.schema,
  ConfigurationsOld.schema,
  UserConfigsOld.schema,
  CloudPush.schema,
  ...CloudChanges.schema,
  Owner.schema,
];

const readVersion = (database: SqliteDatabase): number =>
  database.all<{user_version: number}>('PRAGMA user_version')[0]?.user_version ?? 0;

/** Files of earlier versions don't say whose they are. */
export function knowsOwner(database: SqliteDatabase): boolean {
  const version = readVersion(database);
  return version === 0 || version >= FIRST_WITH_OWNER;
}

/** Gives a new file its tables and brings those of an older one, whose owner it is told, up to date. */
export function updateSchema(database: SqliteDatabase, owner: UserId | null = null): void {
  const version = readVersion(database);
  database.transaction(() => {
    if (version === 0) {
      // The first builds kept nothing but this queue, in another form.
      database.execute('DROP TABLE IF EXISTS KafkaQueuedEvent');
    } else {
      migrateUpAndSlouchTimeNames(database, version);
    }
    for (const table of TABLES) {
      database.execute(table);
    }
    if (!knowsOwner(database)) {
      noteOwnerAndPushes(database, owner);
    }
    if (version > 0 && version < FIRST_WITH_TIME_ZONES) {
      database.execute('ALTER TABLE IntervalsV2 ADD COLUMN minutesBehindUtc INTEGER');
    }
    // A file that is up to date must open on a full disk, too.
    if (version !== SCHEMA_VERSION) {
      database.execute(`PRAGMA user_version = ${SCHEMA_VERSION}`);
    }
  });
}
