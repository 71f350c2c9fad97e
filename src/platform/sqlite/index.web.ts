import wasm from 'sql.js/dist/sql-wasm-browser.wasm';
import {NewestOnly} from '@/utils/NewestOnly';
import {simulatedFiles} from '../simulatedFiles';
import {simulatedPhone} from '../simulatedPhone';
import {createOpenDatabase, DATABASE_FOLDER, openDatabases} from './createOpenDatabase';
import type {SqliteValue} from './types';

export {removeDamagedDatabase, removeDatabase} from './createOpenDatabase';
export type {SqliteDatabase, SqliteValue} from './types';

simulatedPhone.onReset(() => openDatabases.clear());

/** SQLite works on the file in memory, as fast as on phones. Each change is written back right after it. */
export const openDatabase = createOpenDatabase({
  connect: async fileName => {
    const path = `${DATABASE_FOLDER}/${fileName}`;
    const {default: loadSqlite} = await import('sql.js');
    const {Database} = await loadSqlite({locateFile: () => wasm});
    const database = new Database(await simulatedFiles.read(path).catch(() => null));
    let isClosed = false;
    const save = new NewestOnly<void>(async () => {
      // The work that makes the change may still have a transaction open.
      await null;
      if (isClosed) {
        return;
      }
      await simulatedFiles
        .save(path, new Uint8Array(database.export()))
        .catch(error => console.error('The database was not saved:', error));
    });
    return {
      execute: sql => {
        database.run(sql);
        void save.run();
      },
      runEach: (sql, lists) => {
        if (simulatedPhone.switches.isDiskFull) {
          throw new Error('database or disk is full');
        }
        const statement = database.prepare(sql);
        try {
          for (const values of lists) {
            statement.run(values);
          }
        } finally {
          statement.free();
        }
        void save.run();
      },
      all: <Row>(sql: string, ...values: SqliteValue[]) => {
        const [{columns, values: rows} = {columns: [], values: []}] = database.exec(sql, values);
        return rows.map(row => {
          const record: Record<string, unknown> = {};
          columns.forEach((column, index) => {
            record[column] = row[index];
          });
          return record as Row;
        });
      },
      close: () => {
        isClosed = true;
        database.close();
      },
    };
  },
});
