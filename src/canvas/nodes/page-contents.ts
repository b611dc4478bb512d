import type { Day } from '@/core/util/dates';
import type { MarkedDays } from '@/model/calendar-tables';
import type { PhotoResource } from '@/model/project/photo';

/** What pages show of their project beyond their own nodes. Signals that are read here are followed. */
export interface PageContents {
  /** Absent while the photo is not in the project. The same photo stays the same object. */
  photo(id: string): PhotoResource | undefined;
  /** The first day of the month that the calendar grid with this id shows. */
  monthOf(gridId: string): Day | undefined;
  /** The days that the calendar marks. */
  markedDays(): MarkedDays;
}
