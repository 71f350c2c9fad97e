import type {Database, SqlValue, Statement} from 'sql.js';
import loadSqlite from 'sql.js/dist/sql-asm.js';
import {databases} from './keptData.ts';

const open = new Map<string, Database>();

/** Writes down what the open databases hold, as their files would. */
export const saveDatabases = (): void => {
  for (const [path, database] of open) {
    databases.set(path, database.export());
  }
};

class NativeStatement {
  statement: Statement | undefined;

  runSync(_database: unknown, values: Record<string, SqlValue>) {
    this.statement?.bind(Object.values(values));
    return {lastInsertRowId: 0, changes: 0, firstRowValues: this.stepSync() ?? []};
  }

  stepSync(): SqlValue[] | null {
    return this.statement?.step() ? this.statement.get() : null;
  }

  getAllSync(): SqlValue[][] {
    const rows: SqlValue[][] = [];
    for (let row = this.stepSync(); row; row = this.stepSync()) {
      rows.push(row);
    }
    return rows;
  }

  getColumnNamesSync(): string[] {
    return this.statement?.getColumnNames() ?? [];
  }

  finalizeSync(): void {
    this.statement?.free();
  }
}

export class NativeDatabase {
  /** Where the app has opened its files. */
  static readonly paths: string[] = [];
  private database: Database | undefined;
  private readonly path: string;

  constructor(path: string) {
    NativeDatabase.paths.push(path);
    this.path = path;
  }

  async initAsync(): Promise<void> {
    const {Database} = await loadSqlite();
    this.database = new Database(databases.get(this.path));
    open.set(this.path, this.database);
  }

  execSync(sql: string): void {
    this.database?.run(sql);
  }

  prepareSync(statement: NativeStatement, sql: string): void {
    statement.statement = this.database?.prepare(sql);
  }

  closeSync(): void {
    saveDatabases();
    open.delete(this.path);
    this.database?.close();
  }
}

/** SQLite without WebAssembly, which phones' engines lack. */
export const sqlite = {
  NativeDatabase,
  NativeStatement,
  ensureDatabasePathExistsAsync: async () => {},
};
