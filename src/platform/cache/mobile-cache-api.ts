import { inject, Injectable } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi, type CacheChange, type CacheEntry } from '@/core/platform-services/cache-api';
import { isTableMissingError, rethrowTyped } from '../native/native-errors';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';
import { SQLITE_PLUGIN, type SqliteStatement } from './sqlite-plugin';

interface CacheRow {
  readonly entry_key: string;
  readonly entry_value: string | null;
}

const CONNECTION = { database: 'designer', readonly: false };

/** Keeps every cache domain as a table of the device's database. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileCacheApi')
export class MobileCacheApi extends CacheApi implements DesignerOnAppInit {
  private readonly sqlite = inject(SQLITE_PLUGIN);
  private readonly logger = inject(Logger);
  readonly priority = 10_000;

  async onAppInit(): Promise<void> {
    // Only after a reload of the page is there one to close.
    await this.sqlite.closeConnection(CONNECTION).catch(() => undefined);
    await this.sqlite.createConnection({
      ...CONNECTION,
      version: 1,
      encrypted: false,
      mode: 'no-encryption',
    });
    await this.sqlite.open(CONNECTION);
    await this.createTables();
    this.logger.info(this, 'successfully initialized cache');
  }

  override async getValue(domain: CacheDomain, key: string): Promise<string | undefined> {
    const statement = `SELECT entry_value FROM ${domain} WHERE entry_key = ?`;
    const rows = await this.query<Pick<CacheRow, 'entry_value'>>(statement, [key]);
    return rows.find(({ entry_value }) => entry_value !== null)?.entry_value ?? undefined;
  }

  override setValue(domain: CacheDomain, key: string, value: string): Promise<void> {
    return this.setValues(domain, [{ key, value }]);
  }

  override async applyChanges(changes: readonly CacheChange[]): Promise<void> {
    const set = changes.map(statementFor);
    const request = { ...CONNECTION, set };
    await this.withTables(() => this.sqlite.executeSet(request)).catch(rethrowTyped);
  }

  override async clearValue(domain: CacheDomain, key: string): Promise<void> {
    const { statement, values } = statementFor({ domain, key });
    await this.query(statement, values);
  }

  override async clearDomain(domain: CacheDomain): Promise<void> {
    await this.query(`DELETE FROM ${domain}`);
  }

  override async getDomain(domain: CacheDomain): Promise<CacheEntry[]> {
    const rows = await this.query<CacheRow>(`SELECT entry_key, entry_value FROM ${domain}`);
    return rows.flatMap(({ entry_key: key, entry_value: value }) =>
      value === null ? [] : [{ key, value }],
    );
  }

  private async createTables(): Promise<void> {
    await Promise.all(Object.values(CacheDomain).map((domain) => this.createTable(domain)));
  }

  /** They go when the customer deletes the browser's data, and what is open must be saved again. */
  private async withTables<Answer>(work: () => Promise<Answer>): Promise<Answer> {
    try {
      return await work();
    } catch (failure) {
      if (!isTableMissingError(failure)) throw failure;
      await this.createTables();
      return work();
    }
  }

  private async createTable(domain: CacheDomain): Promise<void> {
    await this.query(`CREATE TABLE IF NOT EXISTS ${domain} (
      entry_key TEXT NOT NULL,
      entry_value TEXT,
      PRIMARY KEY (entry_key)
    )`);
  }

  private async query<Row>(statement: string, values: readonly string[] = []): Promise<Row[]> {
    const request = { ...CONNECTION, statement, values };
    const answer = await this.withTables(() => this.sqlite.query(request)).catch(rethrowTyped);
    return (answer.values ?? []) as Row[];
  }
}

function statementFor({ domain, key, value }: CacheChange): SqliteStatement {
  if (value === undefined) {
    return { statement: `DELETE FROM ${domain} WHERE entry_key = ?`, values: [key] };
  }
  const statement = `INSERT INTO ${domain} (entry_key, entry_value) VALUES (?, ?)
    ON CONFLICT(entry_key) DO UPDATE SET entry_value = excluded.entry_value
    WHERE entry_key = excluded.entry_key`;
  return { statement, values: [key, value] };
}
