import { range } from 'es-toolkit';
import type { Size } from '../geometry/model.ts';

/** Of a drawing. */
export const unitsPerMillimetre = 10;

/** Free space around the letters, since the grid may have another colour than the page. */
const padding = 40;

/** A word or number that is written into the grid, found by its id. */
export interface Label {
  readonly id: string;
  readonly x: number;
  /** Where the letters stand, not their middle. */
  readonly y: number;
  readonly size: number;
  readonly anchor?: 'start' | 'middle' | 'end';
  /** The room for words of any length; what does not fit ends with an ellipsis. */
  readonly width?: number;
  /** A class of the template's style. */
  readonly look?: string;
}

/** Labels, and the markup between them. */
type Drawing = readonly (Label | string)[];

function line(x: number, y: number, width: number, height = 0): string {
  return `<line class="line" x1="${Math.round(x)}" x2="${Math.round(x + width)}" y1="${Math.round(y)}" y2="${Math.round(y + height)}"/>`;
}

interface Footer {
  readonly x: number;
  /** Of the first line. */
  readonly y: number;
  readonly width: number;
  readonly lines: number;
  readonly anchor: 'start' | 'end';
}

/** To be read from some steps away. */
const footerSize = 40;
const footerLine = 48;

function footer({ x, y, width, lines, anchor }: Footer): Drawing {
  return range(lines).map((index): Label => ({
    id: `special-days-footer-${index + 1}`,
    x,
    y: y + index * footerLine,
    size: footerSize,
    width,
    anchor,
    look: 'special-days',
  }));
}

interface Weeks {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly rowHeight: number;
  readonly daySize: number;
}

const weekdaySize = 36;
const weekdayRow = 64;

/** Six weeks under the names of their days. */
function weeks({ x, y, width, rowHeight, daySize }: Weeks): Drawing {
  const column = width / 7;
  const middleOf = (day: number) => x + column * (day + 0.5);
  const baseline = y + weekdayRow + rowHeight / 2 + daySize * 0.36;
  return [
    ...range(7).map((day): Label => ({
      id: `w1-wd${day + 1}`,
      x: middleOf(day),
      y: y + weekdaySize,
      size: weekdaySize,
      look: 'weekday',
    })),
    line(x, y + weekdayRow, width),
    ...range(42).map((cell) => ({
      id: `w${Math.floor(cell / 7) + 1}-d${(cell % 7) + 1}`,
      x: middleOf(cell % 7),
      y: baseline + rowHeight * Math.floor(cell / 7),
      size: daySize,
    })),
  ];
}

/** The month's name over its weeks, the special days below them. */
function monthUnderName({ width, height }: Size): Drawing {
  const [left, right] = [padding, width - padding];
  const name = { y: 120, size: 120 };
  const top = 168;
  const specialDays = height - 170;
  return [
    { ...name, id: 'month-str-full', x: left, anchor: 'start', look: 'month' },
    { ...name, id: 'year-full', x: right, anchor: 'end', look: 'year' },
    ...weeks({
      x: left,
      y: top,
      width: right - left,
      rowHeight: (specialDays - 64 - top - weekdayRow) / 6,
      daySize: 84,
    }),
    ...footer({ x: left, y: specialDays, width: right - left, lines: 4, anchor: 'start' }),
  ];
}

/** For a wide grid: the month's name and its special days on the left, the weeks on the right. */
function monthBesideName({ width, height }: Size): Drawing {
  const weeksLeft = 1060;
  return [
    { id: 'month-str-full', x: padding, y: 145, size: 150, anchor: 'start', look: 'month' },
    { id: 'year-full', x: padding, y: 305, size: 150, anchor: 'start', look: 'year' },
    ...weeks({
      x: weeksLeft,
      y: 30,
      width: width - padding - weeksLeft,
      rowHeight: (height - 46 - weekdayRow) / 6,
      daySize: 100,
    }),
    ...footer({
      x: padding,
      y: 400,
      width: weeksLeft - 2 * padding,
      lines: 12,
      anchor: 'start',
    }),
  ];
}

