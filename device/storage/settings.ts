import { executeSet, queryDatabase } from './database';

/** The device's own small values, such as consent, in its own database. */
const createTable = (): Promise<unknown> =>
  queryDatabase(
    'device',
    'CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value TEXT NOT NULL)',
  );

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
