import { seededRandom } from '../random.ts';
import { n } from '../svg.ts';
import { contourLines } from './contour-lines.ts';
import { dots, glowing, ground, height, type Place, width } from './sheet.ts';

function somewhere(seed: number, count: number): readonly Place[] {
  const random = seededRandom(seed);
  return Array.from({ length: count }, () => ({ x: random() * width, y: random() * height }));
}

/** Paper is never of one tone: clouds as pale as the light that falls through it. */
function mottled(seed: number, color: string, opacity: number): string {
  const random = seededRandom(seed);
  const clouds = somewhere(seed + 1, 9).map((place) => ({ ...place, scale: 1.4 + random() * 2 }));
  return glowing(color, opacity, clouds);
}

function fibres(seed: number, count: number, length: number, look: string): string {
  const random = seededRandom(seed);
  const drawn = somewhere(seed + 1, count).map(({ x, y }) => {
    const angle = random() * Math.PI * 2;
    const long = length * (0.4 + random());
    const [dx, dy] = [Math.cos(angle) * long, Math.sin(angle) * long];
    const bend = (random() - 0.5) * 0.8;
    const middle = `${n(dx / 2 - dy * bend)} ${n(dy / 2 + dx * bend)}`;
    return `M${n(x)} ${n(y)}q${middle} ${n(dx)} ${n(dy)}`;
  });
  return `<path d="${drawn.join('')}" fill="none" stroke-linecap="round" ${look}/>`;
}

const handmade = () =>
  ground('#f9f5ec') +
  mottled(3, '#e6dcc6', 0.24) +
  fibres(5, 170, 26, 'stroke="#b9a988" stroke-opacity=".3" stroke-width="1"') +
  fibres(7, 60, 15, 'stroke="#fff" stroke-width="1.5"');

const kraft = () =>
  ground('#cdaa80') +
  mottled(13, '#b98f60', 0.15) +
  fibres(15, 420, 18, 'stroke="#8a6238" stroke-opacity=".2" stroke-width="1"') +
  fibres(17, 300, 14, 'stroke="#f0d9b8" stroke-opacity=".36" stroke-width="1"');

/** The black card of the albums of former days. */
const albumCard = () =>
  ground('#2c2b2b') +
  mottled(23, '#4a4745', 0.18) +
  fibres(25, 380, 11, 'stroke="#8d8781" stroke-opacity=".2" stroke-width="1.2"');

const washi = () =>
  ground('#f4f0e8') +
  mottled(33, '#fff', 0.5) +
  fibres(35, 46, 150, 'stroke="#fff" stroke-width="3"') +
  fibres(37, 34, 110, 'stroke="#cbbfa9" stroke-opacity=".5" stroke-width="1.3"') +
  fibres(39, 26, 9, 'stroke="#d99a7c" stroke-opacity=".55" stroke-width="5"');

/** Threads of uneven strength over and under each other. */
function linen(): string {
  const random = seededRandom(43);
  const threads = (length: number, line: (at: number) => string) => {
    const places = Array.from({ length: length / 5 }, (_, index) => index * 5 + random() * 2.5);
    return [1.4, 2.6].map((strength, part) => {
      const drawn = places.filter((_, index) => (index % 3 === 0) === (part === 1)).map(line);
      return `<path d="${drawn.join('')}" stroke-width="${strength}"/>`;
    });
  };
  const across = threads(height, (y) => `M0 ${n(y)}h${width}`).join('');
  const down = threads(width, (x) => `M${n(x)} 0v${height}`).join('');
  return `${ground('#e4dccd')}<g stroke="#fbf7ee" stroke-opacity=".55">${across}</g><g stroke="#a99a80" stroke-opacity=".2">${down}</g>`;
}

const lines = (step: number, line: (at: number) => string, end: number) =>
  Array.from({ length: Math.ceil(end / step) }, (_, index) => line((index + 0.5) * step)).join('');

const ruled = () =>
  `${ground('#fdfbf5')}<path d="${lines(36, (y) => `M0 ${y}h${width}`, height)}" stroke="#9dbccb" stroke-opacity=".7" stroke-width="2"/>`;

const squared = () =>
  `${ground('#fcfbf7')}<path d="${lines(25, (y) => `M0 ${y}h${width}`, height)}${lines(25, (x) => `M${x} 0v${height}`, width)}" stroke="#93b3bd" stroke-opacity=".5" stroke-width="1.5"/>`;

function dotted(): string {
  const places = Array.from({ length: 40 * 30 }, (_, index) => ({
    x: 15 + (index % 40) * 30,
    y: 15 + Math.floor(index / 40) * 30,
  }));
  return ground('#fbf8f1') + dots(places, 4.4, '#c4b7a1');
}

const map = () =>
  `${ground('#f5f3e9')}<path d="${contourLines()}" fill="none" stroke="#b9c3a6" stroke-width="1.8"/>`;

export const papers = {
  handmade,
  kraft,
  albumCard,
  washi,
  linen,
  ruled,
  squared,
  dotted,
  map,
};
