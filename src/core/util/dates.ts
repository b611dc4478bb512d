import { format } from 'date-fns';

const MILLISECONDS_PER_MINUTE = 60_000;

export function formatIsoDate(date: Date): string {
  return format(date, 'yyyy-MM-dd');
}

/** The moment at which a clock here shows the digits of a clock in UTC. */
export function utcAsLocal(timestamp: number): number {
  return timestamp + new Date(timestamp).getTimezoneOffset() * MILLISECONDS_PER_MINUTE;
}
