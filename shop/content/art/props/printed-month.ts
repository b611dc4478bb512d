import { range } from 'es-toolkit';
import type { CalendariumModel } from '../../catalogue/model.ts';
import type { Label } from '../../design/calendar-drawings.ts';
import { calendarGrid, textAttributes } from '../../design/calendar-templates.ts';
import type { predefinedCalendarColors } from '../../design/colors.ts';
import { digitsOf } from '../digits/digits.ts';
import { n } from '../svg.ts';

type GridColors = (typeof predefinedCalendarColors)[number]['colors']['calendarium'];

/** March 2027 has 31 days and begins with a Monday, so that its days are the grid's first ones. */
const days: ReadonlyMap<string, number> = new Map(
  range(31).flatMap((day) => [
    [`w${Math.floor(day / 7) + 1}-d${(day % 7) + 1}`, day + 1],
    [`m-d${day + 1}`, day + 1],
  ]),
);
const names: ReadonlyMap<string, string> = new Map([
  ['month-str-full', '03'],
  ['year-full', '2027'],
  ['month-str-full-year-full', '03/2027'],
]);
const easterMonday = 29;
const birthdays = [10, 19];

function lookOf(day: number): string {
  if (birthdays.includes(day)) return 'personal-day';
  if (day === easterMonday) return 'holiday';
  return day % 7 === 0 ? 'weekend' : '';
}

const shareBefore = { start: 0, middle: 0.5, end: 1 } as const;

/** Stands for words, so that the picture suits every language. */
function bar({ x, y, size, anchor = 'middle' }: Label, letters: number): string {
  const [width, height] = [letters * size * 0.5, size * 0.36];
  return `<rect class="words" x="${n(x - shareBefore[anchor] * width)}" y="${n(y - height)}" width="${n(width)}" height="${n(height)}" rx="${n(height / 2)}"/>`;
}

function write(label: Label): string {
  const { id } = label;
  const day = days.get(id);
  if (day) return `<text ${textAttributes({ ...label, look: lookOf(day) })}>${day}</text>`;
  const name = names.get(id);
  if (name) return `<text ${textAttributes(label)}>${name}</text>`;
  if (id === 'special-days-footer-1') return bar(label, 36);
  return days.has(id.replace('wd', 'd')) ? bar(label, 2) : '';
}

/** A grid as it will be printed in the given colours, at its place on the page. */
export function printedMonth(grid: CalendariumModel, colors: GridColors): string {
  const { centerX, centerY, width, height } = grid.svgPosition;
  const place = `x="${centerX - width / 2}" y="${centerY - height / 2}" width="${width}" height="${height}"`;
  const paints = [
    `--calendar-font-color: ${colors.fontColor}`,
    `--calendar-background-color: ${colors.backgroundColor}`,
    `--calendar-weekend-color: ${colors.weekendColor}`,
    `--calendar-holiday-color: ${colors.holidayColor}`,
    `--calendar-personal-day-color: ${colors.personalDayColor}`,
  ];
  return calendarGrid(grid, {
    font: `${digitsOf('calendar', 'Calendar')} .words { fill: var(--calendar-font-color); opacity: .45; }`,
    write,
    attributes: `${place} style="${paints.join('; ')}"`,
  });
}