/** For a tall grid: everything below each other, with room between the weeks. */
function monthInColumn({ width, height }: Size): Drawing {
  const top = 400;
  const specialDays = height - 370;
  return [
    { id: 'month-str-full', x: padding, y: 145, size: 150, anchor: 'start', look: 'month' },
    { id: 'year-full', x: padding, y: 305, size: 150, anchor: 'start', look: 'year' },
    ...weeks({
      x: padding,
      y: top,
      width: width - 2 * padding,
      rowHeight: (specialDays - 60 - top - weekdayRow) / 6,
      daySize: 80,
    }),
    ...footer({
      x: padding,
      y: specialDays,
      width: width - 2 * padding,
      lines: 8,
      anchor: 'start',
    }),
  ];
}

/** Of the longest month with its year, in heights of its letters. */
const nameLength = 8;

/** The special days have the rest of the line beside the name. */
function stripHeader({ width }: Size, nameSize: number): Drawing {
  const name = { id: 'month-str-full-year-full', x: padding, y: 112, size: nameSize } as const;
  const right = width - padding;
  const room = right - 2 * padding - nameLength * nameSize;
  return [
    { ...name, anchor: 'start', look: 'month' },
    ...footer({ x: right, y: 42, width: room, lines: 4, anchor: 'end' }),
  ];
}

/** All days in two rows, so that they stay large on a narrow page. */
function daysInTwoRows(size: Size): Drawing {
  const column = (size.width - 2 * padding) / 16;
  const top = 200;
  const rowHeight = (size.height - 8 - top) / 2;
  const days = range(31).flatMap((day): Drawing => {
    const x = padding + column * ((day % 16) + 0.5);
    const y = top + rowHeight * Math.floor(day / 16);
    return [
      { id: `m-wd${day + 1}`, x, y: y + 40, size: 30, look: 'weekday' },
      { id: `m-d${day + 1}`, x, y: y + 110, size: 72 },
    ];
  });
  const lines = range(2).map((row) =>
    line(padding, top + rowHeight * row, size.width - 2 * padding),
  );
  return [...stripHeader(size, 80), ...lines, ...days];
}

/**
 * All days side by side with a gap after each Sunday. There are places for six whole weeks; the
 * application moves the first of the month to the left edge and cuts off what is no part of it.
 */
function weeksSideBySide(size: Size): Drawing {
  const weekGap = 24;
  const column = Math.floor((size.width - 2 * padding - 5 * weekGap) / 31);
  const top = 200;
  const weekLeft = (week: number) => padding + week * (7 * column + weekGap);
  const days = range(42).flatMap((cell): Drawing => {
    const [week, day] = [Math.floor(cell / 7), cell % 7];
    const x = weekLeft(week) + column * (day + 0.5);
    return [
      { id: `w${week + 1}-wd${day + 1}`, x, y: top + 40, size: 32, look: 'weekday' },
      { id: `w${week + 1}-d${day + 1}`, x, y: top + 96, size: 56 },
    ];
  });
  const lines = range(6).map((week) => line(weekLeft(week), top, 7 * column));
  const shown = `<rect x="${padding}" y="0" width="${31 * column + 4 * weekGap}" height="${size.height}"/>`;
  return [
    ...stripHeader(size, 100),
    `<clipPath id="clip-area" data-dw="${column}" data-ws="${weekGap}">${shown}</clipPath>`,
    '<g id="move-area" clip-path="url(#clip-area)">',
    ...lines,
    ...days,
    '</g>',
  ];
}

