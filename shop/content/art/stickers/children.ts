import { range } from 'es-toolkit';
import { brush } from '../brush.ts';
import { lettering } from '../lettering.ts';
import { clipped, group, n } from '../svg.ts';
import { fill, light, line, palette, shade, type Paint, type Sticker } from './sticker.ts';

const { apricot, blush, butter, ink, leaf, ochre, paper, red, sand, sea, sky, wood } = palette;

const star = (x: number, y: number, size: number): string => {
  const corners = range(10).map((index) => {
    const reach = index % 2 === 0 ? size : size * 0.48;
    const angle = (index * Math.PI) / 5;
    return `${n(x + Math.sin(angle) * reach)} ${n(y - Math.cos(angle) * reach)}`;
  });
  return `M${corners.join('L')}Z`;
};

function rainbow(): string {
  const colors = [red, apricot, ochre, leaf, sea];
  const arcs = colors.map((color, index) => {
    const radius = 122 - index * 17;
    return `<path d="M${155 - radius} 160A${radius} ${radius} 0 0 1 ${155 + radius} 160" fill="none" stroke="${color}" stroke-width="17.500"/>`;
  });
  const outline = '<path d="M4 196a24 24 0 0 1 4-47 30 30 0 0 1 56-8 26 26 0 0 1 26 55Z"/>';
  const cloud = (x: number) =>
    group(
      `translate(${x} 0)`,
      `<g fill="#e3ecee">${outline}</g>${clipped(outline, fill('M-30 170Q40 196 130 164V200H-30Z', '#cddce0'))}`,
    );
  return arcs.join('') + cloud(26) + cloud(198);
}

function blocks(paint: Paint): string {
  const letter = (text: string, x: number, y: number) => {
    const { width, height, path } = lettering(text, 'poster', 84);
    return group(`translate(${n(x - width / 2)} ${n(y - height / 2)})`, fill(path, ink));
  };
  const block = (x: number, y: number, face: string) =>
    `<rect x="${x}" y="${y}" width="104" height="104" rx="10" ${face}/><rect x="${x + 11}" y="${y + 11}" width="82" height="82" rx="5" fill="${paper}"/>`;
  return `${block(16, 146, `fill="${ochre}"`)}${block(126, 146, `fill="${sky}"`)}<g transform="rotate(-7 124 90)">${block(72, 36, paint(1))}${letter('A', 124, 88)}</g>${letter('B', 68, 198)}${letter('C', 178, 198)}`;
}

