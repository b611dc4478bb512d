import { nativePlugin } from '../native/native-plugin';

interface SqliteConnection {
  readonly database: string;
  readonly readonly: boolean;
}

export interface SqliteStatement {
  readonly statement: string;
  readonly values: readonly string[];
}

export interface SqlitePlugin {
  createConnection(
    options: SqliteConnection & {
      readonly version: number;
      readonly encrypted: boolean;
      readonly mode: string;
    },
  ): Promise<void>;
  open(connection: SqliteConnection): Promise<void>;
  closeConnection(connection: SqliteConnection): Promise<void>;
  query(
    options: SqliteConnection & SqliteStatement,
  ): Promise<{ readonly values?: readonly Readonly<Record<string, string | null>>[] }>;
  executeSet(
    options: SqliteConnection & { readonly set: readonly SqliteStatement[] },
  ): Promise<unknown>;
}

export const SQLITE_PLUGIN = nativePlugin<SqlitePlugin>('CapacitorSQLite');
