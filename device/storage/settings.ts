import { executeSet, queryDatabase } from './database';

/** The device's own small values, such as consent; a write has reached the disk when it answers. */
let table: Promise<unknown> | undefined;

const createTable = (): Promise<unknown> =>
  (table ??= queryDatabase(
    'device',
    'CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value TEXT NOT NULL)',
  ));

export async function readSetting(key: string): Promise<string | undefined> {
  await createTable();
  const rows = await queryDatabase<{ value: string }>(
    'device',
    'SELECT value FROM settings WHERE key = ?',
    [key],
  );
  return rows[0]?.value;
}

export async function writeSetting(key: string, value: string): Promise<void> {
  await createTable();
  await executeSet('device', [
    { statement: 'INSERT OR REPLACE INTO settings VALUES (?, ?)', values: [key, value] },
  ]);
}
