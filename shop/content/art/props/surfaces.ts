import type { Size } from '../../geometry/model.ts';
import { blur, filled, filter, filtered, linear, n } from '../svg.ts';

/** Morning sun through a window. */
export function windowLight(x: number, y: number, size: number, strength = 0.5): string {
  const panes = [0, 1].flatMap((column) =>
    [0, 1].map((row) => {
      const [left, top] = [x + column * size * 0.56 + row * size * 0.16, y + row * size * 0.62];
      return `<path d="M${n(left)} ${n(top)}l${n(size * 0.5)} ${n(-size * 0.1)} ${n(size * 0.14)} ${n(size * 0.56)} ${n(-size * 0.5)} ${n(size * 0.1)}Z"/>`;
    }),
  );
  return filtered(
    blur(Math.round(size / 60)),
    `<g fill="#fff8e6">${panes.join('')}</g>`,
    `opacity="${strength}"`,
  );
}

/** A wall, or coloured paper as studios lay it under small things. */
export function backdrop({ width, height }: Size, light: string, dark: string): string {
  const paint = linear(
    [
      [0, light],
      [1, dark],
    ],
    [0, 0, 1, 1],
  );
  return filled(paint, (fill) => `<rect width="${width}" height="${height}" ${fill}/>`);
}

/** A table of light oak: boards from left to right with long, quiet grain. */
export function oakTable(area: Size, top = 0): string {
  const wood = linear([
    [0, '#e2cdb0'],
    [1, '#cfb491'],
  ]);
  const boards = Array.from({ length: 5 }, (_, index) => {
    const y = top + ((area.height - top) / 4.4) * (index + 0.7);
    return `<path d="M0 ${n(y)}H${area.width}" stroke="#8f6d48" stroke-opacity=".28" stroke-width="1.4"/><path d="M0 ${n(y + 1.6)}H${area.width}" stroke="#fff3df" stroke-opacity=".45"/>`;
  });
  const veins = filter(
    '<feTurbulence type="fractalNoise" baseFrequency="0.003 0.09" numOctaves="3" seed="12"/>' +
      '<feColorMatrix values="0 0 0 0 .5 0 0 0 0 .36 0 0 0 0 .22 .6 0 0 0 -.2"/>',
    'x="0" y="0" width="100%" height="100%"',
  );
  const size = `y="${top}" width="${area.width}" height="${area.height - top}"`;
  return [
    filled(wood, (fill) => `<rect ${size} ${fill}/>`),
    `${veins.defs}<rect ${size} filter="${veins.url}"/>`,
    ...boards,
  ].join('');
}

export function shadow(shape: string, radius: number, strength: number, dx = 0, dy = 0): string {
  return filtered(
    blur(radius),
    `<g transform="translate(${n(dx)} ${n(dy)})" fill="#3a2a1c">${shape}</g>`,
    `opacity="${strength}"`,
  );
}
