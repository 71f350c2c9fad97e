import {
  boolean,
  type InferOutput,
  integer,
  keyof,
  number,
  object,
  parse,
  picklist,
  pipe,
  string,
  transform,
} from 'valibot';
import type {SqliteDatabase} from '@/platform/sqlite';
import {DatabaseNames, DBError, DBErrorType} from './DBError';
import {Table} from './Table';

/** The columns hold whole numbers, but users may enter fractions. */
const measure = pipe(number(), transform(Math.round));

const userDetails = {
  activity_level: string(),
  gender: picklist(['M', 'F']),
  /** cm */
  height: measure,
  /** kg */
  weight: measure,
};

const task = {
  __v: pipe(number(), integer()),
  _id: string(),
  user_id: string(),
  test_execution_uuid: string(),
  repetition_uuid: string(),
  test_type: string(),
  recording_counter: pipe(number(), integer()),
  test_sub_type: string(),
  camera_aspect: string(),
  recording_path: string(),
  stage: string(),
  stage_output: string(),
  status: string(),
  /** The recording on this phone. */
  path: string(),
};

const failedUpload = object({
  ...task,
  mirror_video: boolean(),
  user_details: object(userDetails),
});

/** A recording task of the assessment service, and the file that did not get there. */
type FailedUpload = InferOutput<typeof failedUpload>;

const row = object({...task, ...userDetails, mirror_video: number()});
type Row = InferOutput<typeof row>;

/** Recordings of camera assessments whose upload has failed. */
export class UploadStatusDB {
  static readonly schema = `
    CREATE TABLE IF NOT EXISTS UploadStatus (
      _id TEXT NOT NULL PRIMARY KEY,
      __v INTEGER NOT NULL,
      user_id TEXT NOT NULL,
      activity_level TEXT NOT NULL,
      gender TEXT NOT NULL,
      height INTEGER NOT NULL,
      weight INTEGER NOT NULL,
      test_execution_uuid TEXT NOT NULL,
      repetition_uuid TEXT NOT NULL,
      test_type TEXT NOT NULL,
      recording_counter INTEGER NOT NULL,
      test_sub_type TEXT NOT NULL,
      camera_aspect TEXT NOT NULL,
      recording_path TEXT NOT NULL,
      stage TEXT NOT NULL,
      stage_output TEXT NOT NULL,
      status TEXT NOT NULL,
      mirror_video INTEGER NOT NULL,
      path TEXT NOT NULL
    ) STRICT`;

  private readonly rows: Table<Row>;

  constructor(database: SqliteDatabase) {
    this.rows = new Table(database, {
      table: 'UploadStatus',
      key: '_id',
      store: DatabaseNames.uploadStatus,
    });
  }

  /** Creates a record or changes it. An incomplete one is refused. */
  save(record: object): boolean {
    const {user_details, mirror_video, ...fields} = check(record);
    const stored = {...fields, ...user_details, mirror_video: Number(mirror_video)};
    this.rows.createOrUpdate(keyof(row).options, [stored]);
    return true;
  }

  get(): FailedUpload[] {
    return this.rows
      .select()
      .map(({activity_level, gender, height, weight, mirror_video, ...fields}) => ({
        ...fields,
        mirror_video: Boolean(mirror_video),
        user_details: {activity_level, gender, height, weight},
      }));
  }

  clear(): void {
    this.rows.removeAll();
  }
}

function check(record: object): FailedUpload {
  try {
    return parse(failedUpload, record);
  } catch (error) {
    throw new DBError(DatabaseNames.uploadStatus, DBErrorType.DatabaseInsertFailed, error);
  }
}
