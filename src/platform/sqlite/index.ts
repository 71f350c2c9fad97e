export {openExpoDatabase as openDatabase} from './openExpoDatabase';
export type {SqliteDatabase, SqliteValue} from './types';
