import {openDatabase, removeDatabase, type SqliteDatabase} from '@/platform/sqlite';
import {reportFailure} from '@/utils/reportFailure';
import {UploadStatusDB} from './UploadStatusDB';

const FILE_NAME = 'VEXA.db';
const SCHEMA_VERSION = 1;

/** The camera assessment's own database. */
class AssessmentDatabase {
  /** There while the database is open. */
  uploadStatus: UploadStatusDB | undefined;
  private database: SqliteDatabase | undefined;

  /** Opens the database unless it is open. Never rejects: an assessment also works without it. */
  async openConnection(): Promise<void> {
    try {
      const database = await openDatabase(FILE_NAME, reason =>
        console.error('The assessment database was damaged and begins anew:', reason),
      );
      prepare(database);
      this.database = database;
      this.uploadStatus = new UploadStatusDB(database);
    } catch (error) {
      reportFailure('Opening the assessment database', error);
    }
  }

  /** Deletes every record. */
  clearDatabase(): void {
    this.uploadStatus?.clear();
  }

  closeConnection(): void {
    this.database?.close();
    this.database = undefined;
    this.uploadStatus = undefined;
  }

  /** Deletes the whole file, which works on a full disk, too. */
  async forgetPerson(): Promise<void> {
    this.closeConnection();
    await removeDatabase(FILE_NAME);
  }
}

function prepare(database: SqliteDatabase): void {
  const [file] = database.all<{user_version: number}>('PRAGMA user_version');
  if (file?.user_version !== SCHEMA_VERSION) {
    database.transaction(() => {
      database.execute(UploadStatusDB.schema);
      database.execute(`PRAGMA user_version = ${SCHEMA_VERSION}`);
    });
  }
}

export const VexaDatabase = new AssessmentDatabase();
