import type { Rect } from '../../geometry/model.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { filled, group, linear, n } from '../svg.ts';
import { lying, type Pose } from './pose.ts';
import { shadow } from './surfaces.ts';

interface Device {
  readonly pose: Pose;
  readonly width: number;
  readonly height: number;
  readonly screen: string;
  readonly radius?: number;
}

/** A phone or tablet; the screen is drawn from its upper left corner. */
export function device({ pose, width, height, screen, radius = 22 }: Device): string {
  const [x, y] = [-width / 2, -height / 2];
  const frame = Math.round(radius * 0.36);
  const body = `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}"`;
  const glass = `<rect x="${x + frame}" y="${y + frame}" width="${width - 2 * frame}" height="${height - 2 * frame}" rx="${radius - frame}"`;
  const metal = linear(
    [
      [0, '#4a5154'],
      [1, '#14191b'],
    ],
    [0, 0, 1, 1],
  );
  return [
    shadow(group(lying(pose), `${body}/>`), 13, 0.42, 10, 13),
    group(lying({ ...pose, y: pose.y + 3 }), `${body} fill="#0f1415"/>`),
    group(
      lying(pose),
      `${filled(metal, (fill) => `${body} ${fill}/>`)}${glass} fill="#faf8f5"/><g transform="translate(${x + frame} ${y + frame})">${screen}</g>`,
    ),
  ].join('');
}

/** Photos in even rows; some of them picked. */
export function gallery(
  area: Rect,
  columns: number,
  names: readonly PhotoName[],
  picked: readonly number[] = [],
): string {
  const gap = area.width * 0.02;
  const size = (area.width - gap * (columns - 1)) / columns;
  return names
    .map((name, index) => {
      const x = area.x + (index % columns) * (size + gap);
      const y = area.y + Math.floor(index / columns) * (size + gap);
      const tick = picked.includes(index)
        ? `<circle cx="${n(x + size * 0.82)}" cy="${n(y + size * 0.18)}" r="${n(size * 0.13)}" fill="#1d5b52" stroke="#fff" stroke-width="${n(size * 0.025)}"/><path d="M${n(x + size * 0.76)} ${n(y + size * 0.18)}l${n(size * 0.045)} ${n(size * 0.045)} ${n(size * 0.08)} ${n(-size * 0.09)}" fill="none" stroke="#fff" stroke-width="${n(size * 0.03)}"/>`
        : '';
      return photo(name, { x, y, width: size, height: size }) + tick;
    })
    .join('');
}

/** The frame with handles around what is being moved. */
export function selection({ x, y, width, height }: Rect): string {
  const corners = [
    [x, y],
    [x + width, y],
    [x, y + height],
    [x + width, y + height],
  ] as const;
  const handles = corners
    .map(([left, top]) => `<circle cx="${n(left)}" cy="${n(top)}" r="5.5"/>`)
    .join('');
  return `<rect x="${n(x)}" y="${n(y)}" width="${n(width)}" height="${n(height)}" fill="none" stroke="#e8875b" stroke-width="2.5"/><g fill="#fff" stroke="#e8875b" stroke-width="2.5">${handles}</g>`;
}
