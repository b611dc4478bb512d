import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import type { ContentContext } from '../content-types.ts';
import { contentTenants, type ShopSettings } from '../settings.ts';

const sampleSeed = 20_270;

export function contentContext(settings: ShopSettings, now: Date): ContentContext {
  return {
    appVersion: settings.appVersion,
    tenants: contentTenants(settings),
    now: contentDate(now),
    sampleSeed,
  };
}

/**
 * Prices and holidays follow the calendar, but a new day is no reason for new content: the date
 * moves on each Monday and on New Year's Day.
 */
export function contentDate(now: Date): Date {
  const daysSinceMonday = (now.getUTCDay() + 6) % 7;
  const [year, month, day] = [now.getUTCFullYear(), now.getUTCMonth(), now.getUTCDate()];
  return new Date(Math.max(Date.UTC(year, month, day - daysSinceMonday), Date.UTC(year, 0, 1)));
}

/** Changes with everything that the content is made of: its code, its inputs and how it is stored. */
export function contentState(settings: ShopSettings, context: ContentContext): string {
  const shopFolder = resolve(import.meta.dirname, '..');
  const folders = [
    dirname(settings.contentModule),
    join(shopFolder, 'seeding'),
    join(shopFolder, 'resources'),
  ];
  const hash = createHash('sha256').update(JSON.stringify(context));
  for (const file of folders.flatMap(filesBelow)) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

function filesBelow(folder: string): readonly string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !entry.name.endsWith('.test.ts'))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
}
