import { seededRandom } from '../random.ts';
import { filled, linear, n } from '../svg.ts';
import { ground, height, type Place, stamped, strewn, width } from './sheet.ts';

const sky = (top: string, bottom: string) =>
  filled(
    linear([
      [0, top],
      [1, bottom],
    ]),
    (fill) => `<rect width="${width}" height="${height}" ${fill}/>`,
  );

function hills(): string {
  const layers = ['#dfe8e3', '#c3d5cb', '#9dbaac', '#7a9f90', '#54806f'];
  const drawn = layers.map((color, index) => {
    const y = 470 + index * 82;
    const sway = index % 2 === 0 ? 70 : -60;
    return `<path d="M0 ${y}C200 ${y - 60 + sway} 380 ${y + 40 - sway} 620 ${y - 20}S1010 ${y + sway} 1200 ${y - 40}V900H0Z" fill="${color}"/>`;
  });
  return sky('#faf8f5', '#f6e6d8') + drawn.join('');
}

/** Land below a line, which fades into the mist at its foot. */
function misty(line: string, color: string, mist: string): string {
  const paint = linear([
    [0, color],
    [1, mist],
  ]);
  return filled(paint, (fill) => `<path d="${line}V${height}H0Z" ${fill}/>`);
}

/** A ridge with ever smaller peaks between two of its points. */
function ridge(seed: number, top: number, rough: number): string {
  const random = seededRandom(seed);
  let heights = [random(), random(), random(), random(), random(), random()].map(
    (share) => top + (share - 0.5) * rough * 2,
  );
  for (let fall = rough; fall > rough / 20; fall *= 0.5) {
    heights = heights.flatMap((here, index) => {
      const next = heights[index + 1];
      return next === undefined ? [here] : [here, (here + next) / 2 + (random() - 0.5) * fall];
    });
  }
  const step = width / (heights.length - 1);
  return `M${heights.map((y, index) => `${n(index * step)} ${n(y)}`).join('L')}`;
}

const mountains = () =>
  sky('#dfe7ea', '#f8efe4') +
  misty(ridge(3, 330, 90), '#c3d0d6', '#e9ebe8') +
  misty(ridge(7, 440, 90), '#a5b8c1', '#dbe2e2') +
  misty(ridge(12, 560, 80), '#86a0ab', '#c3d0d2') +
  misty(ridge(16, 690, 60), '#64828e', '#8ea5ab');

/** A fir in four tiers, its foot at the origin. */
const fir = '<path d="M0-100L13-70H7L20-44H11L27-17H3V0H-3V-17H-27L-11-44H-20L-7-70H-13Z"/>';

function firs(seed: number, foot: number, size: number, color: string): string {
  const random = seededRandom(seed);
  const step = 19 * size;
  const places: readonly Place[] = Array.from({ length: width / step + 2 }, (_, index) => ({
    x: (index + random() * 0.8 - 0.4) * step,
    y: foot + random() * 12 * size,
    scale: size * (0.75 + random() * 0.65),
  }));
  return `<g fill="${color}">${stamped(fir, places)}</g>`;
}

function forest(): string {
  const rows = [
    { foot: 430, size: 0.9, color: '#d3dfdc', mist: '#eef1ec' },
    { foot: 560, size: 1.25, color: '#b0c6c0', mist: '#dde6e1' },
    { foot: 710, size: 1.7, color: '#88a89f', mist: '#b9ccc5' },
    { foot: 890, size: 2.2, color: '#5f867b', mist: '#5f867b' },
  ];
  const drawn = rows.map(({ foot, size, color, mist }, index) => {
    const ground = `M0 ${n(foot - 26 * size)}H${width}`;
    return firs(index + 2, foot, size, color) + misty(ground, color, mist);
  });
  return sky('#f3f4ef', '#f6f1e8') + drawn.join('');
}

function sea(): string {
  const random = seededRandom(9);
  const glints = Array.from({ length: 220 }, () => {
    const near = random() ** 1.6;
    return `M${n(random() * width)} ${n(406 + near * 480)}h${n(10 + near * 90 * random())}`;
  });
  const water = linear([
    [0, '#a9c8cf'],
    [0.5, '#8db4bf'],
    [1, '#6f9dab'],
  ]);
  return `${sky('#d5e3e8', '#fbf3e7')}${filled(water, (fill) => `<path d="M0 400H${width}V${height}H0Z" ${fill}/>`)}<path d="${glints.join('')}" fill="none" stroke="#fff" stroke-opacity=".3" stroke-width="2.4" stroke-linecap="round"/>`;
}

/** Each dune has a lit side and a crest; the next one stands before its foot. */
function dunes(): string {
  const layers = [
    { y: 380, sway: 60, color: '#efdcc2' },
    { y: 490, sway: -80, color: '#e7cdac' },
    { y: 610, sway: 90, color: '#ddbc95' },
    { y: 760, sway: -70, color: '#d0a97f' },
  ];
  const drawn = layers.map(({ y, sway, color }) =>
    misty(
      `M0 ${y + sway}C260 ${y + sway} 420 ${y - sway} 640 ${y - sway * 0.6}S980 ${y + sway} ${width} ${y}`,
      color,
      '#f3e3cb',
    ),
  );
  return sky('#e9eef0', '#fbf1e2') + drawn.join('');
}

/** A twig with pairs of leaves around its middle. */
function twig(pairs: number, leaf: string): string {
  const foot = pairs * 9;
  const leaves = Array.from({ length: pairs }, (_, index) => {
    const size = 1 - index / (pairs * 1.8);
    const at = `translate(0 ${foot - 14 - index * 17})scale(${size.toFixed(2)})`;
    return `<path transform="${at}rotate(52)" d="${leaf}"/><path transform="${at}rotate(-52)" d="${leaf}"/>`;
  });
  const top = foot - pairs * 17 - 4;
  return `<path d="M0 ${foot + 12}Q5 0 0 ${top}" fill="none" stroke-width="2.4" stroke-linecap="round"/>${leaves.join('')}<path transform="translate(0 ${top})scale(.5)" d="${leaf}"/>`;
}

const roundLeaf = 'M0 0C-11-8-11-23 0-27C11-23 11-8 0 0Z';
const slimLeaf = 'M0 0C-9-14-7-34 0-48C7-34 9-14 0 0Z';

const colored = (color: string, drawn: string) =>
  `<g fill="${color}" stroke="${color}">${drawn}</g>`;

function eucalyptus(): string {
  const places = strewn(5, 170);
  const [some, others] = [0, 1].map((first) => places.filter((_, index) => index % 2 === first));
  return (
    ground('#f7f6f0') +
    colored('#cbd8cb', stamped(twig(5, roundLeaf), some ?? [])) +
    colored('#dde4d6', stamped(twig(6, slimLeaf), others ?? []))
  );
}

export const landscapes = { hills, mountains, forest, sea, dunes, eucalyptus };
