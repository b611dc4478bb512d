import { range } from 'es-toolkit';
import { brush } from '../brush.ts';
import { n } from '../svg.ts';
import { fill, light, line, palette, shade, turned, type Paint, type Sticker } from './sticker.ts';

const { apricot, butter, cream, ink, ochre, paper, red, sand, sea, sky, wine, wood } = palette;

function parasol(paint: Paint): string {
  const edge = (x: number) =>
    `${n(130 + (x - 130) * 0.96)} ${n(34 + (1 - Math.abs(x - 130) / 112) * 22)}`;
  const panels = range(5).map((index) => {
    const [left, right] = [18 + index * 44.8, 18 + (index + 1) * 44.8];
    const panel = `M130 16Q${edge(left)} ${n(left)} 132Q${n((left + right) / 2)} 114 ${n(right)} 132Q${edge(right)} 130 16Z`;
    return index % 2 === 0 ? `<path ${paint(1)} d="${panel}"/>` : fill(panel, cream);
  });
  return `${fill('M14 250Q70 214 130 216T248 250Z', '#ecd9b4')}<g transform="rotate(-13 130 130)">${line('M130 20V236', wood, 7)}${panels.join('')}${shade('M130 16Q236 34 242 132 219 114 197.200 132 184 60 130 16Z', 0.1)}<circle cx="130" cy="15" r="7" fill="${wood}"/></g>`;
}

function stamp(paint: Paint): string {
  const [width, height, step] = [200, 240, 20];
  const along = (count: number, dx: number, dy: number) =>
    `l${dx * 4} ${dy * 4}${`a6 6 0 0 0 ${dx * 12} ${dy * 12}l${dx * 8} ${dy * 8}`.repeat(count - 1)}a6 6 0 0 0 ${dx * 12} ${dy * 12}l${dx * 4} ${dy * 4}`;
  const [across, down] = [width / step, height / step];
  const paperEdge = `M20 20${along(across, 1, 0)}${along(down, 0, 1)}${along(across, -1, 0)}${along(down, 0, -1)}Z`;
  const rings = [34, 25].map(
    (radius) =>
      `<circle cx="184" cy="64" r="${radius}" fill="none" stroke="${wine}" stroke-width="3.500"/>`,
  );
  const waves = range(4).map((index) => `M126 ${50 + index * 10}q-9-7-18 0t-18 0-18 0-18 0`);
  return `${fill(paperEdge, paper)}<path d="${paperEdge}" fill="none" stroke="${sand}" stroke-width="2"/><path ${paint(1)} d="M42 42H198V238H42Z"/><circle cx="92" cy="104" r="24" fill="${butter}"/>${light('M42 200L110 124 150 178 170 156 198 192V238H42Z', 0.42)}${fill('M42 224L96 178 138 214 168 194 198 216V238H42Z', '#7fa98f')}<g opacity=".75">${rings.join('')}${line(waves.join(''), wine, 3.5)}</g>`;
}

function bicycle(paint: Paint): string {
  const wheel = (x: number) =>
    `<circle cx="${x}" cy="140" r="55" fill="none" stroke="#5c6468" stroke-width="8"/><circle cx="${x}" cy="140" r="48" fill="none" stroke="${sand}" stroke-width="3"/><g stroke="#a9a59d" stroke-width="1.800">${turned(8, [x, 140], `<path d="M${x} 140V94"/>`)}</g><circle cx="${x}" cy="140" r="7" fill="#5c6468"/>`;
  const tube = (...points: readonly (readonly [number, number])[]) => brush(points, 9, 1);
  const frame = [
    tube([70, 140], [122, 74], [212, 70]),
    tube([122, 74], [148, 142], [70, 140]),
    tube([148, 142], [214, 78]),
    tube([208, 50], [218, 84], [250, 140]),
    tube([114, 52], [122, 74]),
  ];
  return `${wheel(70)}${wheel(250)}<path ${paint(1)} d="M65 136L117 70 212 66 216 74 212 80 152 146H66ZM82 136H138L118 86ZM126 80L150 132 202 75Z"/><path ${paint(1)} d="${frame[3]}${frame[4]}"/>${line('M208 50q6-14 26-12', '#5c6468', 7)}${fill('M92 50Q92 40 104 42L134 44Q138 54 124 56Q100 60 92 50Z', wood)}<circle cx="148" cy="142" r="13" fill="#5c6468"/>${line('M148 142l14 22M155 165h16', '#5c6468', 5)}<path d="M206 62h52l-7 32h-38Z" fill="#c9a06c"/>${line('M210 72h45M212 83h41M222 63l3 30M234 63v30M246 63l-3 30', '#a67c4a', 2.4)}<circle cx="218" cy="52" r="10" fill="${apricot}"/><circle cx="236" cy="48" r="11" fill="${butter}"/><circle cx="251" cy="55" r="8" fill="${red}"/>`;
}

