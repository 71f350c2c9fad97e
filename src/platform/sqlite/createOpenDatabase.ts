import {files} from '@/platform/files';
import {getErrorMessage} from '@/utils/getErrorMessage';
import type {SqliteConnection, SqliteDatabase} from './types';
import {withTransactions} from './withTransactions';

/** Where the phones' library keeps its files, too. */
export const DATABASE_FOLDER = `${files.documentsFolder}/SQLite`;

const DAMAGED = 'database disk image is malformed';
/** What SQLite says when a file was cut off or overwritten. */
const DAMAGE = new RegExp(`${DAMAGED}|file is not a database`);

/** The files that SQLite keeps beside a database. */
const COMPANIONS = ['', '-journal', '-wal', '-shm'];

const getDamagedPath = (fileName: string) => `${DATABASE_FOLDER}/damaged-${fileName}`;

/** Opens a file by the platform's own means and reads all of it once, so that damage shows now. */
const connectTo = async (
  connect: (fileName: string) => Promise<SqliteConnection>,
  fileName: string,
): Promise<SqliteDatabase> => {
  const connection = await connect(fileName);
  try {
    const [result] = connection.all<{quick_check: string}>('PRAGMA quick_check(1)');
    if (result?.quick_check !== 'ok') {
      throw new Error(`${DAMAGED}: ${result?.quick_check}`);
    }
    return withTransactions(connection);
  } catch (error) {
    connection.close();
    throw error;
  }
};

/**
 * A damaged file is set aside and a new one begun; `noteDamage` hears why. The settings are SQL that
 * every connection begins with.
 */
export const createOpenDatabase =
  (connect: (fileName: string) => Promise<SqliteConnection>, settings = '') =>
  async (fileName: string, noteDamage: (reason: string) => void): Promise<SqliteDatabase> => {
    const open = async () => {
      const database = await connectTo(connect, fileName);
      database.execute(settings);
      return database;
    };
    try {
      return await open();
    } catch (error) {
      const reason = getErrorMessage(error);
      if (!DAMAGE.test(reason)) {
        throw error;
      }
      noteDamage(reason);
    }
    for (const companion of COMPANIONS) {
      const path = `${DATABASE_FOLDER}/${fileName}${companion}`;
      if (await files.exists(path)) {
        await files.move(path, getDamagedPath(fileName) + companion);
      }
    }
    return open();
  };

/** The damaged file may still hold records of whoever used the phone. */
export async function removeDamagedDatabase(fileName: string): Promise<void> {
  for (const companion of COMPANIONS) {
    const path = getDamagedPath(fileName) + companion;
    if (await files.exists(path)) {
      await files.remove(path);
    }
  }
}
