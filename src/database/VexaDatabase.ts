import {openDatabase, type SqliteDatabase} from '@/platform/sqlite';

const FILE_NAME = 'VEXA.db';

/** Keeps the recordings of a camera assessment until they are uploaded. Nothing is recorded yet. */
export class AssessmentUploads {
  private database: SqliteDatabase | undefined;

  /** Never rejects: without it an assessment still works while the phone is online. */
  async openConnection(): Promise<void> {
    try {
      this.database ??= await openDatabase(FILE_NAME, reason =>
        console.error('The assessment uploads were damaged and begin anew:', reason),
      );
    } catch (error) {
      console.error('The assessment uploads did not open:', error);
    }
  }
}

export const VexaDatabase = new AssessmentUploads();
