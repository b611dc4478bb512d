import type { ContentBundle } from '../../content-types.ts';
import { n } from '../art/svg.ts';
import type { Text } from '../texts/text.ts';
import { bundle, jsonFile, namesOf, svgFile } from './bundle.ts';

interface Clipart {
  readonly id: string;
  readonly name: Text;
  readonly category: 'TRAVEL' | 'CELEBRATION' | 'NATURE';
  readonly size: readonly [width: number, height: number];
  /** Customers can change these, in the order of the classes `lv-color-1` and up. */
  readonly colors: readonly string[];
  readonly draw: (colors: readonly string[]) => string;
  readonly mandatory?: boolean;
  readonly retired?: boolean;
}

const paint = (index: number, colors: readonly string[]) =>
  `class="lv-color-${index}" fill="${colors[index - 1] ?? '#22282b'}"`;

function leaf(x: number, y: number, length: number, angle: number): string {
  const bulge = length * 0.3;
  return `<path transform="translate(${n(x)} ${n(y)}) rotate(${n(angle)})" d="M0 0Q${n(length * 0.45)} ${n(-bulge)} ${n(length)} 0Q${n(length * 0.45)} ${n(bulge)} 0 0Z"/>`;
}

/** A twig that bends upwards, its leaves in pairs and smaller towards the tip. */
function twig(colors: readonly string[]): string {
  const leaves = Array.from({ length: 9 }, (_, index) => {
    const along = index / 8;
    const [x, y] = [26 + along * 246, 116 - Math.sin(along * 1.9) * 74];
    const length = 58 - along * 24;
    const slope = -34 + along * 46;
    return leaf(x, y, length, slope - 46) + leaf(x, y, length, slope + 48);
  });
  return `<g ${paint(1, colors)}>${leaves.join('')}<path d="M10 128Q110 22 296 54l-1 4Q116 30 14 131Z"/></g>`;
}

function garland(colors: readonly string[]): string {
  const flags = Array.from({ length: 9 }, (_, index) => {
    const x = 12 + index * 42;
    const sag = (at: number) => 16 + 46 * (1 - ((at - 200) / 200) ** 2);
    const [left, right] = [sag(x), sag(x + 36)];
    return `<path ${paint((index % 3) + 1, colors)} d="M${x} ${n(left)}L${x + 36} ${n(right)}L${n(x + 18 - (right - left) * 0.6)} ${n((left + right) / 2 + 50)}Z"/>`;
  });
  return `<path d="M0 14Q200 110 400 14" fill="none" stroke="#8f7a62" stroke-width="3"/>${flags.join('')}`;
}

