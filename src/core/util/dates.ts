import { format } from 'date-fns';

export function formatIsoDate(date: Date): string {
  return format(date, 'yyyy-MM-dd');
}