export const travelStickers: readonly Sticker[] = [
  {
    id: 'clipart-plane',
    name: { de: 'Papierflieger', cs: 'Papírová vlaštovka', sk: 'Papierové lietadielko' },
    size: [300, 200],
    colors: ['#1d5b52'],
    mandatory: true,
    draw: (paint) =>
      `<path ${paint(1)} d="M286 22L150 182l-26-52Z"/><path ${paint(1)} opacity=".78" d="M286 22L20 84l64 30Z"/><path ${paint(1)} opacity=".55" d="M84 114l40 16 10 50-34-30Z"/><path d="M12 186q30-26 62-12" fill="none" stroke="#b9b4ac" stroke-width="4" stroke-linecap="round" stroke-dasharray="2 11"/>`,
  },
  {
    id: 'clipart-suitcase',
    name: { de: 'Koffer', cs: 'Kufr', sk: 'Kufor' },
    size: [260, 260],
    colors: ['#e8875b', '#8c2f2b', '#f5d88c'],
    draw: (paint) =>
      `<path d="M94 66V36q0-10 10-10h52q10 0 10 10v30" fill="none" stroke="#4f3a23" stroke-width="11"/><rect ${paint(1)} x="24" y="64" width="212" height="166" rx="20"/><path ${paint(2)} d="M60 64h22v166H60zM178 64h22v166h-22z"/><path ${paint(3)} d="M56 130h30v24H56zM174 130h30v24h-30zM130 112l9 19 21 3-15 14 4 21-19-10-19 10 4-21-15-14 21-3Z"/><path d="M24 84q0-20 20-20h172q20 0 20 20v10H24Z" fill="#fff" opacity=".16"/>`,
  },
  {
    id: 'clipart-camera',
    name: { de: 'Kamera', cs: 'Fotoaparát', sk: 'Fotoaparát' },
    size: [300, 230],
    colors: ['#22282b'],
    draw: (paint) =>
      `<path ${paint(1)} d="M40 52h52l16-28h84l16 28h52q18 0 18 18v126q0 18-18 18H40q-18 0-18-18V70q0-18 18-18Z"/><rect x="22" y="84" width="256" height="62" fill="#b9b4ac"/><circle cx="150" cy="124" r="64" fill="#fdfbf7"/><circle cx="150" cy="124" r="50" fill="#1b3446"/><circle cx="150" cy="124" r="32" fill="#2c5871"/><path d="M124 112q8-20 30-20" fill="none" stroke="#bfd4da" stroke-width="7" stroke-linecap="round"/><circle cx="246" cy="72" r="7" fill="#e8875b"/>`,
  },
  {
    id: 'sticker-compass',
    name: { de: 'Kompass', cs: 'Kompas', sk: 'Kompas' },
    size: [250, 280],
    colors: ['#2c5871'],
    draw: (paint) =>
      `<circle cx="125" cy="24" r="15" fill="none" stroke="${ochre}" stroke-width="7"/><path d="M112 34h26v16h-26Z" fill="${ochre}"/><circle ${paint(1)} cx="125" cy="160" r="114"/><path d="M125 46a114 114 0 0 1 0 228 114 114 0 0 0 0-228Z" fill="${ink}" opacity=".1"/><circle cx="125" cy="160" r="90" fill="${paper}"/><g fill="${wood}">${turned(12, [125, 160], '<path d="M123 80h4v9h-4Z"/>')}</g><g transform="rotate(34 125 160)"><path d="M125 92L143 160H107Z" fill="${red}"/><path d="M125 92V160H107Z" fill="${apricot}"/><path d="M125 228L143 160H107Z" fill="${sand}"/><path d="M125 228V160H107Z" fill="#b9b4ac"/></g><circle cx="125" cy="160" r="10" fill="${ochre}"/>`,
  },
  {
    id: 'sticker-map',
    name: { de: 'Landkarte', cs: 'Mapa', sk: 'Mapa' },
    size: [300, 270],
    colors: ['#c4553a'],
    draw: (paint) =>
      `${fill('M18 98L106 68 194 98 282 68V222L194 252 106 222 18 252Z', '#f3ead8')}${fill('M18 170Q52 138 78 152 92 160 106 146V222L18 252ZM194 98L282 68V120Q256 112 240 134T194 150Z', '#b9d0b4')}${fill('M106 184Q136 170 152 190T194 206V230Q164 224 150 210T106 206Z', sky)}${shade('M106 68L194 98V252L106 222Z', 0.08)}<path d="M48 214q22-30 48-24t40-26 46-16" fill="none" stroke="${wine}" stroke-width="5" stroke-linecap="round" stroke-dasharray="3 12"/><ellipse cx="207" cy="142" rx="13" ry="5" fill="${ink}" opacity=".25"/><path ${paint(1)} d="M207 142Q162 90 162 58a45 45 0 0 1 90 0Q252 90 207 142Z"/><circle cx="207" cy="58" r="18" fill="${paper}"/>`,
  },
  {
    id: 'sticker-sailing-boat',
    name: { de: 'Segelboot', cs: 'Plachetnice', sk: 'Plachetnica' },
    size: [270, 280],
    colors: ['#e8875b'],
    draw: (paint) =>
      `${line('M132 14V206', wood, 7)}<path ${paint(1)} d="M142 22Q222 92 232 190H142Z"/>${shade('M142 150H225Q231 170 232 190H142Z', 0.12)}${fill('M122 44Q98 124 42 190H122Z', '#efe4d2')}${shade('M122 44V190H104Q122 120 122 44Z', 0.08)}${fill('M26 204H246Q232 252 190 254H82Q42 252 26 204Z', sea)}${fill('M26 204H246L242 217H31Z', cream)}${fill(
        brush(
          [
            [8, 252],
            [48, 262],
            [90, 250],
            [134, 262],
            [178, 250],
            [222, 262],
            [262, 252],
          ],
          13,
        ),
        '#8fb3c1',
      )}`,
  },
  {
    id: 'sticker-tent',
    name: { de: 'Zelt', cs: 'Stan', sk: 'Stan' },
    size: [320, 230],
    colors: ['#3f7a63'],
    draw: (paint) =>
      `${fill(
        brush(
          [
            [10, 206],
            [90, 198],
            [170, 208],
            [250, 199],
            [310, 206],
          ],
          14,
        ),
        '#b7a98e',
      )}<path ${paint(1)} d="M126 34L218 26 296 196 210 200Z"/>${shade('M126 34L218 26 296 196 210 200Z', 0.22)}<path ${paint(1)} d="M126 34L212 202H36Z"/>${fill('M126 78L166 202H86Z', '#2a3331')}${light('M126 78L86 202H62Q104 150 126 78Z', 0.38)}${light('M126 78L166 202H190Q148 150 126 78Z', 0.38)}${line('M126 34L118 16M36 202L14 212M296 196l16 12', wood, 5)}${fill('M119 18L92 8 106 26Z', apricot)}`,
  },
  {
    id: 'sticker-camper-van',
    name: { de: 'Campingbus', cs: 'Obytná dodávka', sk: 'Obytná dodávka' },
    size: [330, 220],
    colors: ['#5f9aa0'],
    mandatory: true,
    draw: (paint) =>
      `${fill('M66 22Q70 12 84 12H214Q232 12 236 22L230 34H70Z', apricot)}${line('M92 34v10M208 34v10', wood, 5)}${fill('M20 120V76Q20 44 54 44H232Q264 44 280 82L300 122Z', '#f6efe0')}<path ${paint(1)} d="M20 112H296Q312 122 312 146V170Q312 180 302 180H30Q20 180 20 170Z"/>${fill('M42 64H96V100H42ZM108 64H162V100H108ZM174 64H224V100H174ZM236 64Q252 66 266 100H236Z', '#9dc0c9')}${light('M42 100L66 64H80L56 100ZM174 100L198 64H210L186 100Z', 0.45)}${fill('M20 112H296L303 120H20Z', paper)}${line('M168 126v46M184 138h14', '#22282b55', 3)}<circle cx="296" cy="142" r="9" fill="${butter}"/><rect x="14" y="168" width="304" height="10" rx="5" fill="${sand}"/>${[82, 250].map((x) => `<circle cx="${x}" cy="180" r="29" fill="#3a4246"/><circle cx="${x}" cy="180" r="15" fill="${sand}"/><circle cx="${x}" cy="180" r="5" fill="#8a8780"/>`).join('')}`,
  },
  {
    id: 'sticker-hot-air-balloon',
    name: { de: 'Heißluftballon', cs: 'Horkovzdušný balon', sk: 'Teplovzdušný balón' },
    size: [240, 330],
    colors: ['#c4553a'],
    draw: (paint) =>
      `${fill('M120 12C194 12 230 66 222 122 214 172 166 206 150 240H90C74 206 26 172 18 122 10 66 46 12 120 12Z', cream)}<path ${paint(1)} d="M120 12C212 46 208 150 150 240H90C32 150 28 46 120 12Z"/>${fill('M120 12C164 38 172 150 134 240H106C68 150 76 38 120 12Z', butter)}${shade('M150 16C198 40 206 84 200 122 194 166 150 204 138 240H150C166 206 214 172 222 122 229 72 204 26 150 16Z', 0.1)}${line('M92 244L100 284M148 244L140 284M120 244V284', wood, 3)}<path d="M94 282H146L141 318Q140 322 134 322H106Q100 322 99 318Z" fill="#b58d5d"/>${line('M97 294H143M98 306H142', '#8d6a40', 2.5)}<rect x="90" y="278" width="60" height="8" rx="4" fill="#8d6a40"/>`,
  },
  {
    id: 'sticker-parasol',
    name: { de: 'Sonnenschirm', cs: 'Slunečník', sk: 'Slnečník' },
    size: [260, 260],
    colors: ['#c4553a'],
    draw: parasol,
  },
  {
    id: 'sticker-stamp',
    name: { de: 'Briefmarke', cs: 'Poštovní známka', sk: 'Poštová známka' },
    size: [240, 280],
    colors: ['#2c5871'],
    draw: stamp,
  },
  {
    id: 'sticker-bicycle',
    name: { de: 'Fahrrad', cs: 'Kolo', sk: 'Bicykel' },
    size: [320, 210],
    colors: ['#1d5b52'],
    draw: bicycle,
  },
];
