import {parse} from 'valibot';
import type {SqliteDatabase} from '@/platform/sqlite';
import {DatabaseNames, DBError, DBErrorType} from './DBError';
import {type PlaylistRecord, PlaylistSchema} from './playlistSchemas';
import {Table} from './Table';

interface Row {
  id: number;
  ordinal: number;
  isDone: number;
  /** JSON text of the whole playlist. */
  content: string;
}

const readPlaylist = ({content}: Row): PlaylistRecord => JSON.parse(content);

/** The playlists of the care plan, each with all its exercises and lessons. */
export class Playlist {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS Playlist (
      id INTEGER NOT NULL PRIMARY KEY,
      ordinal INTEGER NOT NULL,
      isDone INTEGER NOT NULL,
      content TEXT NOT NULL
    ) STRICT, WITHOUT ROWID`;

  private readonly rows: Table<Row>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'Playlist',
      key: 'id',
      store: DatabaseNames.playlist,
    });
  }

  /** Creates a playlist, or changes the given fields of one that is there. */
  savePlaylist(playlist: Partial<PlaylistRecord> & Pick<PlaylistRecord, 'id'>): boolean {
    const stored = this.rows.find(playlist.id);
    const whole = this.check({...(stored && readPlaylist(stored)), ...playlist});
    const {id, ordinal, isDone} = whole;
    this.rows.createOrUpdate(
      ['id', 'ordinal', 'isDone', 'content'],
      [{id, ordinal, isDone: Number(isDone), content: JSON.stringify(whole)}],
    );
    return true;
  }

  /** Also those that are done. */
  getPlaylists(): PlaylistRecord[] {
    return this.rows.select().map(readPlaylist);
  }

  // Public; the app itself doesn't use it.
  getUndonePlaylists(): PlaylistRecord[] {
    return this.rows.select('WHERE isDone = 0 ORDER BY ordinal').map(readPlaylist);
  }

  clearPlaylists(): void {
    this.rows.removeAll();
  }

  private check(playlist: object): PlaylistRecord {
    try {
      return parse(PlaylistSchema, playlist);
    } catch (error) {
      throw new DBError(DatabaseNames.playlist, DBErrorType.DatabaseInsertFailed, error);
    }
  }
}
