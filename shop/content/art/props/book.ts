import type { Rect } from '../../geometry/model.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { clipped, filled, group, linear, n } from '../svg.ts';
import { lying, type Pose } from './pose.ts';
import { shadow } from './surfaces.ts';

/** The same outline again and again, each a little higher: the thickness of a lying thing. */
function stacked(pose: Pose, height: number, outline: (level: number) => string): string {
  const levels = Array.from({ length: Math.max(1, Math.round(height)) }, (_, level) => level);
  return levels
    .map((level) => group(lying({ ...pose, y: pose.y - level }), outline(level)))
    .join('');
}

/** A photo on a page, in shares of the page. */
export interface PagePhoto {
  readonly name: PhotoName;
  readonly area: readonly [x: number, y: number, width: number, height: number];
  readonly focus?: number;
}

interface OpenBook {
  readonly pose: Pose;
  /** Size of one page. */
  readonly width: number;
  readonly height: number;
  readonly left: readonly PagePhoto[];
  readonly right: readonly PagePhoto[];
  /** A photo across both pages, under the others. */
  readonly spread?: PhotoName;
  readonly thickness?: number;
  readonly cover?: string;
}

function pagePhotos(photos: readonly PagePhoto[], page: Rect): string {
  return photos
    .map(({ name, area: [x, y, width, height], focus }) =>
      photo(
        name,
        {
          x: page.x + x * page.width,
          y: page.y + y * page.height,
          width: width * page.width,
          height: height * page.height,
        },
        focus,
      ),
    )
    .join('');
}

/** Two pages whose upper and lower edges sink towards the fold. */
function spreadOutline(width: number, height: number, grow = 0): string {
  const [side, edge, fold] = [width + grow, height / 2 + grow, 7 - grow * 0.4];
  return `M${-side} ${-edge + 3}Q${-width * 0.4} ${-edge - 5} 0 ${-edge + fold}Q${width * 0.4} ${-edge - 5} ${side} ${-edge + 3}V${edge}Q${width * 0.4} ${edge - 9} 0 ${edge + 4}Q${-width * 0.4} ${edge - 9} ${-side} ${edge}Z`;
}

function foldShading(width: number, height: number): string {
  const shade = linear(
    [
      [0, '#5b4633', 0.1],
      [0.08, '#5b4633', 0],
      [0.3, '#ffffff', 0.1],
      [0.43, '#4a3828', 0.05],
      [0.485, '#3a2b1f', 0.3],
      [0.5, '#2a1e15', 0.62],
      [0.512, '#3a2b1f', 0.26],
      [0.57, '#ffffff', 0.2],
      [0.72, '#ffffff', 0.04],
      [1, '#5b4633', 0.12],
    ],
    [0, 0, 1, 0],
  );
  return filled(
    shade,
    (fill) =>
      `<rect x="${-width}" y="${-height}" width="${2 * width}" height="${2 * height}" ${fill}/>`,
  );
}

export function openBook(book: OpenBook): string {
  const { pose, width, height, left, right, spread, thickness = 9, cover = '#1d5b52' } = book;
  const outline = spreadOutline(width, height);
  const board = `<rect x="${-width - 6}" y="${-height / 2 - 5}" width="${2 * width + 12}" height="${height + 11}" rx="3"`;
  const page = (x: number): Rect => ({ x, y: -height / 2, width, height });
  const across = spread
    ? photo(spread, { x: -width, y: -height / 2 - 6, width: 2 * width, height: height + 12 })
    : '';
  const printed = clipped(
    `<path d="${outline}"/>`,
    `<rect x="${-width}" y="${-height}" width="${2 * width}" height="${2 * height}" fill="#fdfbf7"/>${across}${pagePhotos(left, page(-width))}${pagePhotos(right, page(0))}${foldShading(width, height)}`,
  );
  const top = { ...pose, y: pose.y - thickness - 3 };
  return [
    shadow(group(lying(pose), `${board}/>`), 16, 0.42, 12, 14),
    shadow(group(lying(pose), `${board}/>`), 4, 0.4, 3, 4),
    stacked(pose, 3, () => `${board} fill="${cover}"/>`),
    stacked({ ...pose, y: pose.y - 3 }, thickness, (level) => {
      const color = level % 2 === 0 ? '#e8dfd2' : '#f8f3ea';
      return `<path d="${outline}" fill="${color}"/>`;
    }),
    group(lying(top), printed),
  ].join('');
}

interface ClosedBook {
  readonly pose: Pose;
  readonly width: number;
  readonly height: number;
  readonly thickness: number;
  readonly color: string;
  /** Fills the cover, or a window in it when `framed`. */
  readonly picture?: PhotoName;
  readonly framed?: boolean;
  readonly title?: string;
  readonly titleColor?: string;
}

function coverTitle({ width, height, title, titleColor = '#faf8f5' }: ClosedBook): string {
  if (!title) return '';
  const size = Math.round(width * 0.1);
  return `<text y="${n(height * 0.36)}" font-family="Georgia, 'Times New Roman', serif" font-size="${size}" letter-spacing="${n(size * 0.12)}" text-anchor="middle" fill="${titleColor}">${title}</text>`;
}

export function closedBook(book: ClosedBook): string {
  const { pose, width, height, thickness, color, picture: name, framed } = book;
  const board = `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="2"`;
  const block = `<rect x="${-width / 2 + 2}" y="${-height / 2 + 3}" width="${width - 6}" height="${height - 6}"`;
  const window = framed
    ? { x: -width * 0.34, y: -height * 0.34, width: width * 0.68, height: height * 0.5 }
    : { x: -width / 2, y: -height / 2, width, height };
  const sheen = linear(
    [
      [0, '#ffffff', 0.26],
      [0.04, '#000000', 0.12],
      [0.07, '#ffffff', 0.14],
      [0.12, '#ffffff', 0],
      [0.7, '#ffffff', 0.06],
      [1, '#000000', 0.1],
    ],
    [0, 0, 1, 0.12],
  );
  const top = { ...pose, y: pose.y - thickness - 5 };
  return [
    shadow(group(lying(pose), `${board}/>`), 13, 0.42, 11, 12),
    shadow(group(lying(pose), `${board}/>`), 3, 0.42, 2, 3),
    stacked(pose, 3, () => `${board} fill="${color}"/>`),
    stacked({ ...pose, y: pose.y - 3 }, thickness, (level) => {
      return `${block} fill="${level % 2 === 0 ? '#e6dccd' : '#f8f3ea'}"/>`;
    }),
    stacked({ ...pose, y: pose.y - thickness - 3 }, 3, () => `${board} fill="${color}"/>`),
    group(
      lying(top),
      `${board} fill="${color}"/>${name ? photo(name, window) : ''}${coverTitle(book)}${filled(sheen, (fill) => `${board} ${fill}/>`)}`,
    ),
  ].join('');
}
