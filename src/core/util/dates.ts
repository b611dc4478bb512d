import { format } from 'date-fns';

/** As "yyyy-MM-dd". A `Date` would be the day before as soon as the device is further west. */
export type Day = string;

export function formatIsoDate(date: Date): Day {
  return format(date, 'yyyy-MM-dd');
}
