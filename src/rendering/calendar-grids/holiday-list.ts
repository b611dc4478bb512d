import { partsOfDay, type SpecialDay } from '@/model/calendar-tables';
import { namedDaysOf, type ListedDays } from './footer-lines';

type Lines = readonly string[];

const MORE = ' …';

/** The marked days of a month in as few lines as they fit in; what does not fit is left out. */
export function holidayLines(
  days: readonly SpecialDay[],
  fits: (lines: Lines) => boolean,
): ListedDays {
  const entries = namedDaysOf(days).map(
    ({ date, description }) => `${partsOfDay(date).dayOfMonth}: ${description}`,
  );
  const [first, ...others] = entries;
  if (first === undefined) return { lines: [], count: 0 };
  if (!fits([first])) return { lines: [MORE], count: 0 };
  let before: Lines | undefined;
  let lines: Lines = [first];
  for (const [index, entry] of others.entries()) {
    const longer = [appended(lines, ` | ${entry}`), [...lines, entry]].find(fits);
    if (!longer) return endingWithMore({ lines, count: index + 1 }, before, fits);
    before = lines;
    lines = longer;
  }
  return { lines, count: entries.length };
}

function endingWithMore(
  { lines, count }: ListedDays,
  before: Lines | undefined,
  fits: (lines: Lines) => boolean,
): ListedDays {
  const ended = appended(lines, MORE);
  if (fits(ended)) return { lines: ended, count };
  return { lines: before ? appended(before, MORE) : [MORE], count: count - 1 };
}

function appended(lines: Lines, text: string): Lines {
  return [...lines.slice(0, -1), `${lines.at(-1)}${text}`];
}
