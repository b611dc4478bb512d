import { range } from 'es-toolkit';
import { brush } from '../brush.ts';
import { seededRandom } from '../random.ts';
import { clipped, n } from '../svg.ts';
import { light, palette, shade, turned, type Paint, type Sticker } from './sticker.ts';

const { apricot, blush, butter, cream, ink, leaf, ochre, paper, red, sand, sky } = palette;

function garland(paint: Paint): string {
  const flags = range(9).map((index) => {
    const x = 12 + index * 42;
    const sag = (at: number) => 16 + 46 * (1 - ((at - 200) / 200) ** 2);
    const [left, right] = [sag(x), sag(x + 36)];
    return `<path ${paint((index % 3) + 1)} d="M${x} ${n(left)}L${x + 36} ${n(right)}L${n(x + 18 - (right - left) * 0.6)} ${n((left + right) / 2 + 50)}Z"/>`;
  });
  return `<path d="M0 14Q200 110 400 14" fill="none" stroke="#8f7a62" stroke-width="3"/>${flags.join('')}`;
}

function cake(paint: Paint): string {
  const candle = (x: number, y: number) =>
    `<path d="M${x - 5} ${y}h10v38h-10Z" fill="${sky}"/><path d="M${x - 5} ${y + 12}l10-7v8l-10 7ZM${x - 5} ${y + 28}l10-7v8l-10 7Z" fill="${paper}"/><path d="M${x} ${y - 28}q15 18 0 25-15-7 0-25Z" fill="${ochre}"/><path d="M${x} ${y - 17}q7 9 0 13-7-4 0-13Z" fill="${butter}"/>`;
  const icing = (left: number, right: number, top: number) => {
    const width = (right - left) / 9;
    const round = `a${n(width / 2)} ${n(width / 2)} 0 0`;
    const drops = [24, 14, 30, 16, 22].map(
      (depth) => `V${top + 12 + depth}${round} 1 ${n(-width)} 0V${top + 20}`,
    );
    return `M${left} ${top + 12}Q${left} ${top} ${left + 12} ${top}H${right - 12}Q${right} ${top} ${right} ${top + 12}${drops.join(`${round} 0 ${n(-width)} 0`)}Z`;
  };
  return `${candle(98, 38)}${candle(135, 28)}${candle(172, 38)}<path d="M70 76H200V150H70Z" fill="${cream}"/><path d="M34 146H236V240H34Z" fill="${cream}"/><path d="M34 188H236V200H34ZM70 112H200V120H70Z" fill="${apricot}" opacity=".65"/><path ${paint(1)} d="${icing(66, 204, 66)}"/><path ${paint(1)} d="${icing(30, 240, 138)}"/>${shade('M200 112V138H178V112ZM236 188V240H206V188Z', 0.07)}<path d="M10 238H260Q254 258 226 258H44Q16 258 10 238Z" fill="${sand}"/>`;
}

function gift(paint: Paint): string {
  return `<path ${paint(1)} d="M34 112H226V244Q226 250 220 250H40Q34 250 34 244Z"/>${shade('M34 112H226V128H34Z', 0.2)}<rect ${paint(1)} x="20" y="76" width="220" height="42" rx="6"/>${light('M26 76H234Q240 76 240 82V88H20V82Q20 76 26 76Z', 0.25)}<path d="M112 76H148V250H112Z" fill="${butter}"/>${shade('M112 118H148V128H112Z', 0.1)}<path d="M130 76C92 78 52 62 58 34 64 8 112 22 130 76ZM130 76C168 78 208 62 202 34 196 8 148 22 130 76Z" fill="${butter}"/><path d="M122 68C100 66 74 54 78 40 84 28 108 44 122 68ZM138 68C160 66 186 54 182 40 176 28 152 44 138 68Z" fill="#d9b160"/><ellipse cx="130" cy="73" rx="16" ry="13" fill="#f0cc78"/>`;
}

function toast(paint: Paint): string {
  const bowl = 'M-26-118H26Q34-46 4-26H-4Q-34-46-26-118Z';
  const glass = (x: number, turn: number) =>
    `<g transform="translate(${x} 204) rotate(${turn})"><path d="${bowl}" fill="${sky}" opacity=".7"/><path ${paint(1)} d="M-27-88H27Q28-46 3-30H-3Q-28-46-27-88Z"/><path d="M-18-110Q-22-70-10-48" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".8"/><path d="M-3.500-28H3.500V36H-3.500Z" fill="#a9c2ca"/><path d="M-24 42Q-22 34 0 33 22 34 24 42Z" fill="#a9c2ca"/><circle cx="6" cy="-60" r="3" fill="#fff" opacity=".8"/><circle cx="-4" cy="-74" r="2.500" fill="#fff" opacity=".8"/><circle cx="12" cy="-78" r="2.500" fill="#fff" opacity=".8"/></g>`;
  const spark = [
    brush(
      [
        [130, 56],
        [130, 20],
      ],
      9,
    ),
    brush(
      [
        [104, 62],
        [84, 34],
      ],
      9,
    ),
    brush(
      [
        [156, 62],
        [176, 34],
      ],
      9,
    ),
  ];
  return `${glass(78, 17)}${glass(182, -17)}<path d="${spark.join('')}" fill="${apricot}"/>`;
}

