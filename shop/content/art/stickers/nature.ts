import { range } from 'es-toolkit';
import { brush } from '../brush.ts';
import { n } from '../svg.ts';
import { fill, leaf, light, line, palette, shade, type Paint, type Sticker } from './sticker.ts';

const { apricot, butter, ink, ochre, paper, red } = palette;

/** A twig that bends upwards, its leaves in pairs and smaller towards the tip. */
function twig(paint: Paint): string {
  const leaves = range(9).map((index) => {
    const along = index / 8;
    const [x, y] = [26 + along * 246, 116 - Math.sin(along * 1.9) * 74];
    const length = 58 - along * 24;
    const slope = -34 + along * 46;
    return leaf(x, y, length, slope - 46) + leaf(x, y, length, slope + 48);
  });
  return `<g ${paint(1)}>${leaves.join('')}<path d="M10 128Q110 22 296 54l-1 4Q116 30 14 131Z"/></g>`;
}

function wreath(paint: Paint): string {
  const [center, radius] = [140, 98];
  const twigs = [-1, 1].map((side) => {
    const at = (along: number) => {
      const angle = Math.PI / 2 + side * (0.12 + along * 2.66);
      return [center + Math.cos(angle) * radius, center + Math.sin(angle) * radius] as const;
    };
    const leaves = range(13).map((index) => {
      const [x, y] = at(index / 12);
      const turn = 90 + side * (90 + 7 + (index / 12) * 152.4);
      const length = 42 - index * 1.5;
      return leaf(x, y, length, turn - 38) + leaf(x, y, length, turn + 38);
    });
    return `${leaves.join('')}<path d="${brush(
      range(9).map((step) => at(step / 8)),
      5,
      0.6,
    )}"/>`;
  });
  const berries = range(6).map((index) => {
    const angle = Math.PI / 2 + (index % 2 === 0 ? 1 : -1) * (0.5 + Math.floor(index / 2) * 0.82);
    return `<circle cx="${n(center + Math.cos(angle) * 116)}" cy="${n(center + Math.sin(angle) * 116)}" r="6.500" fill="${red}"/>`;
  });
  return `<g ${paint(1)}>${twigs.join('')}</g>${berries.join('')}`;
}

export const natureStickers: readonly Sticker[] = [
  {
    id: 'clipart-twig',
    name: { de: 'Zweig', cs: 'Větvička', sk: 'Vetvička' },
    size: [310, 200],
    colors: ['#3f7a63'],
    mandatory: true,
    draw: twig,
  },
  {
    id: 'clipart-flower',
    name: { de: 'Blume', cs: 'Květina', sk: 'Kvetina' },
    size: [260, 260],
    colors: ['#f2b8a0', '#e5b347', '#3f7a63'],
    mandatory: true,
    draw: (paint) => {
      const petals = range(8).map(
        (index) =>
          `<ellipse cx="130" cy="58" rx="27" ry="50" transform="rotate(${index * 45} 130 130)"/>`,
      );
      return `<g ${paint(3)}>${leaf(130, 130, 122, 28)}${leaf(130, 130, 122, 152)}</g><g ${paint(1)} stroke="#fff" stroke-opacity=".5" stroke-width="3">${petals.join('')}</g><circle ${paint(2)} cx="130" cy="130" r="31"/><circle cx="122" cy="121" r="9" fill="#fff" opacity=".35"/>`;
    },
  },
  {
    id: 'clipart-mountains',
    name: { de: 'Berge', cs: 'Hory', sk: 'Hory' },
    size: [320, 190],
    colors: ['#2c5871'],
    draw: (paint) =>
      `<path ${paint(1)} opacity=".55" d="M150 178L230 44l86 134Z"/><path ${paint(1)} d="M4 178L112 16l108 162Z"/><path d="M112 16l40 60-18-8-14 18-14-20-16 16-16-10Z" fill="#fdfbf7"/><circle cx="272" cy="38" r="18" fill="#e8875b"/>`,
  },
  {
    id: 'sticker-wreath',
    name: { de: 'Blätterkranz', cs: 'Věneček z listů', sk: 'Venček z listov' },
    size: [280, 280],
    colors: ['#5d8a6e'],
    draw: wreath,
  },
  {
    id: 'sticker-butterfly',
    name: { de: 'Schmetterling', cs: 'Motýl', sk: 'Motýľ' },
    size: [290, 230],
    colors: ['#e8875b'],
    draw: (paint) => {
      const wing = `<path ${paint(1)} d="M145 112C132 40 66 2 28 20 2 36 14 104 52 122 34 134 34 186 66 204 104 218 140 168 145 124Z"/>${shade('M145 118C120 124 84 126 52 122 34 134 34 186 66 204 104 218 140 168 145 124Z', 0.16)}${light('M126 92C112 56 74 34 50 42 36 56 62 96 126 92Z', 0.35)}<circle cx="42" cy="44" r="7" fill="${paper}"/><circle cx="36" cy="66" r="5" fill="${paper}"/><circle cx="76" cy="172" r="13" fill="${butter}"/>`;
      return `${wing}<g transform="translate(290 0) scale(-1 1)">${wing}</g>${line('M141 66Q130 36 110 28M149 66Q160 36 180 28', '#5a4636', 4)}<ellipse cx="145" cy="116" rx="9" ry="52" fill="#5a4636"/><circle cx="145" cy="64" r="10" fill="#5a4636"/>`;
    },
  },
  {
    id: 'sticker-bird',
    name: { de: 'Vogel auf dem Ast', cs: 'Ptáček na větvi', sk: 'Vtáčik na vetve' },
    size: [290, 250],
    colors: ['#5f9aa0'],
    draw: (paint) =>
      `${fill(
        brush(
          [
            [8, 208],
            [90, 196],
            [180, 206],
            [282, 184],
          ],
          12,
        ),
        '#8d6a48',
      )}<g fill="#6f9b7d">${leaf(232, 194, 46, -62)}${leaf(250, 190, 42, 36)}${leaf(40, 204, 42, 44)}${leaf(58, 200, 38, -128)}</g>${line('M136 176v24M158 176v24', '#7a5637', 5)}<path ${paint(1)} d="M70 92C66 52 96 28 130 30 168 32 184 62 194 92 206 124 236 140 276 152 250 164 222 164 204 160 186 180 154 186 130 182 90 176 72 136 70 92Z"/>${fill('M74 112C92 104 116 116 126 138 134 158 140 174 130 182 92 176 76 144 74 112Z', apricot)}${shade('M122 106C150 88 186 110 196 132 212 150 228 152 242 156 212 160 154 166 122 106Z', 0.2)}<path d="M72 72L42 84 72 94Z" fill="${ochre}"/><circle cx="104" cy="72" r="7" fill="${ink}"/><circle cx="106" cy="70" r="2.300" fill="#fff"/>`,
  },
  {
    id: 'clipart-mushroom',
    name: { de: 'Pilz', cs: 'Houba', sk: 'Huba' },
    size: [220, 240],
    colors: [],
    retired: true,
    draw: () =>
      '<path d="M84 120h52l12 92q-38 22-76 0Z" fill="#f6efe5"/><path d="M12 128Q10 22 110 18q100 4 98 110-98 26-196 0Z" fill="#c4553a"/><g fill="#fdfbf7"><circle cx="74" cy="72" r="15"/><circle cx="132" cy="54" r="11"/><circle cx="164" cy="98" r="14"/><circle cx="112" cy="106" r="10"/></g>',
  },
];
