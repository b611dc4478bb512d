import type { Size } from '../../geometry/model.ts';
import { type Point, softOutline } from '../brush.ts';
import { seededRandom } from '../random.ts';
import { n } from '../svg.ts';
import { type DrawBorder, inside, stroked, whole } from './border.ts';

const hairline: DrawBorder = (size) => ({
  drawing: stroked(inside(size, 24), '#fdfbf7', 3),
  mask: whole,
});

/** Two lines with a curl in every corner. */
const fineLines: DrawBorder = ({ width, height }) => {
  const corner = (x: number, y: number, turn: number) =>
    `<path transform="translate(${x} ${y}) rotate(${turn})" d="M0 46Q2 2 46 0M0 66Q8 12 66 0" fill="none"/>`;
  return {
    drawing: `<g stroke="#fdfbf7" stroke-width="5" fill="none"><path d="${inside({ width, height }, 22)}"/><path d="${inside({ width, height }, 34)}" stroke-width="2"/>${corner(44, 44, 0)}${corner(width - 44, 44, 90)}${corner(width - 44, height - 44, 180)}${corner(44, height - 44, 270)}</g>`,
    mask: whole,
  };
};

const shaped =
  (shape: (size: Size) => string): DrawBorder =>
  (size) => ({ drawing: '', mask: shape(size) });

const roundedCorners = shaped(
  ({ width, height }) => `<rect width="${width}" height="${height}" rx="52"/>`,
);

const oval = shaped(
  ({ width, height }) =>
    `<ellipse cx="${width / 2}" cy="${height / 2}" rx="${width / 2}" ry="${height / 2}"/>`,
);

/** A window of old houses. */
const arch = shaped(({ width, height }) => {
  const rise = Math.min(width / 2, height * 0.62);
  return `<path d="M0 ${height}V${n(rise)}A${width / 2} ${n(rise)} 0 0 1 ${width} ${n(rise)}V${height}Z"/>`;
});

/** Many faint layers, each a little smaller, fade into the page. */
const softEdge = shaped(({ width, height }) => {
  const layers = Array.from({ length: 30 }, (_, index) => {
    const at = 2 + index * 2.6;
    const opacity = 0.02 + (index / 29) ** 2 * 0.3;
    return `<rect x="${n(at)}" y="${n(at)}" width="${n(width - 2 * at)}" height="${n(height - 2 * at)}" rx="${n(30 + at)}" fill-opacity="${opacity.toFixed(3)}"/>`;
  });
  return layers.join('');
});

const hairs = 19;

/** Strokes of a broad brush, round where they begin and dry where they end. */
const brushed = shaped(({ width, height }) => {
  const random = seededRandom(5);
  const count = Math.max(3, Math.round(height / 130));
  const step = height / count;
  const strokes = Array.from({ length: count }, (_, index) => {
    const isBack = index % 2 === 1;
    const [near, far] = [random() * 12, 28 + random() * 20];
    const [begin, end] = isBack ? [far, near] : [near, far];
    const edge = Array.from({ length: hairs }, (__, hair) => {
      const share = (hair / (hairs - 1)) * 2 - 1;
      const y = (index + 0.5 + share * 0.53) * step;
      return { y: Math.min(height, Math.max(0, y)), round: share ** 6 * 18 };
    });
    const wet = edge.map(({ y, round }): Point => [begin + round + random() * 3, y]);
    const dry = edge.map(({ y, round }): Point => {
      return [width - end - round - (1 - random() ** 3) * 34, y];
    });
    return softOutline([...wet, ...dry.toReversed()]);
  });
  return `<path d="${strokes.join('')}"/>`;
});

export const outlines = {
  hairline,
  fineLines,
  roundedCorners,
  oval,
  arch,
  softEdge,
  brushed,
};
