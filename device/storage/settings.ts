import { executeSet, queryDatabase } from './database';
import { withTables } from './with-tables';

/** The device's own small values, such as consent, in its own database. */
const onSettings = withTables(() =>
  queryDatabase(
    'device',
    'CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value TEXT NOT NULL)',
  ),
);

export async function readSetting(key: string): Promise<string | undefined> {
  const statement = 'SELECT value FROM settings WHERE key = ?';
  const rows = await onSettings(() => queryDatabase<{ value: string }>('device', statement, [key]));
  return rows[0]?.value;
}

export async function writeSetting(key: string, value: string): Promise<void> {
  const statement = 'INSERT OR REPLACE INTO settings VALUES (?, ?)';
  await onSettings(() => executeSet('device', [{ statement, values: [key, value] }]));
}
