import { isPlainObject } from 'es-toolkit';

const QUERY = /\?[^\s"'<>?]*=[^\s"'<>]*/g;

/** The address of a photo carries in its query the permission to see it, wherever it is reported. */
export function withoutQueries<Report extends object>(report: Report): Report {
  const entries = Object.entries(report).map(([name, value]) => [name, withoutQuery(value)]);
  return Object.fromEntries(entries) as Report;
}

function withoutQuery(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(QUERY, '');
  if (Array.isArray(value)) return value.map(withoutQuery);
  return isPlainObject(value) ? withoutQueries(value) : value;
}