function foot(paint: Paint): string {
  const toes = [
    [54, 28, 17],
    [84, 30, 11],
    [106, 42, 9.5],
    [122, 59, 8.5],
    [131, 79, 7.5],
  ].map(([x, y, radius]) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`);
  return `<g ${paint(1)}>${toes.join('')}<path d="M38 84C36 58 62 50 84 58 110 68 118 92 108 118 100 138 104 152 102 174 100 198 78 212 60 204 40 196 42 172 44 150 46 126 40 108 38 84Z"/></g>`;
}

export const childrenStickers: readonly Sticker[] = [
  {
    id: 'sticker-bear',
    name: { de: 'Teddy', cs: 'Medvídek', sk: 'Medvedík' },
    size: [250, 230],
    colors: ['#b98a5e'],
    mandatory: true,
    draw: (paint) =>
      `<g ${paint(1)}><circle cx="52" cy="56" r="38"/><circle cx="198" cy="56" r="38"/></g><circle cx="54" cy="58" r="21" fill="${blush}"/><circle cx="196" cy="58" r="21" fill="${blush}"/><path ${paint(1)} d="M125 26C196 26 232 74 232 128 232 186 184 216 125 216S18 186 18 128C18 74 54 26 125 26Z"/><ellipse cx="125" cy="158" rx="52" ry="41" fill="#f6ead8"/><path d="M103 138Q125 126 147 138 146 156 125 162 104 156 103 138Z" fill="#4a3426"/>${line('M125 160v14M125 174q-10 14-24 6M125 174q10 14 24 6', '#4a3426', 5)}<circle cx="80" cy="112" r="10" fill="#4a3426"/><circle cx="170" cy="112" r="10" fill="#4a3426"/><circle cx="83" cy="108" r="3" fill="#fff"/><circle cx="173" cy="108" r="3" fill="#fff"/><circle cx="54" cy="146" r="14" fill="${apricot}" opacity=".45"/><circle cx="196" cy="146" r="14" fill="${apricot}" opacity=".45"/>`,
  },
  {
    id: 'sticker-rubber-duck',
    name: { de: 'Badeente', cs: 'Gumová kachnička', sk: 'Gumená kačička' },
    size: [260, 230],
    colors: ['#efbf4d'],
    draw: (paint) =>
      `<path d="M56 66Q22 58 10 76 20 98 58 92Z" fill="${apricot}"/><path d="M12 78Q36 84 58 80L58 92Q20 98 12 78Z" fill="${red}" opacity=".5"/><path ${paint(1)} d="M100 18C136 18 156 44 154 74 152 92 148 100 158 106 190 116 214 100 232 84 246 74 254 92 250 118 244 172 206 204 138 204 72 204 38 180 38 146 38 128 50 120 60 112 46 98 44 84 46 68 50 38 70 18 100 18Z"/>${shade('M40 138C44 176 84 188 138 188 196 188 236 166 250 116 244 172 206 204 138 204 72 204 36 180 40 138Z', 0.12)}${light('M118 138C146 122 186 138 212 124 212 158 184 174 154 172 130 170 116 156 118 138Z', 0.42)}<circle cx="88" cy="60" r="9" fill="${ink}"/><circle cx="91" cy="57" r="3" fill="#fff"/>${fill(
        brush(
          [
            [6, 204],
            [44, 212],
            [86, 202],
            [130, 213],
            [174, 202],
            [216, 212],
            [254, 204],
          ],
          14,
        ),
        '#9cc3cd',
      )}`,
  },
  {
    id: 'sticker-kite',
    name: { de: 'Drachen', cs: 'Drak', sk: 'Šarkan' },
    size: [250, 330],
    colors: ['#e8875b'],
    draw: (paint) =>
      `${line('M96 206Q70 240 106 262T112 316', wood, 3.5)}${[
        [88, 232, 30],
        [113, 270, -28],
        [112, 304, 24],
      ]
        .map(
          ([x, y, turn]) =>
            `<path transform="translate(${x} ${y}) rotate(${turn})" d="M0 0L-19-10V10ZM0 0L19-10V10Z" fill="${ochre}"/>`,
        )
        .join(
          '',
        )}<g transform="rotate(16 125 110)"><path ${paint(1)} d="M125 10L210 88 125 214 40 88Z"/>${light('M125 10V88H40Z', 0.35)}${shade('M125 88H210L125 214Z', 0.16)}${line('M125 10V214M40 88H210', '#fdfbf7', 4)}<circle cx="100" cy="112" r="7" fill="${ink}"/><circle cx="150" cy="112" r="7" fill="${ink}"/>${line('M106 134q19 18 38 0', ink, 5)}</g>`,
  },
  {
    id: 'sticker-rainbow',
    name: { de: 'Regenbogen', cs: 'Duha', sk: 'Dúha' },
    size: [310, 210],
    colors: [],
    mandatory: true,
    draw: rainbow,
  },
  {
    id: 'sticker-footprints',
    name: { de: 'Babyfüße', cs: 'Dětské nožičky', sk: 'Detské nôžky' },
    size: [270, 220],
    colors: ['#e9a58d'],
    draw: (paint) =>
      `${group('translate(112 0)', foot(paint))}${group('translate(158 0) scale(-1 1)', foot(paint))}`,
  },
  {
    id: 'sticker-moon',
    name: { de: 'Schlafender Mond', cs: 'Spící měsíc', sk: 'Spiaci mesiac' },
    size: [260, 260],
    colors: ['#f0cb6b'],
    draw: (paint) =>
      `<path ${paint(1)} d="M150 16C62 12 14 72 18 140 22 206 78 248 140 244 184 242 216 220 234 190 176 206 122 176 120 118 119 74 132 40 150 16Z"/>${shade('M24 160C40 214 96 236 150 226 186 220 214 206 234 190 216 220 184 242 140 244 78 248 30 212 24 160Z', 0.1)}${line('M58 128q14 14 30 4', '#6b5326', 5)}${line('M88 174q12 10 24 2', '#6b5326', 5)}<circle cx="62" cy="158" r="13" fill="${apricot}" opacity=".55"/>${fill(star(186, 74, 26), apricot)}${fill(star(232, 128, 14), sky)}${fill(star(166, 138, 11), ochre)}`,
  },
  {
    id: 'sticker-paper-boat',
    name: { de: 'Papierboot', cs: 'Papírová lodička', sk: 'Papierová lodička' },
    size: [290, 210],
    colors: ['#d9795c'],
    draw: (paint) =>
      `<path ${paint(1)} d="M145 16L218 116 145 128 72 116Z"/>${shade('M145 16L218 116 145 128Z', 0.12)}<path ${paint(1)} d="M12 100L145 122 278 100 222 178H68Z"/>${light('M12 100L145 122V178H68Z', 0.45)}${shade('M278 100L145 122V178H222Z', 0.1)}${fill(
        brush(
          [
            [20, 180],
            [62, 190],
            [104, 178],
            [146, 190],
            [188, 178],
            [230, 190],
            [272, 180],
          ],
          13,
        ),
        '#7fa9b7',
      )}`,
  },
  {
    id: 'sticker-whale',
    name: { de: 'Wal', cs: 'Velryba', sk: 'Veľryba' },
    size: [300, 230],
    colors: ['#4f8496'],
    draw: (paint) =>
      `${line('M98 62Q98 34 78 22M98 62Q98 30 122 18M98 62V30', '#9cc3cd', 7)}<path ${paint(1)} d="M20 138C20 92 60 72 106 72 170 72 190 128 228 128 246 128 252 112 252 92 236 88 222 72 224 52 246 50 258 60 264 74 270 58 282 50 296 54 296 74 286 88 272 94 276 166 236 212 146 212 66 212 20 186 20 138Z"/>${fill('M22 152C60 176 116 164 168 186 186 194 200 198 206 200 190 208 170 212 146 212 72 212 28 190 22 152Z', '#e9f0ef')}${line('M70 178l34 4M64 192l44 6M122 190l30 8', '#bccfd2', 4)}<circle cx="70" cy="128" r="8" fill="${ink}"/><circle cx="73" cy="125" r="2.600" fill="#fff"/>${shade('M122 150C150 144 168 158 172 184 146 186 126 176 122 150Z', 0.2)}<circle cx="52" cy="144" r="10" fill="${blush}" opacity=".6"/>`,
  },
  {
    id: 'sticker-blocks',
    name: { de: 'Bauklötze', cs: 'Kostky', sk: 'Kocky' },
    size: [250, 264],
    colors: ['#c4553a'],
    draw: blocks,
  },
  {
    id: 'sticker-rocket',
    name: { de: 'Rakete', cs: 'Raketa', sk: 'Raketa' },
    size: [230, 320],
    colors: ['#c4553a'],
    draw: (paint) =>
      `<path d="M88 236Q82 284 115 314 148 284 142 236Z" fill="${ochre}"/><path d="M102 236Q98 268 115 290 132 268 128 236Z" fill="${butter}"/><path ${paint(1)} d="M66 150Q24 184 26 246L78 220ZM164 150Q206 184 204 246L152 220Z"/><path d="M115 8Q176 66 172 150 170 200 150 238H80Q60 200 58 150 54 66 115 8Z" fill="#f1eadf"/><path d="M115 8Q176 66 172 150 170 200 150 238H126Q168 130 115 8Z" fill="${sand}" opacity=".7"/><path ${paint(1)} d="M115 8Q150 42 164 86H66Q80 42 115 8ZM80 238L72 220H158L150 238Z"/><circle ${paint(1)} cx="115" cy="134" r="30"/><circle cx="115" cy="134" r="20" fill="${sky}"/><path d="M101 132q4-12 16-12" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>`,
  },
  {
    id: 'sticker-crown',
    name: { de: 'Krone', cs: 'Koruna', sk: 'Koruna' },
    size: [270, 190],
    colors: ['#e5b347'],
    draw: (paint) =>
      `<path ${paint(1)} d="M28 54L84 106 135 24 186 106 242 54 222 172H48Z"/>${shade('M44 148H226L222 172H48Z', 0.16)}${light('M28 54L84 106 135 24V148H44Z', 0.2)}<circle ${paint(1)} cx="26" cy="46" r="14"/><circle ${paint(1)} cx="135" cy="20" r="16"/><circle ${paint(1)} cx="244" cy="46" r="14"/><circle cx="135" cy="122" r="13" fill="${red}"/><circle cx="84" cy="130" r="9" fill="${sky}"/><circle cx="186" cy="130" r="9" fill="${sky}"/>`,
  },
];
