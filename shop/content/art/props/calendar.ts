import type { Rect } from '../../geometry/model.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { filled, linear, n, radial } from '../svg.ts';
import { shadow } from './surfaces.ts';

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
