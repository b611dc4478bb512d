import { range } from 'es-toolkit';
import { brush, softOutline } from '../brush.ts';
import { clipped } from '../svg.ts';
import { fill, light, line, palette, shade, turned, type Paint, type Sticker } from './sticker.ts';

const { apricot, butter, ink, leaf, ochre, paper, red, sand, wood } = palette;

function easterEgg(paint: Paint): string {
  const egg =
    'M105 12C160 12 196 92 196 152 196 210 156 244 105 244S14 210 14 152C14 92 50 12 105 12Z';
  const zigzag = (y: number, color: string) => line(`M0 ${y}${'l15-18 15 18'.repeat(7)}`, color, 9);
  const dots = (y: number) =>
    range(7)
      .map((index) => `<circle cx="${15 + index * 30}" cy="${y}" r="7" fill="${butter}"/>`)
      .join('');
  const pattern = `<path d="M0 108H210V170H0Z" fill="#fdfbf7" opacity=".92"/>${zigzag(150, apricot)}${dots(90)}${dots(188)}${zigzag(66, '#fdfbf7')}${zigzag(224, '#fdfbf7')}`;
  return `<path ${paint(1)} d="${egg}"/>${clipped(`<path d="${egg}"/>`, pattern)}${shade('M150 30C180 66 196 112 196 152 196 210 156 244 105 244 84 244 64 238 48 228 130 236 174 180 150 30Z', 0.1)}`;
}

function snowflake(paint: Paint): string {
  const arm = [
    brush(
      [
        [130, 130],
        [130, 16],
      ],
      12,
      0.8,
    ),
    brush(
      [
        [130, 62],
        [106, 38],
      ],
      10,
      0.7,
    ),
    brush(
      [
        [130, 62],
        [154, 38],
      ],
      10,
      0.7,
    ),
    brush(
      [
        [130, 92],
        [112, 74],
      ],
      9,
      0.7,
    ),
    brush(
      [
        [130, 92],
        [148, 74],
      ],
      9,
      0.7,
    ),
  ];
  return `<g ${paint(1)}>${turned(6, [130, 130], `<path d="${arm.join('')}"/>`)}</g>`;
}

function oakLeaf(paint: Paint): string {
  const side = [
    [0, 8],
    [34, 18],
    [42, 44],
    [14, 56],
    [24, 66],
    [70, 60],
    [76, 92],
    [26, 104],
    [30, 114],
    [82, 110],
    [78, 146],
    [26, 152],
    [30, 162],
    [62, 162],
    [54, 194],
    [14, 204],
    [4, 228],
  ];
  const right = side.map(([x = 0, y = 0]) => [112 + x, y] as const);
  const left = side.map(([x = 0, y = 0]) => [108 - x, y + 3] as const).reverse();
  const veins = [
    [54, 42, 26],
    [92, 84, 50],
    [140, 130, 54],
    [184, 178, 38],
  ].map(
    ([y = 0, end = 0, reach = 0]) =>
      `M110 ${y + 16}L${110 + reach} ${end - 6}M110 ${y + 16}L${110 - reach} ${end - 6}`,
  );
  return `<g transform="rotate(18 110 130)"><path ${paint(1)} d="${softOutline([...right, ...left])}"/>${line(`M110 34V264${veins.join('')}`, '#7a3d22', 4)}</g>`;
}

