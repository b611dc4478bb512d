import type { Day } from '@/core/util/dates';
import type { LoadedPhoto } from '@/model/project/photo';

interface AssignmentTarget {
  /** Translated, and different from the names of all others: photos refer to it. */
  readonly name: string;
  readonly items: readonly LoadedPhoto[];
  /** The most photos that it takes. */
  readonly limit: number;
}

interface CoverEntry extends AssignmentTarget {
  readonly type: 'cover';
}

interface DateEntry extends AssignmentTarget {
  readonly type: 'date';
  /** The first day of the month. */
  readonly date: Day;
}

/** What photos can be given to. */
export type ManualAssignmentEntry = CoverEntry | DateEntry;

/**
 * The names of the entries that each photo is given to, by the photo's id. The order of the photos
 * is also their order within an entry.
 */
export type PhotoAssignments = ReadonlyMap<string, readonly string[]>;

export function isDateEntry(entry: ManualAssignmentEntry): entry is DateEntry {
  return entry.type === 'date';
}

export class MaxImageLimitExceededError extends Error {
  constructor(
    readonly entry: ManualAssignmentEntry,
    count: number,
  ) {
    super(`Max image limit exceeded for ${entry.name}: ${count} of ${entry.limit}`);
  }
}
