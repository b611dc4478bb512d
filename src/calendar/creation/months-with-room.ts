import { sumBy } from 'es-toolkit';
import { splitEvenly } from '@/core/util/arrays';
import type { Section } from '@/model/project/layout';

/**
 * Where more photos are chosen for a month than it has room for, it shares them evenly with as many
 * months beside it as that takes. All photos stay in their order.
 */
export function monthsWithRoom(
  months: readonly Section[],
  limit: number,
  isChosen: (id: string) => boolean,
): readonly Section[] {
  const counts = months.map(({ items }) => items.filter(isChosen).length);
  const fullest = counts.findIndex((count) => count > limit);
  if (fullest < 0) return months;
  const { start, end } = monthsThatShare(counts, fullest, limit);
  const shared = sharedEvenly(months.slice(start, end), isChosen);
  const changed = months.toSpliced(start, shared.length, ...shared);
  // Nobody has room left.
  return shared.length === months.length ? changed : monthsWithRoom(changed, limit, isChosen);
}

/** Takes in the emptier one of the two months beside them until there is room for all. */
function monthsThatShare(counts: readonly number[], fullest: number, limit: number) {
  let [start, end] = [fullest, fullest + 1];
  const countOf = (month: number) => counts[month] ?? Infinity;
  while (sumBy(counts.slice(start, end), Number) > (end - start) * limit) {
    if (end - start === counts.length) break;
    if (countOf(start - 1) < countOf(end)) start--;
    else end++;
  }
  return { start, end };
}

/** What is not chosen stays behind the photo before it. */
function sharedEvenly(months: readonly Section[], isChosen: (id: string) => boolean): Section[] {
  const items = months.flatMap((month) => month.items);
  const parts = splitEvenly(items.filter(isChosen), months.length);
  const starts = [0, ...parts.slice(1).map(([first = '']) => items.indexOf(first)), items.length];
  return months.map((month, index) => ({
    ...month,
    items: items.slice(starts[index], starts[index + 1]),
  }));
}
