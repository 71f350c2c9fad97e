import {REALM_USER_TOKEN_STORAGE_KEY, USER_STORAGE_KEY} from '@/constants/storageKeys';
import type {SqliteDatabase} from '@/platform/sqlite';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getMD5Hash} from '@/utils/md5';
import {DatabaseNames} from './DBError';
import {Table} from './Table';

export type UserId = string | number;

/** The records have an owner, but it is unknown who. */
const UNKNOWN = '';

/** Whose records the database holds. A new or emptied one is nobody's. */
export class Owner {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS Owner (
      digest TEXT NOT NULL PRIMARY KEY
    ) STRICT, WITHOUT ROWID`;

  private readonly rows: Table<{digest: string}>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'Owner',
      key: 'digest',
      store: DatabaseNames.userconfigs,
    });
  }

  get kind(): 'nobody' | 'unknown' | 'known' {
    const [owner] = this.rows.select();
    if (!owner) {
      return 'nobody';
    }
    return owner.digest === UNKNOWN ? 'unknown' : 'known';
  }

  is(userId: UserId): boolean {
    return this.rows.find(getMD5Hash(String(userId))) !== undefined;
  }

  set(userId: UserId | null): void {
    this.rows.removeAll();
    this.rows.create(
      ['digest'],
      [{digest: userId === null ? UNKNOWN : getMD5Hash(String(userId))}],
    );
  }
}

/**
 * What told earlier versions of the app whose records the phone holds. While it can't be read, the database stays
 * closed: records whose owner nobody knows are given up.
 */
export async function readFormerOwner(): Promise<UserId | null> {
  const whoLeft = await AsyncStorage.get<UserId>(REALM_USER_TOKEN_STORAGE_KEY);
  const user = await AsyncStorage.get<{userId?: UserId}>(USER_STORAGE_KEY);
  return whoLeft ?? user?.userId ?? null;
}
