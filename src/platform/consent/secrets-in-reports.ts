import { isPlainObject } from 'es-toolkit';

const QUERY = /\?[^\s"'<>?]*=[^\s"'<>]*/g;
const UPLOAD = /\/uploads\/[\w-]+/g;

/**
 * The address of a photo carries in its query the permission to see it, that of an upload in its
 * path the permission to send one, wherever it is reported.
 */
export function withoutPermissions<Report extends object>(report: Report): Report {
  const entries = Object.entries(report).map(([name, value]) => [name, withoutPermission(value)]);
  return Object.fromEntries(entries) as Report;
}

function withoutPermission(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(QUERY, '').replace(UPLOAD, '/uploads');
  if (Array.isArray(value)) return value.map(withoutPermission);
  return isPlainObject(value) ? withoutPermissions(value) : value;
}