/** A ruled box for each day, with room for what customers write by hand. */
function boxes({ x, y, width, rowHeight }: Omit<Weeks, 'daySize'>): Drawing {
  const column = width / 7;
  const top = y + weekdayRow;
  const inBox = 12;
  return [
    ...range(7).map((day): Label => ({
      id: `w1-wd${day + 1}`,
      x: x + column * day + inBox,
      y: y + weekdaySize,
      size: weekdaySize,
      anchor: 'start',
      look: 'weekday',
    })),
    ...range(7).map((row) => line(x, top + rowHeight * row, width)),
    ...range(8).map((day) => line(x + column * day, top, 0, rowHeight * 6)),
    ...range(42).map((cell): Label => ({
      id: `w${Math.floor(cell / 7) + 1}-d${(cell % 7) + 1}`,
      x: x + column * (cell % 7) + inBox,
      y: top + rowHeight * Math.floor(cell / 7) + 56,
      size: 56,
      anchor: 'start',
    })),
  ];
}

/** Boxes under the month's name, the special days below them. */
function planner({ width, height }: Size): Drawing {
  const [left, right] = [padding, width - padding];
  const name = { y: 112, size: 110 };
  const top = 156;
  const lines = height > width ? 6 : 4;
  const specialDays = height + 22 - lines * footerLine;
  return [
    { ...name, id: 'month-str-full', x: left, anchor: 'start', look: 'month' },
    { ...name, id: 'year-full', x: right, anchor: 'end', look: 'year' },
    ...boxes({
      x: left,
      y: top,
      width: right - left,
      rowHeight: (specialDays - 64 - top - weekdayRow) / 6,
    }),
    ...footer({ x: left, y: specialDays, width: right - left, lines, anchor: 'start' }),
  ];
}

/** The number of the month, large and light, over its special days; small weeks beside them. */
function monthBesideNumber({ width, height }: Size): Drawing {
  const weeksWidth = width > 2000 ? 1040 : 820;
  const weeksLeft = width - padding - weeksWidth;
  const number = { x: padding, y: 232, size: 280 };
  const beside = padding + number.size * 1.3;
  const specialDays = 326;
  return [
    // A sample names no month: what stands there instead is measured by the letters around it.
    `<g font-size="${number.size * 0.3}">`,
    { ...number, id: 'month-number-full', anchor: 'start', look: 'number' },
    '</g>',
    { id: 'month-str-full', x: beside, y: 125, size: 86, anchor: 'start', look: 'month' },
    { id: 'year-full', x: beside, y: 230, size: 86, anchor: 'start', look: 'year' },
    ...weeks({
      x: weeksLeft,
      y: 30,
      width: weeksWidth,
      rowHeight: (height - 46 - weekdayRow) / 6,
      daySize: 60,
    }),
    ...footer({
      x: padding,
      y: specialDays,
      width: weeksLeft - 2 * padding,
      lines: Math.floor((height - specialDays) / footerLine),
      anchor: 'start',
    }),
  ];
}

/** All that stands on a grid's paper, chosen by its kind and shape. */
export function calendarDrawing(templateId: string, size: Size): Drawing {
  const shape = size.width / size.height;
  if (templateId.includes('planner')) return planner(size);
  if (templateId.includes('number')) return monthBesideNumber(size);
  if (templateId.includes('strip')) return shape > 6 ? weeksSideBySide(size) : daysInTwoRows(size);
  if (shape > 2) return monthBesideName(size);
  return shape > 1 ? monthUnderName(size) : monthInColumn(size);
}

/** Of the letters of usual names, in heights of them; a few more than one needs fit on a line. */
const letterWidth = 0.475;

/** For a grid of the given size in millimetres. */
export function lettersPerFooterLine(templateId: string, { width, height }: Size): number {
  const size = { width: width * unitsPerMillimetre, height: height * unitsPerMillimetre };
  const footers = calendarDrawing(templateId, size).filter(
    (part) => typeof part !== 'string' && part.look === 'special-days',
  ) as readonly Label[];
  return Math.floor((footers[0]?.width ?? 0) / (footerSize * letterWidth));
}
