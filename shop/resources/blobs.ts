import { hash } from 'node:crypto';
import type { FileContent } from '../content-types.ts';
import type { Database } from '../storage/database.ts';

export function bytesOf(content: FileContent): Uint8Array {
  if (content instanceof Uint8Array) return content;
  return Buffer.from(typeof content === 'string' ? content : JSON.stringify(content));
}

/** Equal content is stored once, whatever number of tenants and bundles use it. */
export function storeBlob(database: Database, content: FileContent): string {
  const bytes = bytesOf(content);
  const checksum = hash('sha256', bytes);
  database.run`insert or ignore into blobs values (${checksum}, ${bytes.length}, ${bytes})`;
  return checksum;
}

export function readBlob(database: Database, checksum: string): Buffer {
  const blob = database.get<{ bytes: Uint8Array }>`
    select bytes from blobs where checksum = ${checksum}`;
  if (!blob) throw new Error(`The content ${checksum} is missing.`);
  return Buffer.from(blob.bytes.buffer, blob.bytes.byteOffset, blob.bytes.byteLength);
}

export function readJson<Content>(database: Database, checksum: string): Content {
  return JSON.parse(readBlob(database, checksum).toString('utf8')) as Content;
}
