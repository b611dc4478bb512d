import { DatabaseSync, type SQLInputValue, type SQLTagStore } from 'node:sqlite';
import { schema } from './schema.ts';

/** SQLite with statements written as template texts; every `${value}` is bound, never pasted in. */
export class Database {
  readonly #connection: DatabaseSync;
  readonly #statements: SQLTagStore;

  constructor(file: string) {
    this.#connection = new DatabaseSync(file, { timeout: 10_000 });
    this.#connection.exec('pragma journal_mode = wal; pragma synchronous = normal;');
    this.#connection.exec(schema);
    this.#statements = this.#connection.createTagStore();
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
}
