import { seededRandom } from '../random.ts';
import { filled, group, linear, n } from '../svg.ts';
import { clouds, glitter, glow, lens, mountains, sky, soft, texture } from './elements.ts';

type Limb = readonly [number, number, number, number, number, number];

/** An arm or a leg from joint to joint. */
const limbs = (width: number, ...list: readonly Limb[]) =>
  `<path d="${list.map(([a, b, ...rest]) => `M${a} ${b}L${rest.join(' ')}`).join('')}" stroke-width="${width}"/>`;

/** Figures against the light; each is 100 high with its feet at the origin. */
const figures = {
  woman: `<path d="M0-101c6 0 8 5 8 10 0 8 2 12 1 17h-5l-2-6h-4l-2 6h-5c-1-5 1-9 1-17 0-5 2-10 8-10Z"/><path d="M-8-80Q0-84 8-80L6-58 14-26Q0-21-14-26L-6-58Z"/>${limbs(4.6, [8, -77, 13, -60, 14, -46], [-8, -77, -13, -60, -15, -47])}${limbs(5, [-4, -27, -4, -14, -4, -2], [4, -27, 4, -14, 4, -2])}`,
  man: `<ellipse cy="-92" rx="6.6" ry="8.4"/><path d="M-3-88h6v8c8 1 11 3 12 8l-4 28H-11l-4-28c1-5 4-7 12-8Z"/>${limbs(6, [13, -74, 17, -58, 16, -44], [-13, -74, -17, -58, -16, -44])}${limbs(8.6, [-5.4, -46, -6, -24, -6, -4], [5.4, -46, 6, -24, 6, -4])}`,
  child: `<circle cy="-86" r="12.5"/><path d="M-9-73Q0-78 9-73L14-38Q0-33-14-38Z"/>${limbs(6.4, [9, -70, 21, -78, 30, -92], [-9, -70, -21, -78, -30, -92])}${limbs(8, [-6, -38, -6, -20, -6, -4], [6, -38, 6, -20, 6, -4])}`,
  runningChild: `<circle cx="3" cy="-86" r="11.5"/><path d="M-8-73Q2-78 10-73L10-42Q0-38-10-42Z"/>${limbs(5.8, [9, -70, 20, -62, 27, -72], [-8, -70, -20, -66, -26, -54])}${limbs(7.6, [4, -44, 15, -26, 12, -5], [-4, -44, -9, -24, -24, -14])}`,
};

function person(
  kind: keyof typeof figures,
  x: number,
  y: number,
  height: number,
  color: string,
): string {
  return `<g transform="translate(${n(x)} ${n(y)}) scale(${n(height)}e-2)" fill="${color}" stroke="${color}" stroke-width="0" stroke-linecap="round" stroke-linejoin="round">${figures[kind]}</g>`;
}

const grass = (seed: number, from: number, color: string) => {
  const random = seededRandom(seed);
  const blades = Array.from({ length: 90 }, () => {
    const x = random() * 310 - 5;
    const tall = 10 + random() * 26;
    const bend = (random() - 0.5) * 14;
    return `M${n(x)} ${n(from + 34)}q${n(bend * 0.2)} ${n(-tall * 0.6)} ${n(bend)} ${n(-tall)}`;
  });
  return `<path d="${blades.join('')}" fill="none" stroke="${color}" stroke-width="1.1" stroke-linecap="round"/>`;
};

