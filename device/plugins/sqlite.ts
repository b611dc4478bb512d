import { DeviceError, DeviceErrorCode } from '../errors';
import { registerDevicePlugin } from '../register';
import {
  type DatabaseName,
  executeSet,
  queryDatabase,
  type SqlRow,
  type SqlStatement,
  type SqlValue,
} from '../storage/database';

interface Connection {
  readonly database: string;
}

const DATABASE: DatabaseName = 'designer';

/**
 * The application's connection to its database. The device itself keeps the database open as long
 * as the page lives; opening and closing only decide whether statements are taken.
 */
class SqlitePlugin {
  private state: 'none' | 'created' | 'open' = 'none';

  async createConnection({ database }: Connection): Promise<void> {
    if (database !== DATABASE) throw unknownDatabase(database);
    this.state = 'created';
  }

  async open({ database }: Connection): Promise<void> {
    if (database !== DATABASE || this.state === 'none') throw unknownDatabase(database);
    this.state = 'open';
  }

  async closeConnection({ database }: Connection): Promise<void> {
    if (database !== DATABASE || this.state === 'none') throw unknownDatabase(database);
    this.state = 'none';
  }

  async query({
    database,
    statement,
    values,
  }: Connection & { statement: string; values?: readonly SqlValue[] }): Promise<{
    values: SqlRow[];
  }> {
    this.requireOpen(database);
    return { values: await queryDatabase(DATABASE, statement, values) };
  }

  async executeSet({
    database,
    set,
  }: Connection & { set: readonly SqlStatement[] }): Promise<{ changes: { changes: number } }> {
    this.requireOpen(database);
    return { changes: { changes: await executeSet(DATABASE, set) } };
  }

  private requireOpen(database: string): void {
    if (database !== DATABASE || this.state !== 'open') throw unknownDatabase(database);
  }
}

const unknownDatabase = (database: string) =>
  new DeviceError(DeviceErrorCode.Unavailable, `No open connection for the database ${database}`);

registerDevicePlugin('CapacitorSQLite', new SqlitePlugin());