export const seasonStickers: readonly Sticker[] = [
  {
    id: 'sticker-tulips',
    name: { de: 'Tulpen', cs: 'Tulipány', sk: 'Tulipány' },
    size: [240, 300],
    colors: ['#d96a52'],
    draw: (paint) => {
      const tulip = (x: number, y: number, turn: number) =>
        `<g transform="translate(${x} ${y}) rotate(${turn})"><path ${paint(1)} d="M-34-58Q-22-48-16-36-10-58 0-72 10-58 16-36 22-48 34-58 44-18 28 0 16 12 0 12T-28 0C-44-18-34-58-34-58Z"/>${shade('M0-72Q10-58 16-36 26-10 0 12-26-10-16-36-10-58 0-72Z', 0.13)}</g>`;
      return `${fill(
        brush(
          [
            [62, 100],
            [84, 190],
            [116, 290],
          ],
          9,
          1,
        ),
        leaf,
      )}${fill(
        brush(
          [
            [124, 84],
            [122, 190],
            [118, 290],
          ],
          9,
          1,
        ),
        leaf,
      )}${fill(
        brush(
          [
            [186, 112],
            [156, 200],
            [122, 290],
          ],
          9,
          1,
        ),
        leaf,
      )}${fill('M116 290C70 262 44 214 52 168 92 194 114 238 116 290ZM122 290C170 268 204 226 202 176 158 198 128 240 122 290Z', '#578f6d')}${tulip(58, 96, -14)}${tulip(124, 80, 1)}${tulip(188, 106, 16)}`;
    },
  },
  {
    id: 'sticker-easter-egg',
    name: { de: 'Osterei', cs: 'Kraslice', sk: 'Kraslica' },
    size: [210, 256],
    colors: ['#7fa9a4'],
    draw: easterEgg,
  },
  {
    id: 'clipart-sun',
    name: { de: 'Sonne', cs: 'Slunce', sk: 'Slnko' },
    size: [260, 260],
    colors: [],
    mandatory: true,
    draw: () => {
      const rays = range(16).map((index) => {
        const reach = index % 2 === 0 ? 10 : 28;
        return `<path transform="rotate(${index * 22.5} 130 130)" d="M122 62L130 ${reach}L138 62Z"/>`;
      });
      return `<defs><radialGradient id="sun"><stop offset="0" stop-color="#fdf3d8"/><stop offset=".7" stop-color="#f5d88c"/><stop offset="1" stop-color="#e5b347"/></radialGradient></defs><g fill="#e8875b">${rays.join('')}</g><circle cx="130" cy="130" r="60" fill="url(#sun)"/>`;
    },
  },
  {
    id: 'sticker-ice-cream',
    name: { de: 'Eis in der Waffel', cs: 'Zmrzlina v kornoutku', sk: 'Zmrzlina v kornútku' },
    size: [190, 320],
    colors: ['#f0ac94'],
    mandatory: true,
    draw: (paint) => {
      const cone = 'M40 150H150L95 308Z';
      const grid = line(
        `${range(7)
          .map((index) => `M${20 + index * 26} 140l-70 170M${-30 + index * 26} 140l90 170`)
          .join('')}`,
        '#b98548',
        3.5,
      );
      return `<path d="${cone}" fill="#dcae6c"/>${clipped(`<path d="${cone}"/>`, grid)}<circle cx="96" cy="58" r="46" fill="#f6ead3"/>${shade('M132 30A46 46 0 0 1 96 104 60 60 0 0 0 132 30Z', 0.08)}<path ${paint(1)} d="M95 66C142 66 164 98 160 132 166 146 154 160 142 152 136 168 116 166 112 154 102 170 82 168 78 154 68 166 50 162 48 150 34 156 26 144 32 132 28 98 48 66 95 66Z"/>${light('M50 118Q54 90 80 82 88 82 84 90 64 98 60 120 54 126 50 118Z', 0.5)}<circle cx="116" cy="20" r="13" fill="${red}"/>${line('M116 10q4-8 14-8', leaf, 3.5)}`;
    },
  },
  {
    id: 'sticker-melon',
    name: { de: 'Melone', cs: 'Meloun', sk: 'Melón' },
    size: [300, 180],
    colors: ['#dc6450'],
    draw: (paint) =>
      `<path d="M12 24H288A138 138 0 0 1 12 24Z" fill="${leaf}"/><path d="M26 24H274A124 124 0 0 1 26 24Z" fill="#e8efcf"/><path ${paint(1)} d="M38 24H262A112 112 0 0 1 38 24Z"/>${light('M38 24H262L260 38H40Z', 0.2)}${[
        [82, 58, 16],
        [122, 92, 6],
        [150, 54, 0],
        [178, 92, -6],
        [218, 58, -16],
        [112, 52, 8],
        [188, 52, -8],
      ]
        .map(
          ([x = 0, y = 0, turn = 0]) =>
            `<ellipse cx="${x}" cy="${y}" rx="4.500" ry="8" fill="${ink}" transform="rotate(${turn} ${x} ${y})"/>`,
        )
        .join('')}`,
  },
  {
    id: 'sticker-autumn-leaf',
    name: { de: 'Herbstblatt', cs: 'Podzimní list', sk: 'Jesenný list' },
    size: [230, 280],
    colors: ['#d08a3c'],
    draw: oakLeaf,
  },
  {
    id: 'sticker-pumpkin',
    name: { de: 'Kürbis', cs: 'Dýně', sk: 'Tekvica' },
    size: [280, 240],
    colors: ['#e08a45'],
    draw: (paint) =>
      `<path d="M126 66Q132 36 112 22L134 10Q158 30 154 66Z" fill="${leaf}"/><g ${paint(1)}><ellipse cx="74" cy="142" rx="62" ry="80"/><ellipse cx="206" cy="142" rx="62" ry="80"/></g>${shade('M74 62A62 80 0 0 1 74 222 62 80 0 0 0 74 62ZM206 62A62 80 0 0 0 206 222 62 80 0 0 1 206 62Z', 0.05)}<ellipse cx="140" cy="144" rx="82" ry="86" fill="${ink}" opacity=".16"/><ellipse ${paint(1)} cx="140" cy="144" rx="76" ry="86"/><ellipse cx="140" cy="146" rx="38" ry="85" fill="${ink}" opacity=".1"/><ellipse ${paint(1)} cx="140" cy="144" rx="32" ry="85"/><path d="M44 108Q52 86 68 82" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".4"/>`,
  },
  {
    id: 'sticker-acorn',
    name: { de: 'Eichel', cs: 'Žalud', sk: 'Žaluď' },
    size: [200, 250],
    colors: ['#b98a4e'],
    draw: (paint) =>
      `<g transform="rotate(14 100 130)">${line('M100 60Q98 34 112 18', '#6f4f30', 10)}<path ${paint(1)} d="M34 108H166Q166 180 122 216 108 226 100 242 92 226 78 216 34 180 34 108Z"/>${light('M54 120Q56 160 74 186 84 194 80 180 70 156 70 120Z', 0.35)}<path d="M20 106Q20 50 100 50T180 106Q180 122 164 122H36Q20 122 20 106Z" fill="#7d5a37"/>${clipped(
        '<path d="M20 106Q20 50 100 50T180 106Q180 122 164 122H36Q20 122 20 106Z"/>',
        line(
          range(10)
            .map((index) => `M${index * 26 - 30} 40l60 90M${index * 26 - 30} 130l60-90`)
            .join(''),
          '#694a2c',
          3.5,
        ),
      )}</g>`,
  },
  {
    id: 'sticker-umbrella',
    name: { de: 'Regenschirm', cs: 'Deštník', sk: 'Dáždnik' },
    size: [280, 280],
    colors: ['#2c5871'],
    draw: (paint) =>
      `${line('M140 20V222Q140 256 168 256T194 228', wood, 10)}<path ${paint(1)} d="M16 148C16 76 72 30 140 30S264 76 264 148Q246 128 222 128T181 150Q164 128 140 128T99 150Q82 128 58 128T16 148Z"/>${light('M140 30Q96 70 99 150 82 128 58 128T16 148C16 76 72 30 140 30Z', 0.14)}${shade('M140 30Q184 70 181 150 196 128 222 128T264 148C264 76 208 30 140 30Z', 0.14)}${[
        [40, 196],
        [88, 214],
        [222, 200],
        [246, 244],
        [66, 252],
      ]
        .map(([x = 0, y = 0]) => `<path d="M${x} ${y - 15}q12 16 0 22-12-6 0-22Z" fill="#8fb3c1"/>`)
        .join('')}`,
  },
  {
    id: 'sticker-snowflake',
    name: { de: 'Schneeflocke', cs: 'Sněhová vločka', sk: 'Snehová vločka' },
    size: [260, 260],
    colors: ['#8fb3c1'],
    draw: snowflake,
  },
  {
    id: 'sticker-snowman',
    name: { de: 'Schneemann', cs: 'Sněhulák', sk: 'Snehuliak' },
    size: [230, 310],
    colors: ['#c4553a'],
    draw: (paint) =>
      `${line('M50 172L14 136M22 146L8 150M180 172L216 136M208 146L222 150', '#7d5a37', 6)}<circle cx="115" cy="226" r="76" fill="#eaf1f2"/><path d="M172 178A76 76 0 0 1 68 286 90 90 0 0 0 172 178Z" fill="#c4d6db"/><circle cx="115" cy="110" r="54" fill="#f4f8f8"/><path d="M156 76A54 54 0 0 1 84 154 64 64 0 0 0 156 76Z" fill="#d3e0e4"/><path ${paint(1)} d="M62 140Q114 172 168 140L176 160Q158 174 138 178L146 226 116 230 112 180Q76 180 54 160Z"/>${shade('M112 180L138 178 140 190 113 192Z', 0.2)}<path d="M70 66Q114 50 160 66L164 56 150 52 146 14Q114 4 84 14L80 52 66 56Z" fill="#3a4246"/><path ${paint(1)} d="M81 44Q114 34 149 44L150 55Q114 46 80 55Z"/><circle cx="94" cy="100" r="6" fill="${ink}"/><circle cx="134" cy="100" r="6" fill="${ink}"/><path d="M112 112L160 124 113 126Z" fill="${apricot}"/><circle cx="100" cy="212" r="6" fill="${ink}"/><circle cx="98" cy="240" r="6" fill="${ink}"/><circle cx="102" cy="268" r="6" fill="${ink}"/>`,
  },
  {
    id: 'sticker-fir-tree',
    name: {
      de: 'Weihnachtsbaum',
      at: 'Christbaum',
      cs: 'Vánoční stromeček',
      sk: 'Vianočný stromček',
    },
    size: [250, 320],
    colors: ['#2f6b58'],
    draw: (paint) => {
      const balls = [
        [96, 118, red],
        [150, 140, ochre],
        [78, 196, ochre],
        [132, 206, red],
        [182, 218, butter],
        [58, 266, red],
        [112, 270, butter],
        [176, 274, ochre],
      ] as const;
      return `<path d="M108 270H142V312H108Z" fill="#7d5a37"/><path ${paint(1)} d="M125 128L238 274Q182 298 125 286 68 298 12 274Z"/>${shade('M62 210Q125 236 188 210L200 226Q125 250 50 226Z', 0.2)}<path ${paint(1)} d="M125 76L210 206Q168 224 125 216 82 224 40 206Z"/>${shade('M78 148Q125 168 172 148L182 164Q125 180 68 164Z', 0.2)}<path ${paint(1)} d="M125 30L180 142Q152 158 125 150 98 158 70 142Z"/>${balls.map(([x, y, color]) => `<circle cx="${x}" cy="${y}" r="9" fill="${color}"/>`).join('')}<path d="M125 6L132 24 151 25 136 37 141 56 125 45 109 56 114 37 99 25 118 24Z" fill="${ochre}"/>`;
    },
  },
  {
    id: 'sticker-mitten',
    name: { de: 'Fäustling', cs: 'Palčák', sk: 'Palčiak' },
    size: [220, 260],
    colors: ['#c4553a'],
    draw: (paint) =>
      `<path ${paint(1)} d="M40 186C34 140 26 104 34 66 44 10 134 6 146 66 150 88 150 108 152 126 164 106 178 92 194 98 212 106 208 130 192 152 176 172 160 182 152 190Z"/>${line('M34 118l16-14 16 14 16-14 16 14 16-14 16 14 16-14', paper, 7)}${line('M38 142l16-14 16 14 16-14 16 14 16-14 16 14 16-14', paper, 7)}<rect x="28" y="186" width="136" height="60" rx="16" fill="#f1eadf"/>${line('M50 196v40M73 196v40M96 196v40M119 196v40M142 196v40', sand, 6)}`,
  },
];
