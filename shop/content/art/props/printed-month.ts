import { range } from 'es-toolkit';
import { calendarProducts } from '../../catalogue/calendars.ts';
import type { CalendariumModel } from '../../catalogue/model.ts';
import type { Label } from '../../design/calendar-drawings.ts';
import { calendarGrid, textAttributes } from '../../design/calendar-templates.ts';
import { predefinedCalendarColors } from '../../design/colors.ts';
import type { Rect } from '../../geometry/model.ts';
import { digitsOf } from '../digits/digits.ts';
import { n } from '../svg.ts';

type GridColors = (typeof predefinedCalendarColors)[number]['colors']['calendarium'];

/** Months that begin with a Monday, so that their days stand in a grid's first places. */
export interface Month {
  readonly number: string;
  readonly year: number;
  readonly days: number;
  readonly holiday: number;
  readonly personalDays: readonly number[];
}

const may: Month = {
  number: '05',
  year: 2028,
  days: 31,
  holiday: 1,
  personalDays: [12, 23],
};
export const november: Month = {
  number: '11',
  year: 2027,
  days: 30,
  holiday: 1,
  personalDays: [10, 20],
};

const days: ReadonlyMap<string, number> = new Map(
  range(31).flatMap((day) => [
    [`w${Math.floor(day / 7) + 1}-d${(day % 7) + 1}`, day + 1],
    [`m-d${day + 1}`, day + 1],
  ]),
);

function nameOf(id: string, { number, year }: Month): string | undefined {
  const names = new Map([
    ['month-str-full', number],
    ['month-number-full', number],
    ['year-full', String(year)],
    ['month-str-full-year-full', `${number}/${year}`],
  ]);
  return names.get(id);
}

function lookOf(day: number, { holiday, personalDays }: Month): string {
  if (personalDays.includes(day)) return 'personal-day';
  if (day === holiday) return 'holiday';
  return day % 7 === 0 ? 'weekend' : '';
}

const shareBefore = { start: 0, middle: 0.5, end: 1 } as const;

/** Stands for words, so that the picture suits every language. */
function bar({ x, y, size, anchor = 'middle' }: Label, letters: number): string {
  const [width, height] = [letters * size * 0.5, size * 0.36];
  return `<rect class="words" x="${n(x - shareBefore[anchor] * width)}" y="${n(y - height)}" width="${n(width)}" height="${n(height)}" rx="${n(height / 2)}"/>`;
}

function write(label: Label, month: Month): string {
  const { id } = label;
  const day = days.get(id.replace('wd', 'd'));
  if (day && day > month.days) return '';
  if (day && id.includes('wd')) return bar(label, 2);
  if (day) return `<text ${textAttributes({ ...label, look: lookOf(day, month) })}>${day}</text>`;
  const name = nameOf(id, month);
  if (name) return `<text ${textAttributes(label)}>${name}</text>`;
  return id === 'special-days-footer-1' ? bar(label, 36) : '';
}

interface Printed {
  readonly area: Rect;
  readonly colors: GridColors;
  readonly month?: Month;
}

/** A grid as it will be printed. */
export function printedMonth(
  grid: CalendariumModel,
  { area, colors, month = may }: Printed,
): string {
  const { x, y, width, height } = area;
  const hasNumber = grid.svgTemplateId.includes('number');
  const paints = [
    `--calendar-font-color: ${colors.fontColor}`,
    `--calendar-background-color: ${colors.backgroundColor}`,
    `--calendar-weekend-color: ${colors.weekendColor}`,
    `--calendar-holiday-color: ${colors.holidayColor}`,
    `--calendar-personal-day-color: ${colors.personalDayColor}`,
  ];
  return calendarGrid(grid, {
    font: `${digitsOf('calendar', 'Calendar')} .words { fill: var(--calendar-font-color); opacity: .45; }`,
    write: (label) =>
      hasNumber && label.id === 'month-str-full' ? bar(label, 5) : write(label, month),
    attributes: `x="${x}" y="${y}" width="${width}" height="${height}" style="${paints.join('; ')}"`,
  });
}

/** A month in the usual colours, on whatever paper it is drawn. */
export function monthOnPaper(gridId: string, area: Rect, month?: Month): string {
  const grids = calendarProducts.flatMap((product) => product.calendariums);
  const grid = grids.find(({ id }) => id === gridId);
  const colors = predefinedCalendarColors[0]?.colors.calendarium;
  if (!grid || !colors) throw new Error(`There is no grid ${gridId} to draw.`);
  return printedMonth(grid, { area, month, colors: { ...colors, backgroundColor: 'none' } });
}
