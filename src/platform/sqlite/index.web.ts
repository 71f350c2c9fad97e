import {simulatedPhone} from '../simulatedPhone';
import {openExpoDatabase} from './openExpoDatabase';
import type {SqliteDatabase} from './types';

export type {SqliteDatabase, SqliteValue} from './types';

/** Each app on each simulated phone has its own files. */
export const openDatabase = (fileName: string, schema?: string): Promise<SqliteDatabase> =>
  openExpoDatabase(`phone-${simulatedPhone.id}-${simulatedPhone.brand}-${fileName}`, schema);
