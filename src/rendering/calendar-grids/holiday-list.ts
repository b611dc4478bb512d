import { sortBy } from 'es-toolkit';
import type { SpecialDay } from '@/core/calendar-tables';

type Lines = readonly string[];

const MORE = ' …';

/** The marked days of a month in as few lines as they fit in; what does not fit is left out. */
export function holidayLines(days: readonly SpecialDay[], fits: (lines: Lines) => boolean): Lines {
  const [first, ...others] = sortBy(days, [({ date }) => date.getDate()]).map(
    ({ date, description }) => `${date.getDate()}: ${description}`,
  );
  if (first === undefined) return [];
  if (!fits([first])) return [MORE];
  let before: Lines | undefined;
  let lines: Lines = [first];
  for (const entry of others) {
    const longer = [appended(lines, ` | ${entry}`), [...lines, entry]].find(fits);
    if (!longer) return endingWithMore(lines, before, fits);
    before = lines;
    lines = longer;
  }
  return lines;
}

function endingWithMore(lines: Lines, before: Lines | undefined, fits: (lines: Lines) => boolean) {
  const ended = appended(lines, MORE);
  if (fits(ended)) return ended;
  return before ? appended(before, MORE) : [MORE];
}

function appended(lines: Lines, text: string): Lines {
  return [...lines.slice(0, -1), `${lines.at(-1)}${text}`];
}
