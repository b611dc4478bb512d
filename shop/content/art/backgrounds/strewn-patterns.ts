import { seededRandom } from '../random.ts';
import { n } from '../svg.ts';
import { blob, dots, every, ground, height, stamped, strewn, width } from './sheet.ts';

/** The same shape in several colours, mixed. */
function mixed(
  seed: number,
  step: number,
  colors: readonly string[],
  shape: (color: string) => string,
): string {
  const places = strewn(seed, step);
  return colors
    .map((color, index) => stamped(shape(color), every(places, colors.length, index)))
    .join('');
}

const filledWith = (path: string) => (color: string) => `<path d="${path}" fill="${color}"/>`;

const heart = 'M0 17C-34-5-17-27 0-10C17-27 34-5 0 17Z';

/** Upright, or they would look fallen. */
const hearts = () => {
  const places = strewn(4, 86).map((place) => ({ ...place, turn: ((place.turn ?? 0) - 180) / 9 }));
  return (
    ground('#fbf3ef') +
    stamped(filledWith(heart)('#f0d3ca'), every(places, 2, 0)) +
    stamped(filledWith(heart)('#f5e2d8'), every(places, 2, 1))
  );
};

const starPath = `M${Array.from({ length: 10 }, (_, corner) => {
  const [angle, reach] = [(corner / 10) * Math.PI * 2, corner % 2 === 0 ? 17 : 7.5];
  return `${n(Math.sin(angle) * reach)} ${n(-Math.cos(angle) * reach)}`;
}).join('L')}Z`;

const littleStars = () =>
  ground('#e9eef0') +
  mixed(
    8,
    92,
    ['#f9f7f1', '#d3dee2', '#f3e5c4'],
    (color) =>
      `<path d="${starPath}" fill="${color}" stroke="${color}" stroke-width="4" stroke-linejoin="round"/>`,
  );

function confetti(): string {
  const places = strewn(15, 66);
  const colors = ['#f0c6ae', '#c3d8d2', '#f2dca6', '#d3d5e3', '#f3d9d5'];
  const strips = colors.map((color, index) => {
    const drawn = every(places, colors.length, index).map(({ x, y, turn = 0 }) => {
      const [right, down] = [Math.cos(turn) * 16, Math.sin(turn) * 16];
      return `M${n(x)} ${n(y)}l${n(right)} ${n(down)}`;
    });
    return `<path d="${drawn.join('')}" stroke="${color}"/>`;
  });
  return `${ground('#fdfaf5')}<g stroke-width="7" stroke-linecap="round">${strips.join('')}</g>`;
}

const petals = Array.from(
  { length: 5 },
  (_, index) => `<circle cy="-9.5" r="7.6" transform="rotate(${index * 72})"/>`,
).join('');

const blossoms = () =>
  ground('#f6f2ea') +
  mixed(
    21,
    98,
    ['#f2d5c8', '#fffdf8', '#dbe2ea', '#f2e3bd'],
    (color) => `<g fill="${color}">${petals}</g><circle r="4.4" fill="#dcb873"/>`,
  );

const crystalArm =
  '<path d="M0 0V-26M0-11L-7-18M0-11L7-18M0-19L-5-24M0-19L5-24" fill="none" stroke-width="2.4" stroke-linecap="round"/>';

const crystals = () =>
  ground('#dfe8ec') +
  mixed(25, 130, ['#ffffff', '#f1f6f7'], (color) => {
    const arms = [0, 60, 120, 180, 240, 300].map(
      (turn) => `<g transform="rotate(${turn})">${crystalArm}</g>`,
    );
    return `<g stroke="${color}">${arms.join('')}</g>`;
  });

/** The shell of a bird's egg. */
function speckles(): string {
  const random = seededRandom(37);
  const spots = [3, 4, 5.5, 8, 12].map((size) => {
    const places = Array.from({ length: 420 / size }, () => ({
      x: random() * width,
      y: random() * height,
    }));
    return dots(places, size, '#a59a86');
  });
  return `${ground('#dfe8e4')}<g opacity=".5">${spots.join('')}</g>`;
}

function terrazzo(): string {
  const random = seededRandom(21);
  const colors = ['#e8875b', '#1d5b52', '#bfd4da', '#e5b347', '#d9cebf'];
  const chips = Array.from({ length: 150 }, () => {
    const [x, y, size] = [random() * width, random() * height, 8 + random() * 24];
    const corners = Array.from({ length: 5 }, (_, corner) => {
      const angle = ((corner + random() * 0.7) / 5) * Math.PI * 2;
      const reach = size * (0.55 + random() * 0.45);
      return `${n(x + Math.cos(angle) * reach)} ${n(y + Math.sin(angle) * reach)}`;
    });
    const color = colors[Math.floor(random() * colors.length)];
    return `<path d="M${corners.join(' ')}Z" fill="${color}"/>`;
  });
  return `${ground('#faf8f5')}<g opacity=".82" stroke-linejoin="round">${chips.join('')}</g>`;
}

/** Large quiet shapes, as if cut from coloured paper. */
function cutouts(): string {
  const random = seededRandom(45);
  const shapes = [
    { x: 90, y: 130, size: 240, color: '#efdccb' },
    { x: 620, y: 60, size: 190, color: '#dde5df' },
    { x: 1120, y: 260, size: 260, color: '#e9e3d3' },
    { x: 380, y: 520, size: 200, color: '#e6ebeb' },
    { x: 830, y: 640, size: 230, color: '#f1dfd4' },
    { x: 120, y: 850, size: 230, color: '#dbe4de' },
    { x: 1160, y: 890, size: 200, color: '#e1e7ea' },
  ];
  const drawn = shapes.map(({ size, color, ...place }) => {
    const turn = random() * 6;
    const reach = (angle: number) =>
      size * (0.8 + 0.2 * Math.sin(2 * angle + turn) + 0.12 * Math.sin(3 * angle - turn));
    return `<path d="${blob(place, reach)}" fill="${color}"/>`;
  });
  return ground('#faf6ef') + drawn.join('');
}

export const strewnPatterns = {
  hearts,
  littleStars,
  confetti,
  blossoms,
  crystals,
  speckles,
  terrazzo,
  cutouts,
};
