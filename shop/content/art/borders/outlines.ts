import type { Size } from '../../geometry/model.ts';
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

const hairs = 13;

/** Strokes of a broad brush, which is round and runs dry at both ends. */
const brushed = shaped(({ width, height }) => {
  const random = seededRandom(12);
  const count = Math.round(height / 5.4);
  let ends = [0, 0];
  const lines = Array.from({ length: count }, (_, index) => {
    if (index % hairs === 0) ends = [random() * 30, random() * 30];
    const fromMiddle = ((index % hairs) / (hairs - 1)) * 2 - 1;
    const [left = 0, right = 0] = ends.map(
      (end) => 6 + end + fromMiddle ** 2 * 26 + random() ** 2 * 30,
    );
    return `M${n(left)} ${n(5 + (index / (count - 1)) * (height - 10))}H${n(width - right)}`;
  });
  return stroked(lines.join(''), '#fff', 6.6, 'stroke-linecap="round"');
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
