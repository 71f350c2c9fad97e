import type {SqliteDatabase} from '@/platform/sqlite';
import {CloudPush} from './CloudPush';
import {ConfigurationsOld} from './Configurations';
import {Goals} from './Goals';
import {Intervals} from './Intervals';
import {ItemActionEvents} from './ItemActionEvents';
import {KafkaEvents} from './KafkaEvents';
import {migrateUpAndSlouchTimeNames} from './migrateUpAndSlouchTimeNames';
import {Playlist} from './Playlist';
import {Resolutions} from './resolutions/Resolutions';
import {UserConfigsOld} from './UserConfigs';

/** Raise it when a table changes, and add the step that brings older files there. */
const SCHEMA_VERSION = 9;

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
];

/** Gives a new file its tables and brings those of an older one up to date. */
export function updateSchema(database: SqliteDatabase): void {
  const [{user_version: version} = {user_version: 0}] = database.all<{user_version: number}>(
    'PRAGMA user_version',
  );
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
    // A file that is up to date must open on a full disk, too.
    if (version !== SCHEMA_VERSION) {
      database.execute(`PRAGMA user_version = ${SCHEMA_VERSION}`);
    }
  });
}
