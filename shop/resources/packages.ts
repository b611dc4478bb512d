import { zipSync, type Zippable } from 'fflate';
import { hash } from 'node:crypto';
import type { Database } from '../storage/database.ts';
import { readBlob } from './blobs.ts';

export interface PackageEntry {
  readonly id: string;
  readonly mime_type: string;
  readonly checksum: string;
}

interface StoredPackage {
  readonly key: string;
  readonly size: number;
}

const entryDate = new Date(1980, 0, 2);
const isPacked = (mimeType: string) => /^image\/(?:jpeg|png|webp)$/.test(mimeType);

/** The zip with one entry for each file, named exactly by its id; made once for equal files. */
export function packageOf(database: Database, entries: readonly PackageEntry[]): StoredPackage {
  const key = hash('sha256', JSON.stringify(entries.map(({ id, checksum }) => [id, checksum])));
  const known = database.get<StoredPackage>`select key, size from packages where key = ${key}`;
  if (known) return known;
  const bytes = zip(database, entries);
  database.run`insert or ignore into packages values (${key}, ${bytes.length}, ${bytes})`;
  return { key, size: bytes.length };
}

function zip(database: Database, entries: readonly PackageEntry[]): Uint8Array {
  const files: Zippable = {};
  for (const { id, mime_type, checksum } of entries) {
    const level = isPacked(mime_type) ? 0 : 6;
    files[id] = [readBlob(database, checksum), { level, mtime: entryDate }];
  }
  return zipSync(files);
}

export function readPackage(database: Database, key: string): Uint8Array | undefined {
  return database.get<{ bytes: Uint8Array }>`select bytes from packages where key = ${key}`?.bytes;
}