const cliparts: readonly Clipart[] = [
  {
    id: 'clipart-plane',
    name: { de: 'Papierflieger', cs: 'Papírová vlaštovka', sk: 'Papierové lietadielko' },
    category: 'TRAVEL',
    size: [300, 200],
    colors: ['#1d5b52'],
    mandatory: true,
    draw: (colors) =>
      `<path ${paint(1, colors)} d="M286 22L150 182l-26-52Z"/><path ${paint(1, colors)} opacity=".78" d="M286 22L20 84l64 30Z"/><path ${paint(1, colors)} opacity=".55" d="M84 114l40 16 10 50-34-30Z"/><path d="M12 186q30-26 62-12" fill="none" stroke="#b9b4ac" stroke-width="4" stroke-linecap="round" stroke-dasharray="2 11"/>`,
  },
  {
    id: 'clipart-suitcase',
    name: { de: 'Koffer', cs: 'Kufr', sk: 'Kufor' },
    category: 'TRAVEL',
    size: [260, 260],
    colors: ['#e8875b', '#8c2f2b', '#f5d88c'],
    draw: (colors) =>
      `<path d="M94 66V36q0-10 10-10h52q10 0 10 10v30" fill="none" stroke="#4f3a23" stroke-width="11"/><rect ${paint(1, colors)} x="24" y="64" width="212" height="166" rx="20"/><path ${paint(2, colors)} d="M60 64h22v166H60zM178 64h22v166h-22z"/><path ${paint(3, colors)} d="M56 130h30v24H56zM174 130h30v24h-30zM130 112l9 19 21 3-15 14 4 21-19-10-19 10 4-21-15-14 21-3Z"/><path d="M24 84q0-20 20-20h172q20 0 20 20v10H24Z" fill="#fff" opacity=".16"/>`,
  },
  {
    id: 'clipart-sun',
    name: { de: 'Sonne', cs: 'Slunce', sk: 'Slnko' },
    category: 'TRAVEL',
    size: [260, 260],
    colors: [],
    draw: () => {
      const rays = Array.from({ length: 16 }, (_, index) => {
        const reach = index % 2 === 0 ? 10 : 28;
        return `<path transform="rotate(${index * 22.5} 130 130)" d="M122 62L130 ${reach}L138 62Z"/>`;
      });
      return `<defs><radialGradient id="sun"><stop offset="0" stop-color="#fdf3d8"/><stop offset=".7" stop-color="#f5d88c"/><stop offset="1" stop-color="#e5b347"/></radialGradient></defs><g fill="#e8875b">${rays.join('')}</g><circle cx="130" cy="130" r="60" fill="url(#sun)"/>`;
    },
  },
  {
    id: 'clipart-camera',
    name: { de: 'Kamera', cs: 'Fotoaparát', sk: 'Fotoaparát' },
    category: 'TRAVEL',
    size: [300, 230],
    colors: ['#22282b'],
    draw: (colors) =>
      `<path ${paint(1, colors)} d="M40 52h52l16-28h84l16 28h52q18 0 18 18v126q0 18-18 18H40q-18 0-18-18V70q0-18 18-18Z"/><rect x="22" y="84" width="256" height="62" fill="#b9b4ac"/><circle cx="150" cy="124" r="64" fill="#fdfbf7"/><circle cx="150" cy="124" r="50" fill="#1b3446"/><circle cx="150" cy="124" r="32" fill="#2c5871"/><path d="M124 112q8-20 30-20" fill="none" stroke="#bfd4da" stroke-width="7" stroke-linecap="round"/><circle cx="246" cy="72" r="7" fill="#e8875b"/>`,
  },
  {
    id: 'clipart-balloons',
    name: { de: 'Luftballons', cs: 'Balónky', sk: 'Balóny' },
    category: 'CELEBRATION',
    size: [240, 320],
    colors: ['#e8875b', '#bfd4da', '#1d5b52'],
    mandatory: true,
    draw: (colors) =>
      `<path d="M76 146Q112 220 118 312M164 128Q134 210 118 312M122 192q-2 60-4 120" fill="none" stroke="#8f7a62" stroke-width="2.4"/><path ${paint(1, colors)} d="M76 22q50 0 50 56 0 44-42 66l5 9H65l5-9Q26 122 26 78q0-56 50-56Z"/><path ${paint(2, colors)} d="M166 8q46 0 46 52 0 42-39 62l5 8h-23l5-8q-39-20-39-62 0-52 45-52Z"/><path ${paint(3, colors)} d="M122 86q42 0 42 48 0 38-36 56l5 8h-22l5-8q-36-18-36-56 0-48 42-48Z"/><path d="M46 60q4-20 20-24M138 42q4-18 18-22M96 118q4-16 16-20" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".6"/>`,
  },
  {
    id: 'clipart-garland',
    name: { de: 'Wimpelkette', cs: 'Girlanda z praporků', sk: 'Girlanda z vlajočiek' },
    category: 'CELEBRATION',
    size: [400, 130],
    colors: ['#e8875b', '#1d5b52', '#e5b347'],
    draw: garland,
  },
  {
    id: 'clipart-heart',
    name: { de: 'Herz', cs: 'Srdce', sk: 'Srdce' },
    category: 'CELEBRATION',
    size: [260, 240],
    colors: ['#c4553a'],
    draw: (colors) =>
      `<path ${paint(1, colors)} d="M130 226Q16 144 20 76 24 18 76 16q38 0 54 40 16-40 54-40 52 2 56 60 4 68-110 150Z"/><path d="M50 84q0-34 30-38" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round" opacity=".5"/>`,
  },
  {
    id: 'clipart-stars',
    name: { de: 'Funkelnde Sterne', cs: 'Třpytivé hvězdy', sk: 'Trblietavé hviezdy' },
    category: 'CELEBRATION',
    size: [300, 200],
    colors: ['#e5b347'],
    draw: (colors) => {
      const star = (x: number, y: number, size: number) =>
        `<path transform="translate(${x} ${y}) scale(${size})" d="M0-10Q1.6-1.6 10 0 1.6 1.6 0 10-1.6 1.6-10 0-1.6-1.6 0-10Z"/>`;
      return `<g ${paint(1, colors)}>${star(110, 100, 8)}${star(220, 62, 5)}${star(232, 150, 3.4)}${star(40, 44, 3.2)}${star(50, 164, 2.4)}</g>`;
    },
  },
  {
    id: 'clipart-twig',
    name: { de: 'Zweig', cs: 'Větvička', sk: 'Vetvička' },
    category: 'NATURE',
    size: [310, 200],
    colors: ['#3f7a63'],
    draw: twig,
  },
  {
    id: 'clipart-flower',
    name: { de: 'Blume', cs: 'Květina', sk: 'Kvetina' },
    category: 'NATURE',
    size: [260, 260],
    colors: ['#f2b8a0', '#e5b347', '#3f7a63'],
    draw: (colors) => {
      const petals = Array.from(
        { length: 8 },
        (_, index) =>
          `<ellipse cx="130" cy="58" rx="27" ry="50" transform="rotate(${index * 45} 130 130)"/>`,
      );
      return `<g ${paint(3, colors)}>${leaf(130, 130, 122, 28)}${leaf(130, 130, 122, 152)}</g><g ${paint(1, colors)} stroke="#fff" stroke-opacity=".5" stroke-width="3">${petals.join('')}</g><circle ${paint(2, colors)} cx="130" cy="130" r="31"/><circle cx="122" cy="121" r="9" fill="#fff" opacity=".35"/>`;
    },
  },
  {
    id: 'clipart-mountains',
    name: { de: 'Berge', cs: 'Hory', sk: 'Hory' },
    category: 'NATURE',
    size: [320, 190],
    colors: ['#2c5871'],
    draw: (colors) =>
      `<path ${paint(1, colors)} opacity=".55" d="M150 178L230 44l86 134Z"/><path ${paint(1, colors)} d="M4 178L112 16l108 162Z"/><path d="M112 16l40 60-18-8-14 18-14-20-16 16-16-10Z" fill="#fdfbf7"/><circle cx="272" cy="38" r="18" fill="#e8875b"/>`,
  },
  {
    id: 'clipart-mushroom',
    name: { de: 'Pilz', cs: 'Houba', sk: 'Huba' },
    category: 'NATURE',
    size: [220, 240],
    colors: [],
    retired: true,
    draw: () =>
      '<path d="M84 120h52l12 92q-38 22-76 0Z" fill="#f6efe5"/><path d="M12 128Q10 22 110 18q100 4 98 110-98 26-196 0Z" fill="#c4553a"/><g fill="#fdfbf7"><circle cx="74" cy="72" r="15"/><circle cx="132" cy="54" r="11"/><circle cx="164" cy="98" r="14"/><circle cx="112" cy="106" r="10"/></g>',
  },
];

function clipartBundle(clipart: Clipart, index: number): ContentBundle {
  const { id, colors, size, draw } = clipart;
  const [width, height] = size;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${draw(colors)}</svg>`;
  const metadata = {
    width,
    height,
    defaultColors: colors,
    numberOfSelectableColors: colors.length,
  };
  return bundle({
    type: 'Clipart',
    id,
    order: index,
    categories: [clipart.category],
    mandatory: clipart.mandatory,
    status: clipart.retired ? 'SOFT_DELETED' : 'ACTIVE',
    files: [
      svgFile(`${id}-preview`, 'PreviewImage', drawing),
      svgFile(`${id}-drawing`, 'ClipartSVG', drawing),
      jsonFile(`${id}-metadata`, 'ClipartMetadata', metadata),
    ],
  });
}

export const clipartNames = namesOf(cliparts);

export const clipartBundles = cliparts.map(clipartBundle);
