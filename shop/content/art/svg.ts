import { createHash } from 'node:crypto';

/** Numbers as short as the eye allows. */
export function n(value: number): string {
  return String(Math.round(value * 10) / 10);
}

const definitionsPattern = /<defs>.*?<\/defs>/gs;

/** Something defined once: `defs` stands anywhere in the picture, `url` is how shapes refer to it. */
interface Definition {
  readonly id: string;
  readonly defs: string;
  readonly url: string;
}

/** The id comes from the content, so that the same gradient drawn by two pieces is defined once. */
export function define(markup: (id: string) => string): Definition {
  const id = `d${createHash('sha256').update(markup('')).digest('hex').slice(0, 7)}`;
  return { id, defs: `<defs>${markup(id)}</defs>`, url: `url(#${id})` };
}

type Stop = readonly [offset: number, color: string, opacity?: number];

const stops = (list: readonly Stop[]): string =>
  list
    .map(([offset, color, opacity]) => {
      const visible = opacity === undefined ? '' : ` stop-opacity="${opacity}"`;
      return `<stop offset="${offset}" stop-color="${color}"${visible}/>`;
    })
    .join('');

export const linear = (list: readonly Stop[], [x1, y1, x2, y2] = [0, 0, 0, 1]): Definition =>
  define(
    (id) =>
      `<linearGradient id="${id}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">${stops(list)}</linearGradient>`,
  );

export const radial = (list: readonly Stop[]): Definition =>
  define(
    (id) => `<radialGradient id="${id}" cx="0.5" cy="0.5" r="0.5">${stops(list)}</radialGradient>`,
  );

export const filter = (steps: string, region: string): Definition =>
  define(
    (id) => `<filter id="${id}" ${region} color-interpolation-filters="sRGB">${steps}</filter>`,
  );

export const blur = (radius: number): Definition =>
  filter(
    `<feGaussianBlur stdDeviation="${radius}"/>`,
    'x="-50%" y="-50%" width="200%" height="200%"',
  );

export function filled(paint: Definition, shape: (fill: string) => string): string {
  return paint.defs + shape(`fill="${paint.url}"`);
}

export function filtered(effect: Definition, content: string, attributes = ''): string {
  return `${effect.defs}<g filter="${effect.url}" ${attributes}>${content}</g>`;
}

export const group = (transform: string, content: string): string =>
  `<g transform="${transform}">${content}</g>`;

export function clipped(shape: string, content: string): string {
  const outline = define((id) => `<clipPath id="${id}">${shape}</clipPath>`);
  return `${outline.defs}<g clip-path="${outline.url}">${content}</g>`;
}

/** The finished file: definitions first and each of them once. */
export function picture(width: number, height: number, content: string): string {
  const definitions = new Set(
    [...content.matchAll(definitionsPattern)].map(([defs]) => defs.slice(6, -7)),
  );
  const drawn = content.replaceAll(definitionsPattern, '');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${[...definitions].join('')}</defs>${drawn}</svg>`;
}
