import { seededRandom } from '../random.ts';
import { define, n, radial } from '../svg.ts';

/** Pages show the middle of a background: all of its width or all of its height. */
export const width = 1200;
export const height = 900;

export const ground = (fill: string) =>
  `<rect width="${width}" height="${height}" fill="${fill}"/>`;

export interface Place {
  readonly x: number;
  readonly y: number;
  readonly turn?: number;
  readonly scale?: number;
  /** The height as a share of its own. */
  readonly flat?: number;
}

/** Draws the same thing in many places and describes it once. */
export function stamped(stamp: string, places: readonly Place[]): string {
  const drawn = define((id) => `<g id="${id}">${stamp}</g>`);
  const uses = places.map(({ x, y, turn, scale, flat }) => {
    const turned = turn ? `rotate(${Math.round(turn)})` : '';
    const scaled = scale
      ? `scale(${scale.toFixed(2)}${flat ? ` ${(scale * flat).toFixed(2)}` : ''})`
      : '';
    return `<use href="#${drawn.id}" transform="translate(${n(x)} ${n(y)})${turned}${scaled}"/>`;
  });
  return drawn.defs + uses.join('');
}

/** Rows that cover the whole sheet, every second one moved by half a step. */
export function staggered(stepX: number, stepY = stepX / 2): readonly Place[] {
  return Array.from({ length: Math.ceil(height / stepY) + 2 }, (_, row) =>
    Array.from({ length: Math.ceil(width / stepX) + 2 }, (_, column) => ({
      x: (column - (row % 2) / 2) * stepX,
      y: row * stepY,
    })),
  ).flat();
}

/** As if strewn by hand: no two lie on each other, and none in line. */
export function strewn(seed: number, step: number): readonly Place[] {
  const random = seededRandom(seed);
  const sway = () => (random() - 0.5) * step * 0.42;
  return staggered(step, step * 0.8).map(({ x, y }) => ({
    x: x + sway(),
    y: y + sway(),
    turn: random() * 360,
    scale: 0.8 + random() * 0.4,
  }));
}

/** Every so many of a list, to give neighbours different colours. */
export const every = <Entry>(list: readonly Entry[], count: number, first: number) =>
  list.filter((_, index) => index % count === first);

/** Dots of one size cost a few bytes each. */
export const dots = (places: readonly Place[], size: number, color: string) =>
  `<path d="${places.map(({ x, y }) => `M${n(x)} ${n(y)}h0`).join('')}" stroke="${color}" stroke-width="${size}" stroke-linecap="round"/>`;

/** Soft spots of colour that have no edge. */
export function glowing(color: string, opacity: number, places: readonly Place[]): string {
  const light = radial([
    [0, color, opacity],
    [0.5, color, opacity * 0.45],
    [1, color, 0],
  ]);
  return light.defs + stamped(`<circle r="100" fill="${light.url}"/>`, places);
}

/** A closed line that rounds every corner it is given. */
function rounded(corners: readonly Place[]): string {
  const middles = corners.map(({ x, y }, index) => {
    const next = corners[(index + 1) % corners.length] ?? { x, y };
    return { x, y, endX: (x + next.x) / 2, endY: (y + next.y) / 2 };
  });
  const last = middles.at(-1);
  const curves = middles.map(({ x, y, endX, endY }) => `Q${n(x)} ${n(y)} ${n(endX)} ${n(endY)}`);
  return `M${n(last?.endX ?? 0)} ${n(last?.endY ?? 0)}${curves.join('')}Z`;
}

/** Something round that nobody drew with compasses; `reach` says how far it goes at each angle. */
export function blob({ x, y }: Place, reach: (angle: number) => number, corners = 12): string {
  return rounded(
    Array.from({ length: corners }, (_, index) => {
      const angle = (index / corners) * Math.PI * 2;
      return { x: x + Math.cos(angle) * reach(angle), y: y + Math.sin(angle) * reach(angle) };
    }),
  );
}
