import { createHash } from 'node:crypto';

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** Numbers as short as the eye allows. */
export function n(value: number): string {
  return String(Math.round(value * 10) / 10);
}

export const points = (list: readonly Point[]): string =>
  list.map(({ x, y }) => `${n(x)} ${n(y)}`).join(' ');

export const polygon = (list: readonly Point[], attributes: string): string =>
  `<path d="M${points(list)}Z" ${attributes}/>`;

const definitionsPattern = /<defs>.*?<\/defs>/gs;

/**
 * Defines something once and answers the reference to it. The id comes from the content, so that the
 * same gradient drawn by two pieces is one and the same definition.
 */
export function define(markup: (id: string) => string): {
  readonly id: string;
  readonly defs: string;
} {
  const id = `d${createHash('sha256').update(markup('')).digest('hex').slice(0, 7)}`;
  return { id, defs: `<defs>${markup(id)}</defs>` };
}

export type Stop = readonly [offset: number, color: string, opacity?: number];

const stops = (list: readonly Stop[]): string =>
  list
    .map(([offset, color, opacity]) => {
      const visible = opacity === undefined ? '' : ` stop-opacity="${opacity}"`;
      return `<stop offset="${offset}" stop-color="${color}"${visible}/>`;
    })
    .join('');

/** Both answer a paint for `fill` and `stroke`, followed by nothing else to care for. */
interface Paint {
  readonly defs: string;
  readonly url: string;
}

export function linear(list: readonly Stop[], [x1, y1, x2, y2] = [0, 0, 0, 1]): Paint {
  const { id, defs } = define(
    (name) =>
      `<linearGradient id="${name}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">${stops(list)}</linearGradient>`,
  );
  return { defs, url: `url(#${id})` };
}

export function radial(list: readonly Stop[], [cx, cy, r] = [0.5, 0.5, 0.5]): Paint {
  const { id, defs } = define(
    (name) =>
      `<radialGradient id="${name}" cx="${cx}" cy="${cy}" r="${r}">${stops(list)}</radialGradient>`,
  );
  return { defs, url: `url(#${id})` };
}

export function filter(
  steps: string,
  region = 'x="-20%" y="-20%" width="140%" height="140%"',
): Paint {
  const { id, defs } = define(
    (name) => `<filter id="${name}" ${region} color-interpolation-filters="sRGB">${steps}</filter>`,
  );
  return { defs, url: `url(#${id})` };
}

export const blur = (radius: number): Paint =>
  filter(
    `<feGaussianBlur stdDeviation="${radius}"/>`,
    'x="-50%" y="-50%" width="200%" height="200%"',
  );

export function filled(paint: Paint, shape: (fill: string) => string): string {
  return paint.defs + shape(`fill="${paint.url}"`);
}

export function filtered(effect: Paint, content: string, attributes = ''): string {
  return `${effect.defs}<g filter="${effect.url}" ${attributes}>${content}</g>`;
}

export const group = (transform: string, content: string): string =>
  `<g transform="${transform}">${content}</g>`;

export function clipped(shape: string, content: string): string {
  const { id, defs } = define((name) => `<clipPath id="${name}">${shape}</clipPath>`);
  return `${defs}<g clip-path="url(#${id})">${content}</g>`;
}

/** The finished file: definitions first and each of them once. */
export function picture(width: number, height: number, content: string): string {
  const definitions = new Set(
    [...content.matchAll(definitionsPattern)].map(([defs]) => defs.slice(6, -7)),
  );
  const drawn = content.replaceAll(definitionsPattern, '');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${[...definitions].join('')}</defs>${drawn}</svg>`;
}
