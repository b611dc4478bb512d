import type { Size } from '../../geometry/model.ts';
import { seededRandom } from '../random.ts';
import { n } from '../svg.ts';
import { type Border, type DrawBorder, inside, stroked, underFrame } from './border.ts';

const white = '#fdfbf7';
const edge = '#cfc8bb';

/** Goes around the paper, `depth` inside it at each step, and cuts the corners by about as much. */
function outline({ width, height }: Size, corner: number, depth: () => number): string {
  const sides = [
    { x: 0, y: 0, right: 1, down: 0, length: width },
    { x: width, y: 0, right: 0, down: 1, length: height },
    { x: width, y: height, right: -1, down: 0, length: width },
    { x: 0, y: height, right: 0, down: -1, length: height },
  ];
  const points = sides.flatMap(({ x, y, right, down, length }) => {
    const count = Math.round((length - 2 * corner) / 9);
    return Array.from({ length: count + 1 }, (_, index) => {
      const [along, inwards] = [corner + (index / count) * (length - 2 * corner), depth()];
      return `${n(x + right * along - down * inwards)} ${n(y + down * along + right * inwards)}`;
    });
  });
  return `M${points.join('L')}Z`;
}

/** Tears wander slowly, with fibres that stand out everywhere. */
function tear(seed: number, from: number, to: number): () => number {
  const random = seededRandom(seed);
  let way = 0.5;
  return () => {
    way = Math.min(1, Math.max(0, way + (random() - 0.5) * 0.5));
    return from + (to - from) * (way * 0.7 + random() * 0.3);
  };
}

/** The print ends before the paper does. */
const torn: DrawBorder = (size) => {
  const paper = outline(size, 7, tear(8, 1, 13));
  const print = outline(size, 20, tear(9, 14, 27));
  return {
    drawing: `<path d="${paper}${print}" fill="${white}" fill-rule="evenodd"/>`,
    mask: `<path d="${inside(size, 13.5)}"/>`,
  };
};

/** White paper around the photo, cut in any way. */
function paperAround(size: Size, cut: string, margin: number): Border {
  return {
    drawing: `<path d="${cut}${inside(size, margin)}" fill="${white}" stroke="${edge}" stroke-width="1.6" fill-rule="evenodd"/>`,
    mask: underFrame,
  };
}

/** A whole number of bites on every side, and none at the corners. */
const stamp: DrawBorder = (size) => {
  const { width, height } = size;
  const side = (length: number, right: number, down: number) => {
    const bites = Math.round(length / 38);
    const [gap, bite] = [(length / bites) * 0.42, (length / bites) * 0.58];
    const move = (by: number) => `l${n(right * by)} ${n(down * by)}`;
    const arc = `a${n(bite / 2)} ${n(bite / 2)} 0 0 0 ${n(right * bite)} ${n(down * bite)}`;
    return move(gap / 2) + Array.from({ length: bites }, () => arc).join(move(gap)) + move(gap / 2);
  };
  const cut = `M0 0${side(width, 1, 0)}${side(height, 0, 1)}${side(width, -1, 0)}${side(height, 0, -1)}Z`;
  return paperAround(size, cut, 46);
};

/** The wavy white edge of photos from grandmother's time. */
const deckle: DrawBorder = (size) => {
  const random = seededRandom(14);
  let isOut = false;
  const cut = outline(size, 4, () => {
    isOut = !isOut;
    return (isOut ? 1 : 6) + random() * 2.5;
  });
  return paperAround(size, cut, 42);
};

const instant: DrawBorder = ({ width, height }) => {
  const [side, foot] = [width * 0.06, height * 0.2];
  return {
    drawing: `<path fill="${white}" d="M0 0h${width}v${height}h${-width}ZM${n(side)} ${n(side)}v${n(height - side - foot)}h${n(width - 2 * side)}v${n(side + foot - height)}Z"/>${stroked(`M${n(side)} ${n(height - foot)}V${n(side)}H${n(width - side)}`, '#3a2a1c', 3, 'stroke-opacity=".25"')}`,
    mask: underFrame,
  };
};

/** White pages would swallow its paper without a line. */
const outlinedInstant: DrawBorder = (size) => {
  const { drawing, mask } = instant(size);
  return { drawing: drawing + stroked(inside(size, 0.8), edge, 1.6), mask };
};

export const paperEdges = { torn, stamp, deckle, instant, outlinedInstant };
