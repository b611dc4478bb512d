import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

/** What a browser fetches before it can show anything, compressed. */
export const firstScreenBudget = 275_000;

const startFilePattern = /(?:src|href)="([\w./-]+\.(?:js|css))"/g;
const staticImportPattern = /(?:from|import)\s*["']\.\/([\w.-]+\.js)["']/g;

export function firstScreenSize(folder: string): number {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const files = new Set([...page.matchAll(startFilePattern)].map((match) => match[1] ?? ''));
  // A set visits what is added while it is walked.
  for (const file of files) {
    const code = readFileSync(join(folder, file), 'utf8');
    for (const match of code.matchAll(staticImportPattern)) files.add(match[1] ?? '');
  }
  return [...files].reduce(
    (sum, file) => sum + gzipSync(readFileSync(join(folder, file))).length,
    0,
  );
}
