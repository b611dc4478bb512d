/** "designer" belongs to the application, "device" holds the device's own records. */
export type DatabaseName = 'designer' | 'device';

export type SqlValue = string | number | null | Uint8Array;

export type SqlRow = Readonly<Record<string, SqlValue>>;

export interface SqlStatement {
  readonly statement: string;
  readonly values?: readonly SqlValue[];
}

export type DatabaseCall =
  | { readonly type: 'open' }
  | { readonly type: 'close' }
  | ({ readonly type: 'query'; readonly database: DatabaseName } & SqlStatement)
  | {
      readonly type: 'execute';
      readonly database: DatabaseName;
      readonly set: readonly SqlStatement[];
    };
