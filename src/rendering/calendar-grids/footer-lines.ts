import { sortBy } from 'es-toolkit';
import { withoutUnprintable } from '@/core/util/texts';
import { partsOfDay, type SpecialDay } from '@/model/calendar-tables';

const SEPARATOR = ' | ';
const MORE = ' …';

/** What a grid tells of its marked days. */
export interface ListedDays {
  readonly lines: readonly string[];
  /** How many of them it names, from the first of the month. */
  readonly count: number;
}

/** In the order of the month. Customers may give a day only its colour. */
export function namedDaysOf(specialDays: readonly SpecialDay[]): readonly SpecialDay[] {
  const named = specialDays.filter(({ description }) => description.trim() !== '');
  return sortBy(named, ['date']);
}

export function footerEntriesOf(specialDays: readonly SpecialDay[]): readonly string[] {
  return namedDaysOf(specialDays).map(
    ({ date, description }) => `${partsOfDay(date).dayOfMonth}: ${withoutUnprintable(description)}`,
  );
}

/** Spreads the entries over the lines; what finds no room is left out. */
export function spreadOverLines(
  entries: readonly string[],
  lineCount: number,
  maxCharsPerLine: number,
): ListedDays {
  const lines = [''];
  for (const [count, entry] of entries.entries()) {
    const line = lines.pop() ?? '';
    if (line.length + entry.length + SEPARATOR.length <= maxCharsPerLine) {
      lines.push(line ? line + SEPARATOR + entry : entry);
    } else if (lines.length + 1 < lineCount) {
      lines.push(line, entry);
    } else {
      return { lines: [...lines, line + MORE], count };
    }
  }
  return { lines, count: entries.length };
}
