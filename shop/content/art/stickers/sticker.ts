import type { Tenant } from '../../../content-types.ts';
import type { Text } from '../../texts/text.ts';
import { n } from '../svg.ts';

/** The attributes of what customers can give another colour, by the number of the colour from 1. */
export type Paint = (color: number) => string;

export interface Sticker {
  readonly id: string;
  readonly name: Text;
  readonly size: readonly [width: number, height: number];
  /** Customers can change these. The designer offers the first one, so it covers the most. */
  readonly colors: readonly string[];
  readonly draw: (paint: Paint) => string;
  readonly mandatory?: boolean;
  readonly retired?: boolean;
  /** Where it is offered; without them it is everywhere. */
  readonly tenants?: readonly Tenant[];
}

export const palette = {
  ink: '#22282b',
  green: '#1d5b52',
  leaf: '#3f7a63',
  apricot: '#e8875b',
  red: '#c4553a',
  wine: '#8c2f2b',
  ochre: '#e5b347',
  butter: '#f5d88c',
  blush: '#f2b8a0',
  sky: '#bfd4da',
  sea: '#2c5871',
  paper: '#fdfbf7',
  cream: '#f6e7cf',
  sand: '#d9cebf',
  wood: '#8f7a62',
} as const;

/** Darkens whatever colour the customer has chosen below it. */
export const shade = (path: string, opacity = 0.14): string =>
  `<path d="${path}" fill="${palette.ink}" opacity="${opacity}"/>`;

export const light = (path: string, opacity = 0.3): string =>
  `<path d="${path}" fill="#fff" opacity="${opacity}"/>`;

export const fill = (path: string, color: string): string => `<path d="${path}" fill="${color}"/>`;

export const line = (path: string, color: string, width: number): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const turned = (count: number, [x, y]: readonly [number, number], part: string): string =>
  Array.from(
    { length: count },
    (_, index) => `<g transform="rotate(${n((index * 360) / count)} ${x} ${y})">${part}</g>`,
  ).join('');

export function leaf(x: number, y: number, length: number, angle: number): string {
  const bulge = length * 0.3;
  return `<path transform="translate(${n(x)} ${n(y)}) rotate(${n(angle)})" d="M0 0Q${n(length * 0.45)} ${n(-bulge)} ${n(length)} 0Q${n(length * 0.45)} ${n(bulge)} 0 0Z"/>`;
}
