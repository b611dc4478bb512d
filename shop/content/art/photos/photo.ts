import { define, n } from '../svg.ts';
import type { Rect } from '../../geometry/model.ts';
import { photoHeight, photoWidth } from './elements.ts';
import { forest, mountainLake, seaside, winter } from './landscapes.ts';
import { birthday, childAtTheSea, familyAtSunset } from './people.ts';
import { oldTown, poppies, sailingBoat } from './places.ts';

const painters = {
  birthday,
  childAtTheSea,
  familyAtSunset,
  forest,
  mountainLake,
  oldTown,
  poppies,
  sailingBoat,
  seaside,
  winter,
};

export type PhotoName = keyof typeof painters;

export const photoNames = Object.keys(painters) as readonly PhotoName[];

const inner = /<defs>.*?<\/defs>/gs;

/** A photograph cut to the given frame; where the frame is narrower, `focus` says what stays in view. */
export function photo(name: PhotoName, { x, y, width, height }: Rect, focus = 0.5): string {
  const painted = painters[name]();
  const definitions = [...painted.matchAll(inner)].map(([defs]) => defs).join('');
  const drawn = painted.replaceAll(inner, '');
  const symbol = define((id) => `<g id="${id}">${drawn}</g>`);
  const scale = Math.max(width / photoWidth, height / photoHeight);
  const [visibleWidth, visibleHeight] = [width / scale, height / scale];
  const left = (photoWidth - visibleWidth) * focus;
  const top = (photoHeight - visibleHeight) / 2;
  const frame = define(
    (id) => `<clipPath id="${id}"><rect width="${n(width)}" height="${n(height)}"/></clipPath>`,
  );
  const place = `matrix(${scale.toFixed(3)} 0 0 ${scale.toFixed(3)} ${n(-left * scale)} ${n(-top * scale)})`;
  return `${definitions}${symbol.defs}${frame.defs}<g transform="translate(${n(x)} ${n(y)})" clip-path="url(#${frame.id})"><use href="#${symbol.id}" transform="${place}"/></g>`;
}
