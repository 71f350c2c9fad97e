import {getErrorMessage} from '@/utils/getErrorMessage';

export const DatabaseNames = {
  playlist: 'playlist',
  events: 'events',
  intervals: 'intervals',
  goals: 'goals',
  resolutions: 'resolutions',
  hourly: 'hourlyResolution',
  daily: 'dailyResolution',
  weekly: 'weeklyResolution',
  monthly: 'monthlyResolution',
  configurations: 'Configurations',
  userconfigs: 'UserConfigs',
  uploadStatus: 'uploadStatus',
} as const;
export type DatabaseName = (typeof DatabaseNames)[keyof typeof DatabaseNames];

export enum DBErrorType {
  /** Chosen records were not deleted. */
  DatabaseClearFailed = 'ERROR_CLEARING_DATABASE',
  /** Old records were not deleted. */
  DatabaseCleanFailed = 'ERROR_CLEANING_DATABASE',
  DatabaseInsertFailed = 'ERROR_INSERTING_DATABASE',
  DatabaseGetFailed = 'ERROR_RECEIVING_DATA',
  DatabaseUpdateFailed = 'ERROR_UPDATING_DATA',
}

export class DBError extends Error {
  constructor(
    readonly dbName: DatabaseName,
    readonly errorType: DBErrorType,
    cause: unknown,
  ) {
    super(getErrorMessage(cause), {cause});
    this.name = 'DBError';
  }
}
