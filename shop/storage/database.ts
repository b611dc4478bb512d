import { DatabaseSync, type SQLInputValue, type SQLTagStore } from 'node:sqlite';
import { migrations, schema } from './schema.ts';

/** SQLite with statements written as template texts; every `${value}` is bound, never pasted in. */
export class Database {
  readonly #connection: DatabaseSync;
  readonly #statements: SQLTagStore;

  constructor(file: string) {
    this.#connection = new DatabaseSync(file, { timeout: 10_000 });
    this.#connection.exec('pragma journal_mode = wal; pragma synchronous = normal;');
    this.#statements = this.#connection.createTagStore();
    this.transaction(() => this.#prepareTables());
  }

  all<Row>(query: TemplateStringsArray, ...values: SQLInputValue[]): Row[] {
    return this.#statements.all(query, ...values) as Row[];
  }

  get<Row>(query: TemplateStringsArray, ...values: SQLInputValue[]): Row | undefined {
    return this.#statements.get(query, ...values) as Row | undefined;
  }

  /** Answers how many rows changed. */
  run(query: TemplateStringsArray, ...values: SQLInputValue[]): number {
    return Number(this.#statements.run(query, ...values).changes);
  }

  /** All or nothing; inside another transaction it is part of that one. */
  transaction<Answer>(work: () => Answer): Answer {
    if (this.#connection.isTransaction) return work();
    this.#connection.exec('begin immediate');
    try {
      const answer = work();
      this.#connection.exec('commit');
      return answer;
    } catch (error) {
      if (this.#connection.isTransaction) this.#connection.exec('rollback');
      throw error;
    }
  }

  close(): void {
    if (this.#connection.isOpen) this.#connection.close();
  }

  #prepareTables(): void {
    const isNew = !this.get`select 1 from sqlite_schema limit 1`;
    const version = this.get<{ user_version: number }>`pragma user_version`?.user_version ?? 0;
    if (!isNew) for (const step of migrations.slice(version)) this.#connection.exec(step);
    this.#connection.exec(schema);
    this.#connection.exec(`pragma user_version = ${migrations.length}`);
  }
}