function rings(paint: Paint): string {
  const ring = (x: number) =>
    `<path ${paint(1)} fill-rule="evenodd" d="M${x - 72} 122a72 72 0 1 1 144 0 72 72 0 1 1-144 0ZM${x - 55} 122a55 55 0 1 0 110 0 55 55 0 1 0-110 0Z" stroke="${ink}" stroke-opacity=".22" stroke-width="2"/><path d="M${x - 63.5} 122a63.500 63.500 0 0 1 40-59" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".65"/><path d="M${x + 63.5} 122a63.500 63.500 0 0 1-40 59" fill="none" stroke="${ink}" stroke-width="5" stroke-linecap="round" opacity=".14"/>`;
  const crossing = clipped('<path d="M120 122H170V200H120Z"/>', ring(96));
  return `${ring(96)}${ring(180)}${crossing}<path d="M158 26H202L212 38 180 64 148 38Z" fill="${sky}"/><path d="M158 26H202L212 38H148Z" fill="#e6f0f2"/><path d="M170 38H190L180 64Z" fill="#8fb3c1"/>`;
}

function fireworks(paint: Paint): string {
  const burst = (x: number, y: number, size: number, count: number) =>
    turned(
      count,
      [x, y],
      `<path d="${brush(
        [
          [x, y - size * 0.34],
          [x, y - size],
        ],
        size * 0.1,
        0.2,
      )}"/>`,
    );
  const dots = (x: number, y: number, size: number, count: number) =>
    turned(count, [x, y], `<circle cx="${x}" cy="${n(y - size)}" r="${n(size * 0.05)}"/>`);
  return `<g ${paint(1)}>${burst(116, 118, 96, 14)}</g><g fill="${ochre}">${dots(116, 118, 108, 14)}${burst(256, 218, 50, 10)}</g><g fill="${apricot}">${dots(256, 218, 58, 10)}${burst(262, 64, 36, 9)}</g>`;
}

function confetti(): string {
  const random = seededRandom(12);
  const colors = [apricot, ochre, leaf, sky, red, blush];
  const pieces = range(55).map((index) => {
    const [x, y] = [
      16 + (index % 11) * 27 + random() * 20,
      14 + Math.floor(index / 11) * 36 + random() * 34,
    ];
    const place = `transform="translate(${n(x)} ${n(y)}) rotate(${n(random() * 180)})"`;
    const color = colors[index % colors.length];
    if (index % 3 === 0) {
      return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(4 + random() * 3)}" fill="${color}"/>`;
    }
    if (index % 3 === 1) return `<path ${place} d="M-8-3.500H8V3.500H-8Z" fill="${color}"/>`;
    return `<path ${place} d="M-12 0q6-10 12 0t12 0" fill="none" stroke="${color}" stroke-width="4.500" stroke-linecap="round"/>`;
  });
  return pieces.join('');
}

