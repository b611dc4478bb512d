import { format } from 'date-fns';

export const DATE_TIME_FORMAT = 'd.M.y, HH:mm';
export const DATE_TIME_SECONDS_FORMAT = 'd.M.y, HH:mm:ss';

const MILLISECONDS_PER_MINUTE = 60_000;

export function formatIsoDate(date: Date): string {
  return format(date, 'yyyy-MM-dd');
}

/** Prints the digits that a clock in UTC shows. */
export function formatDateTimeUtc(timestamp: number): string {
  const offset = new Date(timestamp).getTimezoneOffset() * MILLISECONDS_PER_MINUTE;
  return format(timestamp + offset, DATE_TIME_FORMAT);
}
