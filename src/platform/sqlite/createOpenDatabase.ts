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

/** By file name. Two connections to the same file would get in each other's way. */
export const openDatabases = new Map<string, Promise<SqliteDatabase>>();

interface Engine {
  /** Opens a file by the platform's own means. */
  connect(fileName: string): Promise<SqliteConnection>;
  /** SQL that each connection begins with. */
  settings?: string;
}

/** Reads the whole file once, so that damage shows now. */
async function connectTo({connect, settings}: Engine, fileName: string): Promise<SqliteDatabase> {
  const connection = await connect(fileName);
  try {
    if (settings) {
      connection.execute(settings);
    }
    const [result] = connection.all<{quick_check: string}>('PRAGMA quick_check(1)');
    if (result?.quick_check !== 'ok') {
      throw new Error(`${DAMAGED}: ${result?.quick_check}`);
    }
    return withTransactions({
      ...connection,
      close: () => {
        openDatabases.delete(fileName);
        connection.close();
      },
    });
  } catch (error) {
    connection.close();
    throw error;
  }
}

async function setAside(fileName: string): Promise<void> {
  for (const companion of COMPANIONS) {
    const path = `${DATABASE_FOLDER}/${fileName}${companion}`;
    if (await files.exists(path)) {
      await files.move(path, getDamagedPath(fileName) + companion);
    }
  }
}

/** A damaged file is set aside and a new one begun; `noteDamage` hears why. */
export const createOpenDatabase = (engine: Engine) => {
  const open = async (fileName: string, noteDamage: (reason: string) => void) => {
    // Out of iPhones' backups, also where earlier versions of the app have made it: a copy on another phone
    // would count its measurements again.
    await files.makeFolder(DATABASE_FOLDER).catch(error => {
      console.warn('The databases stay in the backup:', getErrorMessage(error));
    });
    try {
      return await connectTo(engine, fileName);
    } catch (error) {
      const reason = getErrorMessage(error);
      if (!DAMAGE.test(reason)) {
        throw error;
      }
      noteDamage(reason);
      await setAside(fileName);
      return connectTo(engine, fileName);
    }
  };

  return (fileName: string, noteDamage: (reason: string) => void): Promise<SqliteDatabase> => {
    const opened =
      openDatabases.get(fileName) ??
      open(fileName, noteDamage).catch(error => {
        openDatabases.delete(fileName);
        throw error;
      });
    openDatabases.set(fileName, opened);
    return opened;
  };
};

/** With a damaged one that was set aside. Works on a full disk, too. Close the database first. */
export async function removeDatabase(fileName: string): Promise<void> {
  openDatabases.delete(fileName);
  await removeFiles(`${DATABASE_FOLDER}/${fileName}`);
  await removeDamagedDatabase(fileName);
}

/** The damaged file may still hold records of whoever used the phone. */
export const removeDamagedDatabase = (fileName: string): Promise<void> =>
  removeFiles(getDamagedPath(fileName));

async function removeFiles(databasePath: string): Promise<void> {
  for (const companion of COMPANIONS) {
    const path = databasePath + companion;
    if (await files.exists(path)) {
      await files.remove(path);
    }
  }
}
