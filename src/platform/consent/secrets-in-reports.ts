import { isPlainObject } from 'es-toolkit';

const QUERY = /\?[^\s"'<>?]*=[^\s"'<>]*/g;
const UPLOAD = /\/uploads\/[\w-]+/g;
const PHOTO = /\/DCIM\/.*?(?:\.(?:avif|bmp|gif|hei[cf]|jpe?g|png|tiff?|webp)\b|$)/gim;
const LABEL = /\[(?:alt|aria-label|name|title)=".*?"\]/g;

/**
 * The address of a photo carries in its query the permission to see it, that of an upload in its
 * path the permission to send one, wherever it is reported. Customers name people in their photos,
 * albums and projects, which paths and the labels of controls tell.
 */
export function withoutSecrets<Report extends object>(report: Report): Report {
  const entries = Object.entries(report).map(([name, value]) => [name, withoutSecret(value)]);
  return Object.fromEntries(entries) as Report;
}

function withoutSecret(value: unknown): unknown {
  if (typeof value === 'string') return withoutSecretText(value);
  if (Array.isArray(value)) return value.map(withoutSecret);
  return isPlainObject(value) ? withoutSecrets(value) : value;
}

function withoutSecretText(text: string): string {
  return text
    .replace(QUERY, '')
    .replace(UPLOAD, '/uploads')
    .replace(PHOTO, '/DCIM')
    .replace(LABEL, '');
}
