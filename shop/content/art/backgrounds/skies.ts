import { seededRandom } from '../random.ts';
import { filled, linear, n } from '../svg.ts';
import { dots, glowing, ground, height, type Place, width } from './sheet.ts';

type Colors = Parameters<typeof linear>[0];

const sky = (colors: Colors) =>
  filled(linear(colors), (fill) => `<rect width="${width}" height="${height}" ${fill}/>`);

/** Puffs that stand on one line, the largest ones in the middle. */
function cloud(seed: number, { x, y }: Place, length: number): readonly Place[] {
  const random = seededRandom(seed);
  return Array.from({ length: 15 }, (_, index) => {
    const along = ((index + random()) / 15) * 2 - 1;
    const size = (1 - along ** 2) * length * (0.06 + random() * 0.16) + length * 0.07;
    const above = random() * (1 - Math.abs(along)) * length * 0.14;
    return { x: x + along * length * 0.5, y: y - size * 0.6 - above, scale: size / 100 };
  });
}

function summer(): string {
  const clouds = [
    cloud(2, { x: 250, y: 300 }, 430),
    cloud(5, { x: 900, y: 190 }, 300),
    cloud(8, { x: 740, y: 560 }, 560),
    cloud(11, { x: 90, y: 650 }, 280),
    cloud(17, { x: 1130, y: 790 }, 380),
  ];
  const blue = sky([
    [0, '#9cc4d8'],
    [0.6, '#c9e0e8'],
    [1, '#edf3f1'],
  ]);
  return blue + glowing('#fff', 0.85, clouds.flat());
}

/** Long thin clouds that take the light from below. */
function bands(seed: number, count: number, color: string, opacity: number): string {
  const random = seededRandom(seed);
  const places = Array.from({ length: count }, () => ({
    x: random() * width,
    y: 90 + random() * 720,
    scale: 2.4 + random() * 3.4,
    flat: 0.03 + random() * 0.05,
  }));
  return glowing(color, opacity, places);
}

const dawn = () =>
  sky([
    [0, '#c3d3df'],
    [0.45, '#ecd9d6'],
    [0.75, '#f8dfc9'],
    [1, '#fbeedd'],
  ]) + bands(4, 16, '#fff', 0.7);

const sunset = () =>
  sky([
    [0, '#6d7a9c'],
    [0.35, '#b58ea2'],
    [0.65, '#e9a98c'],
    [1, '#f6d3a4'],
  ]) + bands(9, 18, '#f9cdb0', 0.5);

function stars(seed: number, count: number, size: number, color: string): string {
  const random = seededRandom(seed);
  const places = Array.from({ length: count }, () => ({
    x: random() * width,
    y: random() * height,
  }));
  return dots(places, size, color);
}

const allStars = () =>
  stars(3, 260, 1.8, '#a9b8d0') + stars(6, 90, 2.8, '#dfe6f0') + stars(9, 22, 4.4, '#fff6e0');

function night(): string {
  const random = seededRandom(31);
  const milkyWay = Array.from({ length: 38 }, (_, index) => ({
    x: index * 33 - 20 + random() * 60,
    y: 760 - index * 16.5 + (random() + random() - 1) * 130,
    scale: 0.5 + random() * 1.2,
  }));
  const blue = sky([
    [0, '#141f38'],
    [1, '#2d4262'],
  ]);
  return blue + glowing('#8fa3c7', 0.2, milkyWay) + allStars();
}

/** Rays side by side along a line that sways. */
function northernLights(): string {
  const random = seededRandom(17);
  const light = linear([
    [0, '#7fe0c0', 0],
    [0.75, '#7fe0c0', 0.3],
    [0.92, '#c6f5d9', 0.36],
    [1, '#c6f5d9', 0],
  ]);
  const rays = [0, 1].flatMap((curtain) =>
    Array.from({ length: 66 }, (_, index) => {
      const x = index * 20 - 60;
      const foot = 470 + curtain * 190 + Math.sin(x / 170 + curtain * 2) * 90 + x * 0.06;
      const long = 260 + random() * 150;
      return `<rect x="${x}" y="${n(foot - long)}" width="${n(24 + random() * 20)}" height="${n(long)}"/>`;
    }),
  );
  const dark = sky([
    [0, '#10202f'],
    [1, '#1f4450'],
  ]);
  return `${dark}${stars(3, 200, 2, '#a9c0c8')}${light.defs}<g fill="${light.url}" opacity=".5">${rays.join('')}</g>`;
}

/** Lights far behind the sharp part of a photo. */
function lights(seed: number, color: string, opacity: number, count: number): string {
  const random = seededRandom(seed);
  const drawn = Array.from(
    { length: count },
    () =>
      `<circle cx="${n(random() * width)}" cy="${n(random() * height)}" r="${n(14 + random() ** 2 * 66)}"/>`,
  );
  return `<g fill="${color}" fill-opacity="${opacity}">${drawn.join('')}</g>`;
}

const snow = () =>
  sky([
    [0, '#bccad3'],
    [1, '#e9eef0'],
  ]) +
  stars(41, 150, 5, '#fff') +
  stars(43, 60, 10, '#ffffffb0') +
  stars(47, 22, 20, '#ffffff70');

const evening = () =>
  ground('#f6e7d3') +
  lights(51, '#f0b98a', 0.2, 26) +
  lights(53, '#fff6e6', 0.5, 30) +
  lights(57, '#e08f6c', 0.12, 16);

export const skies = { summer, dawn, sunset, night, northernLights, snow, evening };