export const celebrationStickers: readonly Sticker[] = [
  {
    id: 'clipart-balloons',
    name: { de: 'Luftballons', cs: 'Balónky', sk: 'Balóny' },
    size: [240, 320],
    colors: ['#e8875b', '#bfd4da', '#1d5b52'],
    mandatory: true,
    draw: (paint) =>
      `<path d="M76 146Q112 220 118 312M164 128Q134 210 118 312M122 192q-2 60-4 120" fill="none" stroke="#8f7a62" stroke-width="2.4"/><path ${paint(1)} d="M76 22q50 0 50 56 0 44-42 66l5 9H65l5-9Q26 122 26 78q0-56 50-56Z"/><path ${paint(2)} d="M166 8q46 0 46 52 0 42-39 62l5 8h-23l5-8q-39-20-39-62 0-52 45-52Z"/><path ${paint(3)} d="M122 86q42 0 42 48 0 38-36 56l5 8h-22l5-8q-36-18-36-56 0-48 42-48Z"/><path d="M46 60q4-20 20-24M138 42q4-18 18-22M96 118q4-16 16-20" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".6"/>`,
  },
  {
    id: 'clipart-garland',
    name: { de: 'Wimpelkette', cs: 'Girlanda z praporků', sk: 'Girlanda z vlajočiek' },
    size: [400, 130],
    colors: ['#e8875b', '#1d5b52', '#e5b347'],
    draw: garland,
  },
  {
    id: 'clipart-heart',
    name: { de: 'Herz', cs: 'Srdce', sk: 'Srdce' },
    size: [260, 240],
    colors: ['#c4553a'],
    mandatory: true,
    draw: (paint) =>
      `<path ${paint(1)} d="M130 226Q16 144 20 76 24 18 76 16q38 0 54 40 16-40 54-40 52 2 56 60 4 68-110 150Z"/><path d="M50 84q0-34 30-38" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round" opacity=".5"/>`,
  },
  {
    id: 'clipart-stars',
    name: { de: 'Funkelnde Sterne', cs: 'Třpytivé hvězdy', sk: 'Trblietavé hviezdy' },
    size: [300, 200],
    colors: ['#e5b347'],
    draw: (paint) => {
      const star = (x: number, y: number, size: number) =>
        `<path transform="translate(${x} ${y}) scale(${size})" d="M0-10Q1.6-1.6 10 0 1.6 1.6 0 10-1.6 1.6-10 0-1.6-1.6 0-10Z"/>`;
      return `<g ${paint(1)}>${star(110, 100, 8)}${star(220, 62, 5)}${star(232, 150, 3.4)}${star(40, 44, 3.2)}${star(50, 164, 2.4)}</g>`;
    },
  },
  {
    id: 'sticker-cake',
    name: { de: 'Geburtstagstorte', cs: 'Narozeninový dort', sk: 'Narodeninová torta' },
    size: [270, 264],
    colors: ['#e9a58d'],
    draw: cake,
  },
  {
    id: 'sticker-gift',
    name: { de: 'Geschenk', cs: 'Dárek', sk: 'Darček' },
    size: [260, 256],
    colors: ['#1d5b52'],
    draw: gift,
  },
  {
    id: 'sticker-toast',
    name: { de: 'Anstoßen', cs: 'Přípitek', sk: 'Prípitok' },
    size: [260, 260],
    colors: ['#efc765'],
    draw: toast,
  },
  {
    id: 'sticker-rings',
    name: { de: 'Eheringe', cs: 'Snubní prstýnky', sk: 'Svadobné obrúčky' },
    size: [276, 204],
    colors: ['#ddb04e'],
    draw: rings,
  },
  {
    id: 'sticker-love-letter',
    name: { de: 'Liebesbrief', cs: 'Milostný dopis', sk: 'Ľúbostný list' },
    size: [280, 200],
    colors: ['#f2b8a0'],
    draw: (paint) =>
      `<rect ${paint(1)} x="14" y="14" width="252" height="172" rx="10"/>${shade('M14 180L112 96H168L266 180Q264 186 256 186H24Q16 186 14 180Z', 0.07)}${shade('M18 22L140 130 262 22 266 30 140 142 14 30Z', 0.16)}${light('M20 15Q22 14 24 14H256Q260 14 262 18L148 118Q140 124 132 118L18 18Z', 0.45)}<path d="M140 148Q98 118 100 92 102 74 120 74 134 74 140 88 146 74 160 74 178 74 180 92 182 118 140 148Z" fill="${red}"/><path d="M112 98q0-12 10-14" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".6"/>`,
  },
  {
    id: 'sticker-fireworks',
    name: { de: 'Feuerwerk', cs: 'Ohňostroj', sk: 'Ohňostroj' },
    size: [324, 286],
    colors: ['#c4553a'],
    draw: fireworks,
  },
  {
    id: 'sticker-party-hat',
    name: { de: 'Partyhut', cs: 'Párty čepička', sk: 'Párty čiapočka' },
    size: [210, 260],
    colors: ['#5f9aa0'],
    draw: (paint) => {
      const cone = 'M105 40L194 226Q105 258 16 226Z';
      const stripes = `<path d="M0 96L200 30V58L0 124ZM0 162L210 92V120L0 190ZM0 228L210 158V186L0 256Z" fill="${butter}"/>`;
      return `<path ${paint(1)} d="${cone}"/>${clipped(`<path d="${cone}"/>`, stripes)}${shade('M105 40L194 226Q170 236 146 240Z', 0.14)}<g fill="${apricot}">${turned(9, [105, 38], '<circle cx="105" cy="20" r="9"/>')}<circle cx="105" cy="38" r="20"/></g><circle cx="105" cy="38" r="14" fill="${blush}"/>`;
    },
  },
  {
    id: 'sticker-confetti',
    name: { de: 'Konfetti', cs: 'Konfety', sk: 'Konfety' },
    size: [330, 210],
    colors: [],
    draw: confetti,
  },
  {
    id: 'sticker-bow',
    name: { de: 'Schleife', cs: 'Mašle', sk: 'Mašľa' },
    size: [290, 220],
    colors: ['#8c2f2b'],
    draw: (paint) =>
      `<path ${paint(1)} d="M126 84Q112 150 62 208L94 196 108 214Q142 160 150 96Z"/><path ${paint(1)} d="M164 84Q178 150 228 208L196 196 182 214Q148 160 140 96Z"/><path ${paint(1)} d="M145 78C112 20 44 0 22 28 2 56 14 116 42 126 76 134 116 104 145 78ZM145 78C178 20 246 0 268 28 288 56 276 116 248 126 214 134 174 104 145 78Z"/>${shade('M145 78C104 62 60 58 36 76 60 86 104 92 145 78ZM145 78C186 62 230 58 254 76 230 86 186 92 145 78Z', 0.28)}<rect ${paint(1)} x="122" y="54" width="46" height="50" rx="15"/>${light('M130 62q14-8 30 0v8q-16-8-30 0Z', 0.3)}`,
  },
];
