import { seededRandom } from '../random.ts';
import { n } from '../svg.ts';
import { type DrawBorder, stroked } from './border.ts';

/** Torn along a ruler, with a bright line on the tear. */
const torn: DrawBorder = ({ width, height }) => {
  const random = seededRandom(8);
  const sides = [
    { x: 0, y: 0, right: 1, down: 0, length: width },
    { x: width, y: 0, right: 0, down: 1, length: height },
    { x: width, y: height, right: -1, down: 0, length: width },
    { x: 0, y: height, right: 0, down: -1, length: height },
  ];
  const points = sides.flatMap(({ x, y, right, down, length }) => {
    const count = Math.round(length / 9);
    return Array.from({ length: count }, (_, index) => {
      const [along, inwards] = [(index / count) * length, 5 + random() * 11];
      return `${n(x + right * along - down * inwards)} ${n(y + down * along + right * inwards)}`;
    });
  });
  const tear = `M${points.join(' ')}Z`;
  return {
    drawing: stroked(tear, '#fdfbf7', 7, 'stroke-linejoin="round"'),
    mask: `<path d="${tear}"/>`,
  };
};

export const retired = { torn };
