import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';

export type Value = SQLInputValue;

/** Prepared statements that are kept. A list with many filters has thousands, one for each mixture of them. */
const mostStatements = 3000;
/** Milliseconds. A second server may have the same world open, and writes too. */
const waitsForOthers = 3000;

/** The one place that knows the embedded database. Values always travel beside the statement, never inside it. */
export class Database {
  private readonly connection: DatabaseSync;
  private readonly statements = new Map<string, StatementSync>();
  private readonly closed: () => void;
  private depth = 0;

  /** A file's path, or ":memory:"; `closed` hears of the end. */
  constructor(path: string, closed: () => void = () => undefined) {
    this.closed = closed;
    this.connection = new DatabaseSync(path, { timeout: waitsForOthers });
    this.connection.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON');
  }

  /** The first row, or undefined. */
  get<Row>(sql: string, ...values: Value[]): Row | undefined {
    return this.prepared(sql).get(...values) as Row | undefined;
  }

  all<Row>(sql: string, ...values: Value[]): Row[] {
    return this.prepared(sql).all(...values) as Row[];
  }

  /** The number in the first column of the first row. */
  count(sql: string, ...values: Value[]): number {
    const row = this.get<Record<string, unknown>>(sql, ...values);
    return row ? Number(Object.values(row)[0]) : 0;
  }

  run(sql: string, ...values: Value[]): { changes: number; id: number } {
    const { changes, lastInsertRowid } = this.prepared(sql).run(...values);
    return { changes: Number(changes), id: Number(lastInsertRowid) };
  }

  insert(table: string, row: Record<string, Value>): number {
    const names = Object.keys(row);
    const places = names.map(() => '?').join(', ');
    return this.run(`INSERT INTO ${table} (${names.join(', ')}) VALUES (${places})`, ...Object.values(row)).id;
  }

  /** Changes some columns of the row with this id. False when there is none. */
  update(table: string, id: number, row: Record<string, Value>): boolean {
    const places = Object.keys(row).map((name) => `${name} = ?`);
    return this.run(`UPDATE ${table} SET ${places.join(', ')} WHERE id = ?`, ...Object.values(row), id).changes > 0;
  }

  /** All of it happens, or nothing. Inside another transaction it is a part of that one. */
  transaction<Result>(work: () => Result): Result {
    const name = `step_${this.depth++}`;
    this.connection.exec(`SAVEPOINT ${name}`);
    try {
      const result = work();
      this.connection.exec(`RELEASE ${name}`);
      return result;
    } catch (reason) {
      this.connection.exec(`ROLLBACK TO ${name}; RELEASE ${name}`);
      throw reason;
    } finally {
      this.depth--;
    }
  }

  /** All columns with times: their names end with _at. */
  timeColumns(): { tab: string; col: string }[] {
    return this.all(
      `SELECT m.name AS tab, c.name AS col FROM sqlite_master m JOIN pragma_table_info(m.name) c
       WHERE m.type = 'table' AND c.name LIKE '%\\_at' ESCAPE '\\'`,
    );
  }

  /** A function on numbers that statements can name. */
  define(name: string, work: (value: number) => number): void {
    this.connection.function(name, work as (...values: SQLInputValue[]) => SQLInputValue);
  }

  /** The whole database as it is now; `ofImage` makes another one of it. */
  image(): Uint8Array {
    return this.connection.serialize();
  }

  static ofImage(image: Uint8Array): Database {
    const copy = new Database(':memory:');
    copy.connection.deserialize(image);
    return copy;
  }

  /** Statements of our own files only: nothing that came from outside. */
  execute(script: string): void {
    this.connection.exec(script);
  }

  /** For what is done a moment later: the server may have ended by then. */
  get isOpen(): boolean {
    return this.connection.isOpen;
  }

  close(): void {
    this.connection.close();
    this.closed();
  }

  private prepared(sql: string): StatementSync {
    let statement = this.statements.get(sql);
    if (!statement) {
      statement = this.connection.prepare(sql);
      this.statements.set(sql, statement);
      if (this.statements.size > mostStatements) this.statements.delete(this.statements.keys().next().value as string);
    }
    return statement;
  }
}

/** Milliseconds that another server may take to plant the world. */
const plantedWithin = 10_000;

/**
 * Which servers live in a stored world: each holds a lock in a file beside it. The system takes that away with the
 * program, however it ends.
 */
export class Inhabitants {
  private readonly file: DatabaseSync;

  constructor(world: string) {
    this.file = new DatabaseSync(`${world}.lock`);
  }

  /** False when another server lives here. Otherwise all others wait until this one has moved in. */
  comesFirst(): boolean {
    this.file.exec('PRAGMA busy_timeout = 0');
    try {
      this.file.exec('BEGIN EXCLUSIVE');
      return true;
    } catch {
      return false;
    }
  }

  moveIn(): void {
    if (this.file.isTransaction) this.file.exec('COMMIT');
    this.file.exec(`PRAGMA busy_timeout = ${plantedWithin}; BEGIN; SELECT name FROM sqlite_master`);
  }

  moveOut(): void {
    this.file.close();
  }
}
