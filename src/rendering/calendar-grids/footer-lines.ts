import type { SpecialDay } from '@/core/calendar-tables';
import { withoutUnprintable } from '@/core/util/texts';

const SEPARATOR = ' | ';
const MORE = ' …';

export function footerEntriesOf(specialDays: readonly SpecialDay[]): readonly string[] {
  return specialDays
    .toSorted((a, b) => a.date.getDate() - b.date.getDate())
    .map(({ date, description }) => `${date.getDate()}: ${withoutUnprintable(description)}`);
}

/** Spreads the entries over the lines; what finds no room is left out. */
export function spreadOverLines(
  entries: readonly string[],
  lineCount: number,
  maxCharsPerLine: number,
): readonly string[] {
  const lines = [''];
  for (const entry of entries) {
    const line = lines.pop() ?? '';
    if (line.length + entry.length + SEPARATOR.length <= maxCharsPerLine) {
      lines.push(line ? line + SEPARATOR + entry : entry);
    } else if (lines.length + 1 < lineCount) {
      lines.push(line, entry);
    } else {
      return [...lines, line + MORE];
    }
  }
  return lines;
}
