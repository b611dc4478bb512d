import { omit } from 'es-toolkit';

const BYTES_PER_MEGABYTE = 1024 * 1024;

export function isDefined<Value>(value: Value): value is NonNullable<Value> {
  return value !== undefined && value !== null;
}

/** @public */
export function isNullOrEmpty(value: string | readonly unknown[] | null | undefined): boolean {
  return !isNotEmpty(value);
}

export function isNotEmpty<Value extends string | readonly unknown[]>(
  value: Value | null | undefined,
): value is Value {
  return isDefined(value) && value.length > 0;
}

export function parseJson(
  text: string,
  reviver?: (key: string, value: unknown) => unknown,
): unknown {
  return JSON.parse(text, reviver);
}

export function toJson(value: unknown): string {
  return JSON.stringify(value);
}

export function newUuid(): string {
  return crypto.randomUUID();
}

export function bytesToMegabytes(bytes: number): number {
  return bytes / BYTES_PER_MEGABYTE;
}

export function megabytesToBytes(megabytes: number): number {
  return megabytes * BYTES_PER_MEGABYTE;
}

/** The last part of a path; a path with slashes is never cut at a backslash. */
export function fileNameOf({ name }: { readonly name: string }): string {
  const separator = name.includes('/') ? '/' : '\\';
  return name.slice(name.lastIndexOf(separator) + 1);
}

export function withoutTitle<Titled extends { readonly title?: unknown }>(
  record: Titled,
): Omit<Titled, 'title'> {
  return omit(record, ['title']);
}