export function familyAtSunset(): string {
  const ground = linear([
    [0, '#b8813c'],
    [0.35, '#6f4f25'],
    [1, '#2b2213'],
  ]);
  const shade = '#38271d';
  const family =
    person('man', 121, 155, 68, shade) +
    person('child', 145, 156, 38, shade) +
    person('woman', 167, 155, 62, shade);
  return [
    sky([
      [0, '#8f8fa3'],
      [0.35, '#e9b48b'],
      [0.68, '#ffd591'],
      [0.8, '#fff0c2'],
    ]),
    clouds(15, [255, 226, 196], 0.6, { y: 0, height: 110 }),
    glow(186, 118, 120, '#fff3c9', 1),
    mountains({
      seed: 9,
      base: 140,
      rise: 22,
      roughness: 0.4,
      peak: 0.2,
      colors: ['#d9a676', '#e9bd84'],
    }),
    soft(
      1,
      filled(ground, (fill) => `<path d="M-5 146Q90 138 160 145T305 141V205H-5Z" ${fill}/>`),
    ),
    texture(6, { y: 146, height: 54 }, '0.5 0.12', 0.2),
    family,
    soft(0.5, grass(4, 148, '#c08a3e')),
    soft(1.6, grass(8, 172, '#3a2a14')),
    glow(186, 116, 80, '#ffe9b0', 0.6),
    lens(0.36),
  ].join('');
}

export function childAtTheSea(): string {
  const wet = linear([
    [0, '#d9b79a'],
    [0.3, '#c89f86'],
    [1, '#8f6f63'],
  ]);
  const child = person('runningChild', 176, 152, 56, '#4a3336');
  const mirrored = group('matrix(1 0 0 -0.8 0 274)', child);
  return [
    sky([
      [0, '#a9bccb'],
      [0.3, '#e8c9bd'],
      [0.5, '#f7dcc0'],
    ]),
    clouds(29, [255, 236, 226], 0.72, { y: 0, height: 96 }),
    glow(90, 90, 110, '#fff0d4', 0.9),
    '<rect y="97" width="300" height="40" fill="#8fa9ae"/>',
    glitter(8, 98, '#fff2dd', 1.1),
    filled(wet, (fill) => `<path d="M0 128Q80 122 170 128T300 124V200H0Z" ${fill}/>`),
    soft(
      1.2,
      '<path d="M0 127Q80 120 170 126T300 122v5Q240 124 170 131T0 132Z" fill="#fff" opacity=".85"/>',
    ),
    soft(2, `<g opacity=".45">${mirrored}</g>`),
    child,
    lens(0.3),
  ].join('');
}

export function birthday(): string {
  const random = seededRandom(5);
  const lights = Array.from({ length: 34 }, () => {
    const color = ['#ffd591', '#ffb27a', '#fff0c9', '#f2937a'][Math.floor(random() * 4)];
    return `<circle cx="${n(random() * 300)}" cy="${n(random() * 120)}" r="${n(4 + random() * 11)}" fill="${color}" opacity="${n(0.25 + random() * 0.4)}"/>`;
  });
  const candles = [104, 122, 140, 158, 176, 194].map((x, index) => {
    const top = 104 - (index % 2) * 3;
    const color = ['#e8875b', '#bfd4da', '#f3dcc2'][index % 3];
    return `<rect x="${x}" y="${top}" width="4" height="26" rx="1" fill="${color}"/><path d="M${x + 2} ${top - 13}q5 8 0 12q-5-4 0-12Z" fill="#fff3c4"/>${glow(x + 2, top - 7, 20, '#ffcf7d', 0.75)}`;
  });
  const cake = linear([
    [0, '#fff8ee'],
    [1, '#e6cbb4'],
  ]);
  const table = linear([
    [0, '#6d4531'],
    [1, '#32201a'],
  ]);
  return [
    sky([
      [0, '#2d1f25'],
      [1, '#6b4038'],
    ]),
    soft(1.2, lights.join('')),
    filled(table, (fill) => `<rect y="160" width="300" height="40" ${fill}/>`),
    '<ellipse cx="150" cy="178" rx="98" ry="13" fill="#efe6dc"/>',
    filled(cake, (fill) => `<path d="M76 132h148v40q-74 17-148 0Z" ${fill}/>`),
    '<ellipse cx="150" cy="132" rx="74" ry="10" fill="#fffaf3"/>',
    '<path d="M76 133q6 22 14 4 7 26 17 6 9 20 18 2 8 28 17 4 9 18 18 1 8 25 17 3 10 20 18-1 8 20 14-4 9 14 15-15Q150 152 76 133Z" fill="#e8a487"/>',
    candles.join(''),
    lens(0.5),
  ].join('');
}
