import type { ContentBundle, ContentBundleFile } from '../../content-types.ts';
import { png, type Rgb } from '../art/png.ts';
import { seededRandom } from '../art/random.ts';
import { filled, linear, n, picture } from '../art/svg.ts';
import type { Text } from '../texts/text.ts';
import { bundle, jsonFile, namesOf, svgFile } from './bundle.ts';

const width = 1200;
const height = 900;

interface Background {
  readonly id: string;
  readonly name: Text;
  readonly category: 'CALM' | 'PATTERN' | 'NATURE';
  readonly mandatory?: boolean;
  readonly productKeyGlobs?: readonly string[];
}

interface DrawnBackground extends Background {
  readonly draw: () => string;
}

const ground = (color: string) => `<rect width="${width}" height="${height}" fill="${color}"/>`;

function hills(): string {
  const layers = ['#dfe8e3', '#c3d5cb', '#9dbaac', '#7a9f90', '#54806f'];
  const drawn = layers.map((color, index) => {
    const y = 470 + index * 82;
    const sway = index % 2 === 0 ? 70 : -60;
    return `<path d="M0 ${y}C200 ${y - 60 + sway} 380 ${y + 40 - sway} 620 ${y - 20}S1010 ${y + sway} 1200 ${y - 40}V900H0Z" fill="${color}"/>`;
  });
  const sky = linear([
    [0, '#faf8f5'],
    [1, '#f6e6d8'],
  ]);
  return filled(sky, (fill) => `<rect width="1200" height="900" ${fill}/>`) + drawn.join('');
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

function dots(): string {
  const pattern =
    '<pattern id="dots" width="60" height="60" patternUnits="userSpaceOnUse"><path d="M15 15h0M45 45h0" stroke="#faf8f5" stroke-width="10" stroke-linecap="round"/></pattern>';
  return `<defs>${pattern}</defs>${ground('#bfd4da')}${ground('url(#dots)')}`;
}

/** Faint waves at the foot of the page, where the month's days leave room. */
function waves(): string {
  const lines = Array.from({ length: 14 }, (_, index) => {
    const y = 560 + index * 26;
    return `M0 ${y}q75-34 150 0t150 0 150 0 150 0 150 0 150 0 150 0 150 0`;
  });
  return `${ground('#fdfbf7')}<path d="${lines.join('')}" fill="none" stroke="#8fb3c1" stroke-opacity=".45" stroke-width="3"/>`;
}

const drawn: readonly DrawnBackground[] = [
  {
    id: 'background-hills',
    name: { de: 'Sanfte Hügel', cs: 'Zvlněné kopce', sk: 'Zvlnené kopce' },
    category: 'NATURE',
    mandatory: true,
    draw: hills,
  },
  {
    id: 'background-dots',
    name: { de: 'Punkte', cs: 'Puntíky', sk: 'Bodky' },
    category: 'PATTERN',
    draw: dots,
  },
  {
    id: 'background-terrazzo',
    name: { de: 'Terrazzo', cs: 'Terazzo', sk: 'Terazzo' },
    category: 'PATTERN',
    draw: terrazzo,
  },
  {
    id: 'background-waves',
    name: { de: 'Leise Wellen', cs: 'Tiché vlny', sk: 'Tiché vlny' },
    category: 'CALM',
    productKeyGlobs: ['CAL_*'],
    draw: waves,
  },
];

const ease = (share: number) => share * share * (3 - 2 * share);

/** Smooth noise from 0 to 1 for every point: random values on a grid, eased from one to the next. */
function noiseLayer(seed: number, cells: number): Float32Array {
  const random = seededRandom(seed);
  const grid = Float32Array.from({ length: (cells + 2) ** 2 }, random);
  const layer = new Float32Array(width * height);
  const row = new Float32Array(cells + 2);
  for (let y = 0; y < height; y++) {
    const down = (y / height) * cells;
    const start = Math.floor(down) * row.length;
    const share = ease(down % 1);
    for (let cell = 0; cell < row.length; cell++) {
      const above = grid[start + cell] ?? 0;
      row[cell] = above + ((grid[start + row.length + cell] ?? 0) - above) * share;
    }
    for (let x = 0; x < width; x++) {
      const across = (x / width) * cells;
      const cell = Math.floor(across);
      const left = row[cell] ?? 0;
      layer[y * width + x] = left + ((row[cell + 1] ?? 0) - left) * ease(across % 1);
    }
  }
  return layer;
}

interface PaintedBackground extends Background {
  readonly from: Rgb;
  readonly to: Rgb;
  readonly seed: number;
}

const painted: readonly PaintedBackground[] = [
  {
    id: 'background-watercolour-sky',
    name: { de: 'Himmel in Aquarell', cs: 'Akvarelové nebe', sk: 'Akvarelová obloha' },
    category: 'CALM',
    mandatory: true,
    from: [250, 248, 245],
    to: [170, 199, 208],
    seed: 5,
  },
  {
    id: 'background-watercolour-apricot',
    name: { de: 'Apricot in Aquarell', cs: 'Akvarelová meruňka', sk: 'Akvarelová marhuľa' },
    category: 'CALM',
    from: [253, 247, 240],
    to: [238, 176, 146],
    seed: 11,
  },
  {
    id: 'background-watercolour-moss',
    name: { de: 'Moos in Aquarell', cs: 'Akvarelový mech', sk: 'Akvarelový mach' },
    category: 'NATURE',
    from: [248, 249, 243],
    to: [156, 186, 160],
    seed: 19,
  },
  {
    id: 'background-watercolour-dusk',
    name: { de: 'Dämmerung in Aquarell', cs: 'Akvarelový soumrak', sk: 'Akvarelový súmrak' },
    category: 'CALM',
    from: [232, 214, 222],
    to: [93, 102, 140],
    seed: 27,
  },
];

/** Pigment that ran over wet paper: several sizes of noise, with the darker rims it dries to. */
function watercolour({ from, to, seed }: PaintedBackground): Buffer {
  const large = noiseLayer(seed, 3);
  const medium = noiseLayer(seed + 1, 7);
  const small = noiseLayer(seed + 2, 15);
  return png(width, height, (x, y) => {
    const point = y * width + x;
    const wet =
      (large[point] ?? 0) * 0.6 + (medium[point] ?? 0) * 0.28 + (small[point] ?? 0) * 0.12;
    const rim = Math.max(0, 1 - Math.abs(wet - 0.52) * 26) * 0.12;
    const share = Math.min(1, Math.max(0, (wet - 0.22) * 1.5) * 0.9 + rim);
    const mix = (channel: 0 | 1 | 2) =>
      Math.round(from[channel] + (to[channel] - from[channel]) * share);
    return [mix(0), mix(1), mix(2)];
  });
}

function backgroundBundle(
  background: Background,
  index: number,
  picture: ContentBundleFile,
): ContentBundle {
  const { id, category, mandatory, productKeyGlobs } = background;
  return bundle({
    type: 'Background',
    id,
    order: index,
    categories: [category],
    mandatory,
    productKeyGlobs,
    files: [
      { ...picture, id: `${id}-preview`, type: 'PreviewImage' },
      picture,
      jsonFile(`${id}-metadata`, 'BackgroundMetadata', { width, height }),
    ],
  });
}

export const backgroundNames = namesOf([...drawn, ...painted]);

export function backgroundBundles(): readonly ContentBundle[] {
  const fromDrawings = drawn.map((background, index) => {
    const drawing = picture(width, height, background.draw());
    return backgroundBundle(
      background,
      index,
      svgFile(`${background.id}-drawing`, 'BackgroundSVG', drawing),
    );
  });
  const fromPaint = painted.map((background, index) =>
    backgroundBundle(background, drawn.length + index, {
      id: `${background.id}-picture`,
      type: 'BackgroundPNG',
      mimeType: 'image/png',
      content: watercolour(background),
    }),
  );
  return [...fromDrawings, ...fromPaint];
}
