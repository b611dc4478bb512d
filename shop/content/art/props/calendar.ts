import type { Rect } from '../../geometry/model.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { filled, linear, n, radial } from '../svg.ts';
import { shadow } from './surfaces.ts';

const sans = "font-family=\"'Helvetica Neue', Arial, 'Liberation Sans', sans-serif\"";

export interface Month {
  /** 1 to 12; pictures carry no words, so that they suit every language. */
  readonly number: number;
  /** Empty cells before the first, counted from Monday. */
  readonly firstWeekday: number;
  readonly days: number;
  readonly marked?: readonly number[];
}

export const july: Month = { number: 7, firstWeekday: 3, days: 31, marked: [11, 24] };
export const october: Month = { number: 10, firstWeekday: 4, days: 31, marked: [9, 26] };

interface GridColors {
  readonly text: string;
  readonly sunday: string;
  readonly marked: string;
}

const gridColors: GridColors = { text: '#22282b', sunday: '#c4553a', marked: '#1d5b52' };

function dayColor(day: number, column: number, month: Month, colors: GridColors): string {
  if (month.marked?.includes(day)) return colors.marked;
  return column === 6 ? colors.sunday : colors.text;
}

const title = (month: Month) => String(month.number).padStart(2, '0');

export function monthGrid(month: Month, area: Rect, colors = gridColors): string {
  const headline = area.height * 0.17;
  const row = (area.height - headline * 1.35) / 6;
  const column = area.width / 7;
  const size = Math.min(row * 0.62, column * 0.42);
  const days = Array.from({ length: month.days }, (_, index) => {
    const cell = index + month.firstWeekday;
    const weekday = cell % 7;
    const x = area.x + column * (weekday + 0.5);
    const y = area.y + headline * 1.35 + row * (Math.floor(cell / 7) + 0.7);
    const color = dayColor(index + 1, weekday, month, colors);
    return `<text x="${n(x)}" y="${n(y)}" fill="${color}">${index + 1}</text>`;
  });
  const line = area.y + headline * 1.22;
  return [
    `<text x="${n(area.x + column * 0.2)}" y="${n(area.y + headline * 0.9)}" ${sans} font-size="${n(headline)}" fill="${colors.text}">${title(month)}</text>`,
    `<path d="M${n(area.x)} ${n(line)}h${n(area.width)}" stroke="${colors.text}" stroke-opacity=".3" stroke-width=".7"/>`,
    `<g ${sans} font-size="${n(size)}" text-anchor="middle">${days.join('')}</g>`,
  ].join('');
}

export function monthStrip(month: Month, area: Rect, colors = gridColors): string {
  const column = area.width / 31;
  const days = Array.from({ length: month.days }, (_, index) => {
    const weekday = (index + month.firstWeekday) % 7;
    const color = dayColor(index + 1, weekday, month, colors);
    return `<text x="${n(area.x + column * (index + 0.5))}" y="${n(area.y + area.height * 0.88)}" fill="${color}">${index + 1}</text>`;
  });
  return `<text x="${n(area.x)}" y="${n(area.y + area.height * 0.42)}" ${sans} font-size="${n(area.height * 0.42)}" fill="${colors.text}">${title(month)}</text><g ${sans} font-size="${n(column * 0.58)}" text-anchor="middle">${days.join('')}</g>`;
}

/** White wire loops through the upper edge, with the hook in the middle. */
function binding({ x, y, width }: Rect): string {
  const wire = linear([
    [0, '#ffffff'],
    [0.5, '#e4e2df'],
    [1, '#a9a6a1'],
  ]);
  const count = Math.round(width / 11);
  const middle = x + width / 2;
  const loops = Array.from({ length: count }, (_, index) => {
    const left = x + ((index + 0.5) / count) * width;
    if (Math.abs(left - middle) < 16) return '';
    return `<rect x="${n(left - 1.9)}" y="${n(y - 5)}" width="1.5" height="11" rx=".8"/><rect x="${n(left + 0.4)}" y="${n(y - 5)}" width="1.5" height="11" rx=".8"/>`;
  });
  const nail = radial([
    [0, '#ffffff'],
    [1, '#8d8a86'],
  ]);
  const hook = `<path d="M${n(middle - 15)} ${n(y)}Q${n(middle - 4)} ${n(y - 1)} ${n(middle)} ${n(y - 11)}Q${n(middle + 4)} ${n(y - 1)} ${n(middle + 15)} ${n(y)}" fill="none" stroke="#b5b2ad" stroke-width="1.6"/>`;
  const head = filled(
    nail,
    (fill) => `<circle cx="${n(middle)}" cy="${n(y - 11)}" r="3" ${fill}/>`,
  );
  return `${filled(wire, (fill) => `<g ${fill}>${loops.join('')}</g>`)}${hook}${head}`;
}

interface WallCalendar {
  readonly area: Rect;
  readonly photos: readonly { readonly name: PhotoName; readonly area: Rect }[];
  readonly month: string;
  readonly paper?: string;
}

/** Photos and month are given in the calendar's own units, with its upper left corner as origin. */
export function wallCalendar({ area, photos, month, paper = '#fdfcfa' }: WallCalendar): string {
  const { x, y, width, height } = area;
  const sheet = `<rect x="${x}" y="${y}" width="${width}" height="${height}"`;
  const bend = linear([
    [0, '#6b5643', 0.16],
    [0.03, '#ffffff', 0.25],
    [0.3, '#ffffff', 0],
    [0.93, '#6b5643', 0],
    [1, '#6b5643', 0.1],
  ]);
  const pages = [2, 1].map(
    (page) =>
      `<rect x="${x + page * 0.7}" y="${y + page}" width="${width}" height="${height}" fill="#efe9e0" stroke="#cfc4b5" stroke-width=".4"/>`,
  );
  const printed = photos.map((entry) => photo(entry.name, entry.area)).join('');
  return [
    shadow(`${sheet}/>`, 18, 0.34, 13, 17),
    shadow(`${sheet}/>`, 3, 0.34, 2, 3),
    ...pages,
    `${sheet} fill="${paper}"/>`,
    `<g transform="translate(${x} ${y})">${printed}${month}</g>`,
    filled(bend, (fill) => `${sheet} ${fill}/>`),
    binding(area),
  ].join('');
}
