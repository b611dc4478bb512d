import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { filled, group, linear, n } from '../svg.ts';
import { lying, type Pose } from './pose.ts';
import { shadow } from './surfaces.ts';

interface Print {
  readonly pose: Pose;
  readonly width: number;
  readonly height: number;
  readonly name: PhotoName;
  readonly border?: number;
  /** Glossy paper mirrors the window. */
  readonly glossy?: boolean;
  readonly focus?: number;
}

export function print({ pose, width, height, name, border = 0, glossy, focus }: Print): string {
  const [x, y] = [-width / 2, -height / 2];
  const sheet = `<rect x="${x}" y="${y}" width="${width}" height="${height}"`;
  const inner = {
    x: x + border,
    y: y + border,
    width: width - 2 * border,
    height: height - 2 * border,
  };
  const shine = linear(
    [
      [0, '#ffffff', 0],
      [0.34, '#ffffff', 0.03],
      [0.36, '#ffffff', 0.27],
      [0.58, '#ffffff', 0.16],
      [0.6, '#ffffff', 0],
    ],
    [0, 0, 1, 0.7],
  );
  return [
    shadow(group(lying(pose), `${sheet}/>`), 7, 0.34, 5, 7),
    shadow(group(lying(pose), `${sheet}/>`), 1.2, 0.4, 1, 1.4),
    group(
      lying(pose),
      `${sheet} fill="#fefdfb"/>${photo(name, inner, focus)}${glossy ? filled(shine, (fill) => `${sheet} ${fill}/>`) : ''}`,
    ),
  ].join('');
}

export function envelope(pose: Pose, width: number, height: number, color = '#e9dccb'): string {
  const [x, y] = [-width / 2, -height / 2];
  const sheet = `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="2"`;
  const flap = `M${x} ${y}L0 ${n(y + height * 0.58)}L${-x} ${y}Z`;
  const folds = `M${x} ${-y}L${n(x * 0.2)} ${n(y + height * 0.46)}M${-x} ${-y}L${n(-x * 0.2)} ${n(y + height * 0.46)}`;
  return [
    shadow(group(lying(pose), `${sheet}/>`), 7, 0.34, 5, 7),
    group(
      lying(pose),
      `${sheet} fill="${color}"/><path d="${folds}" stroke="#8f7a62" stroke-opacity=".4" fill="none"/>${shadow(`<path d="${flap}"/>`, 2.5, 0.3, 0, 2)}<path d="${flap}" fill="#f2e8db"/>`,
    ),
  ].join('');
}

interface StandingCard {
  readonly x: number;
  /** Where the fold touches the table. */
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly name: PhotoName;
  /** How far the panels open to either side, as a slope. */
  readonly slope?: number;
  readonly color?: string;
}

/** A folded card standing upright, its fold to the left and the front turned to us. */
export function standingCard(card: StandingCard): string {
  const { x, y, width, height, name, slope = 0.13, color = '#fdfbf7' } = card;
  const back = width * 0.5;
  const front = `matrix(0.96 ${slope} 0 1 ${n(x)} ${n(y - height)})`;
  const panel = `<rect transform="matrix(0.96 ${-slope * 1.3} 0 1 ${n(x)} ${n(y - height)})" width="${n(back * 1.5)}" height="${height}"/>`;
  const frame = Math.round(width * 0.07);
  const inner = {
    x: frame,
    y: frame,
    width: width - 2 * frame,
    height: height - 2 * frame,
  };
  const light = linear(
    [
      [0, '#5b4633', 0.2],
      [0.05, '#ffffff', 0.2],
      [1, '#ffffff', 0],
    ],
    [0, 0, 1, 0],
  );
  const inside = linear(
    [
      [0, '#d5c7b4'],
      [0.3, '#eee5d9'],
      [1, '#f8f3ec'],
    ],
    [0, 0, 1, 0],
  );
  const ground = `<path d="M${n(x)} ${n(y)}l${n(width * 0.96)} ${n(width * slope)} ${n(back * 0.9)} ${n(-width * slope * 1.1)} ${n(-width * 0.9)} ${n(-width * slope * 0.9)}Z"/>`;
  return [
    shadow(ground, 9, 0.5, 8, 3),
    shadow(panel, 8, 0.3, 7, 4),
    filled(inside, (fill) => `<g ${fill}>${panel}</g>`),
    shadow(
      `<path d="M${n(x)} ${n(y)}l${n(width * 0.96)} ${n(width * slope)}v4l${n(-width * 0.96)} ${n(-width * slope)}Z"/>`,
      2.5,
      0.55,
      1,
      1,
    ),
    `<g transform="${front}"><rect width="${width}" height="${height}" fill="${color}"/>${photo(name, inner)}${filled(light, (fill) => `<rect width="${width}" height="${height}" ${fill}/>`)}</g>`,
  ].join('');
}
