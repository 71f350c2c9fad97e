import type {Database, SqlValue, Statement} from 'sql.js';
import loadSqlite from 'sql.js/dist/sql-asm.js';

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

/** Every file is new: phones that start here have run no app before. */
export class NativeDatabase {
  /** Where the app has opened its files. */
  static readonly paths: string[] = [];
  private database: Database | undefined;

  constructor(path: string) {
    NativeDatabase.paths.push(path);
  }

  async initAsync(): Promise<void> {
    const {Database} = await loadSqlite();
    this.database = new Database();
  }

  execSync(sql: string): void {
    this.database?.run(sql);
  }

  prepareSync(statement: NativeStatement, sql: string): void {
    statement.statement = this.database?.prepare(sql);
  }

  closeSync(): void {
    this.database?.close();
  }
}

/** SQLite without WebAssembly, which phones' engines lack. */
export const sqlite = {
  NativeDatabase,
  NativeStatement,
  ensureDatabasePathExistsAsync: async () => {},
};
