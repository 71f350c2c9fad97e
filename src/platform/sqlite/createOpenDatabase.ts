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
    // Otherwise deleted health records stay readable in the file until something new takes their place.
    connection.execute('PRAGMA secure_delete = ON');
    return withTransactions(connection);
  } catch (error) {
    connection.close();
    throw error;
  }
};

/** A damaged file is set aside and a new one begun; `noteDamage` hears why. */
export const createOpenDatabase =
  (connect: (fileName: string) => Promise<SqliteConnection>) =>
  async (fileName: string, noteDamage: (reason: string) => void): Promise<SqliteDatabase> => {
    try {
      return await connectTo(connect, fileName);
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
    return connectTo(connect, fileName);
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
