import { seededRandom } from '../random.ts';
import { filled, linear, n, polygon } from '../svg.ts';
import { below, ridgeLine } from '../ridge.ts';
import {
  clouds,
  glitter,
  glow,
  lens,
  mountains,
  photoHeight,
  photoWidth,
  reflection,
  sky,
  soft,
  texture,
} from './elements.ts';

/** Firs along a shore: narrow triangles with ragged sides. */
export function firs(
  seed: number,
  ground: number,
  height: number,
  color: string,
  count = 46,
): string {
  const random = seededRandom(seed);
  const trees = Array.from({ length: count }, (_, index) => {
    const x = ((index + random()) / count) * (photoWidth + 10) - 5;
    const tall = height * (0.45 + random() * 0.55);
    const wide = tall * 0.17;
    const foot = ground + 2 + random() * 2;
    const [step, half] = [n(wide * 0.3), n(tall * 0.5)];
    return `M${n(x)} ${n(foot - tall)}l${step} ${half} ${n(wide * 0.7)} ${half}h${n(-wide * 2)}l${n(wide * 0.7)} -${half}Z`;
  });
  return `<path d="${trees.join('')}" fill="${color}"/>`;
}

export function mountainLake(): string {
  const shore = 118;
  const land = [
    sky([
      [0, '#5f8fb0'],
      [0.3, '#a9c6d2'],
      [0.52, '#f3dcc2'],
      [0.6, '#f7cfa6'],
    ]),
    clouds(11, [255, 240, 226], 0.62, { y: 0, height: 92 }),
    glow(214, 84, 90, '#ffe3b8', 0.85),
    mountains({ seed: 5, base: 112, rise: 70, peak: 0.3, colors: ['#8aa3b5', '#d8c8bd'] }),
    mountains({ seed: 23, base: 116, rise: 50, peak: 0.78, colors: ['#64808f', '#b9b3ad'] }),
    mountains({
      seed: 8,
      base: 119,
      rise: 24,
      roughness: 0.6,
      peak: 0.12,
      colors: ['#3d5c62', '#6f8583'],
    }),
    firs(3, shore - 1, 17, '#23403f', 62),
  ].join('');
  const depth = linear([
    [0, '#17363d', 0.12],
    [1, '#0f2b33', 0.72],
  ]);
  return [
    land,
    reflection(land, shore, 0.92),
    filled(
      depth,
      (fill) => `<rect y="${shore}" width="300" height="${photoHeight - shore}" ${fill}/>`,
    ),
    `<rect y="${shore - 0.4}" width="300" height="0.9" fill="#f9e6cf" opacity=".55"/>`,
    lens(),
  ].join('');
}

export function seaside(): string {
  const horizon = 84;
  const sea = linear([
    [0, '#7fb0bd'],
    [0.35, '#3f8795'],
    [0.75, '#5fa7a8'],
    [1, '#a9d0c6'],
  ]);
  const beach = ridgeLine({
    seed: 31,
    width: photoWidth,
    base: 164,
    rise: 13,
    roughness: 0.2,
    peak: 0.8,
  });
  const shifted = (by: number) => beach.map(({ x, y }) => ({ x, y: y + by }));
  const sand = linear([
    [0, '#b99f80'],
    [0.25, '#dcc5a3'],
    [1, '#ecdabb'],
  ]);
  return [
    sky(
      [
        [0, '#5d9cc4'],
        [0.7, '#bcdbe4'],
        [1, '#eff0e6'],
      ],
      horizon + 1,
    ),
    clouds(7, [255, 255, 255], 0.75, { y: 0, height: 84 }),
    filled(sea, (fill) => `<rect y="${horizon}" width="300" height="100" ${fill}/>`),
    glitter(5, horizon + 2, '#ffffff', 0.5),
    `<rect y="${horizon - 0.5}" width="300" height="1.6" fill="#4f8fa0" opacity=".55"/>`,
    soft(1.3, polygon(below(shifted(-9), 210), 'fill="#f7fbf7" opacity=".92"')),
    polygon(below(shifted(-5), 210), 'fill="#a98e70"'),
    soft(
      1.6,
      filled(sand, (fill) => polygon(below(shifted(3), 210), fill)),
    ),
    texture(9, { y: 160, height: 40 }, '0.9 0.6', 0.1),
    lens(0.26),
  ].join('');
}

