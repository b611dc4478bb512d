import { createHash } from 'node:crypto';

/** The same name gives the same id, so that the content stays the same when it is built again. */
export function idOf(name: string): string {
  const digits = createHash('sha256').update(name).digest('hex');
  return digits.slice(0, 32).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
