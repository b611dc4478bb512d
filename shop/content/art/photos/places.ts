import { seededRandom } from '../random.ts';
import { define, filled, group, linear, n, radial } from '../svg.ts';
import { clouds, glow, lens, mountains, reflection, sky, soft, texture } from './elements.ts';

/** Old houses along a river: plain fronts, steep roofs, rows of windows, some of them lit. */
function houses(seed: number, ground: number): string {
  const random = seededRandom(seed);
  const fronts = ['#a56a54', '#c99a6b', '#8d7b78', '#b98472', '#d0b08a', '#7f6c74'];
  const windows = { lit: '', dark: '' };
  let markup = '';
  for (let x = -8; x < 305;) {
    const width = 20 + random() * 14;
    const height = 30 + random() * 16;
    const top = ground - height;
    const front = fronts[Math.floor(random() * fronts.length)] ?? '#a56a54';
    const roof = 9 + random() * 8;
    markup += `<path d="M${n(x)} ${ground}V${n(top)}h${n(width)}V${ground}Z" fill="${front}"/><path d="M${n(x - 1)} ${n(top)}l${n(width / 2 + 1)} ${n(-roof)} ${n(width / 2 + 1)} ${n(roof)}Z" fill="#5a3a38"/>`;
    for (let row = top + 5; row < ground - 8; row += 9) {
      for (let column = x + 4; column < x + width - 5; column += 7.5) {
        const kind = random() < 0.5 ? 'lit' : 'dark';
        windows[kind] += `M${n(column)} ${n(row)}h3.6v5h-3.6Z`;
      }
    }
    x += width;
  }
  return `${markup}<path d="${windows.lit}" fill="#ffd58c"/><path d="${windows.dark}" fill="#4a3d4c"/>`;
}

const towers = `<g fill="#4d4258"><path d="M70 62h14v58H70zM69 62l8-26 8 26Z"/><path d="M96 74h10v46H96zM95 74l6-20 6 20Z"/><path d="M208 80q0-16 17-18 17 2 17 18v40h-34ZM224 50h2v14h-2Z"/></g>`;

export function oldTown(): string {
  const bank = 132;
  const town = [
    sky([
      [0, '#3f4f78'],
      [0.32, '#8f7c97'],
      [0.56, '#eaa98a'],
      [0.68, '#ffd29a'],
    ]),
    clouds(19, [255, 190, 160], 0.52, { y: 0, height: 100 }),
    glow(150, 112, 130, '#ffd9a1', 0.6),
    mountains({
      seed: 31,
      base: 122,
      rise: 30,
      roughness: 0.4,
      peak: 0.7,
      colors: ['#7a6a86', '#a58292'],
    }),
    towers,
    houses(6, bank),
  ].join('');
  return [
    town,
    reflection(town, bank, 0.8, 10),
    `<rect y="${bank}" width="300" height="${200 - bank}" fill="#1d2440" opacity=".42"/>`,
    `<rect y="${bank - 2}" width="300" height="3" fill="#3a2e35"/>`,
    lens(0.4),
  ].join('');
}

export function sailingBoat(): string {
  const horizon = 116;
  const sea = linear([
    [0, '#f2c9a5'],
    [0.3, '#b79a9c'],
    [1, '#3c5570'],
  ]);
  const boat =
    '<path d="M0-62v52h27Q22-44 0-62Z" fill="#fff6ea"/><path d="M-2-54v44h-18Q-14-36-2-54Z" fill="#f0dccb"/><path d="M-1-64h1.6V-6H-1z" fill="#3b3036"/><path d="M-24-6h52q-4 10-12 11h-30q-7-2-10-11Z" fill="#5b3a35"/>';
  return [
    sky([
      [0, '#7695b3'],
      [0.35, '#d9bfb6'],
      [0.58, '#ffdcae'],
    ]),
    clouds(41, [255, 228, 208], 0.66, { y: 0, height: 104 }),
    glow(96, 108, 110, '#fff0c8', 1),
    mountains({
      seed: 18,
      base: 117,
      rise: 15,
      roughness: 0.5,
      peak: 0.85,
      colors: ['#a59aa8', '#c7ada6'],
    }),
    filled(sea, (fill) => `<rect y="${horizon}" width="300" height="84" ${fill}/>`),
    reflection(glow(96, 100, 74, '#fff3d0', 1), horizon, 0.9, 14),
    texture(14, { y: horizon, height: 84 }, '0.02 0.24', 0.22),
    soft(1.4, group('translate(196 138) scale(1 -0.7)', `<g opacity=".4">${boat}</g>`)),
    group('translate(196 134)', boat),
    lens(0.32),
  ].join('');
}

export function poppies(): string {
  const random = seededRandom(12);
  const petal = radial(
    [
      [0, '#f98a5c'],
      [0.6, '#e2482f'],
      [1, '#a92a1e'],
    ],
    [0.4, 0.25, 0.8],
  );
  const bloom = define(
    (id) =>
      `<g id="${id}"><path d="M0 6q3 34-5 90" stroke="#6d8a44" stroke-width="1.5" fill="none"/><path d="M-15-4Q-12-20 0-14 13-20 15-3 13 9 0 10-14 9-15-4Z" fill="#8f2118"/><path d="M-16-3Q-7-9 1-4 9-10 16-2 13 12 0 12-14 11-16-3Z" fill="${petal.url}"/></g>`,
  );
  const flower = (x: number, y: number, size: number) =>
    `<use href="#${bloom.id}" transform="translate(${n(x)} ${n(y)}) scale(${size.toFixed(2)}) rotate(${Math.round((random() - 0.5) * 30)})"/>`;
  const row = (count: number, y: number, spread: number, size: number) =>
    Array.from({ length: count }, () =>
      flower(random() * 310, y + random() * spread, size * (0.8 + random() * 0.4)),
    ).join('');
  const field = linear([
    [0, '#b9bf7a'],
    [0.4, '#7f9a4c'],
    [1, '#3f5b2a'],
  ]);
  return [
    sky([
      [0, '#86b4cf'],
      [0.45, '#e3e9dc'],
    ]),
    clouds(52, [255, 255, 255], 0.7, { y: 0, height: 80 }),
    soft(
      2.5,
      mountains({ seed: 61, base: 90, rise: 14, roughness: 0.4, colors: ['#7f9a86', '#a9b98f'] }),
    ),
    soft(
      2,
      filled(field, (fill) => `<rect x="-5" y="84" width="310" height="125" ${fill}/>`),
    ),
    soft(2.4, row(46, 88, 16, 0.2)),
    texture(3, { y: 84, height: 116 }, '0.25 0.05', 0.2),
    soft(1.2, row(18, 104, 18, 0.42)),
    petal.defs,
    bloom.defs,
    row(7, 120, 24, 0.8),
    soft(0.5, row(3, 140, 20, 1.3)),
    lens(0.28),
  ].join('');
}