export function forest(): string {
  const random = seededRandom(17);
  const trunks = (count: number, wide: number, color: string, foot: number) =>
    Array.from({ length: count }, (_, index) => {
      const x = ((index + 0.2 + random() * 0.6) / count) * 300;
      const width = wide * (0.7 + random() * 0.6);
      const lean = (random() - 0.5) * 6;
      return `<path d="M${n(x)} -2h${n(width)}l${n(lean + width * 0.2)} ${foot}h${n(-width * 1.4)}Z" fill="${color}"/>`;
    }).join('');
  const ground = linear([
    [0, '#8f9a55'],
    [0.4, '#4f6a35'],
    [1, '#23381f'],
  ]);
  const rays = [-6, 22, 47].map(
    (x, index) =>
      `<path d="M${150 + x} -5l${9 + index * 3} 0L${110 + x * 2.6} 205h-46Z" fill="#fff2c4" opacity=".17"/>`,
  );
  return [
    sky([
      [0, '#6f8a4a'],
      [0.45, '#dfe0a0'],
      [0.72, '#f6ecc0'],
      [1, '#a9b46b'],
    ]),
    clouds(21, [74, 105, 48], 0.95, { y: 0, height: 120 }, [0.03, 0.04]),
    glow(168, 92, 100, '#fff6cf', 0.95),
    soft(1.4, trunks(17, 5, '#9aa06a', 138)),
    soft(0.7, trunks(9, 9, '#5f6b41', 150)),
    soft(
      4,
      filled(ground, (fill) => `<path d="M-10 142Q80 128 150 136T310 140V210H-10Z" ${fill}/>`),
    ),
    soft(
      3,
      '<path d="M142 136Q150 150 128 170T96 206H196Q186 172 172 156T156 136Z" fill="#d3bb83" opacity=".8"/>',
    ),
    trunks(4, 17, '#2d3320', 172),
    soft(5, rays.join('')),
    clouds(33, [38, 62, 24], 0.8, { y: 0, height: 70 }, [0.045, 0.06]),
    texture(2, { y: 138, height: 62 }, '0.35 0.5', 0.16),
    lens(0.42),
  ].join('');
}

export function winter(): string {
  const house =
    '<path d="M196 122l16-13 16 13v17h-32Z" fill="#3b2c28"/><path d="M193 123l19-16 19 16-3 2-16-13-16 13Z" fill="#f2f3f6"/><path d="M201 126h6v6h-6zM216 126h6v6h-6z" fill="#ffd68a"/>';
  const snow = linear([
    [0, '#dfe3ee'],
    [0.5, '#b7c0d8'],
    [1, '#8d99ba'],
  ]);
  return [
    sky([
      [0, '#27395c'],
      [0.4, '#6d6f95'],
      [0.62, '#d7a39c'],
      [0.7, '#f0c3a4'],
    ]),
    clouds(3, [236, 176, 160], 0.42, { y: 10, height: 100 }),
    mountains({ seed: 14, base: 126, rise: 62, peak: 0.62, colors: ['#e9d3d6', '#8f95b5'] }),
    mountains({ seed: 44, base: 132, rise: 32, peak: 0.2, colors: ['#a9a9c4', '#7f88ac'] }),
    firs(12, 136, 27, '#28364e', 40),
    soft(
      0.8,
      filled(snow, (fill) => `<path d="M-5 138Q70 126 150 136T305 132V205H-5Z" ${fill}/>`),
    ),
    house,
    glow(212, 132, 34, '#ffc977', 0.6),
    soft(
      3,
      '<path d="M206 140q-8 22-40 34t-70 32h44q34-18 58-32t20-34Z" fill="#f6d9b4" opacity=".5"/>',
    ),
    firs(27, 178, 62, '#16233a', 7),
    lens(0.4),
  ].join('');
}
