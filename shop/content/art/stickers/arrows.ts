import { range } from 'es-toolkit';
import { brush, type Point } from '../brush.ts';
import { light, palette, type Sticker } from './sticker.ts';

const { apricot, green, ochre, red, sea } = palette;

/** Lines as one draws them beside a photo with a thick pen. */
const strokes = (...lines: readonly (readonly [width: number, ...points: Point[]])[]): string =>
  lines.map(([width, ...points]) => brush(points, width)).join('');

const ring = (turns: number, [x, y]: Point, [width, height]: Point): readonly Point[] =>
  range(Math.round(turns * 12) + 1).map((step) => {
    const angle = -2.2 + (step / 12) * Math.PI * 2;
    const reach = 1 + step * 0.006;
    return [x + Math.cos(angle) * width * reach, y + Math.sin(angle) * height * reach];
  });

export const arrowStickers: readonly Sticker[] = [
  {
    id: 'sticker-arrow-swung',
    name: { de: 'Geschwungener Pfeil', cs: 'Prohnutá šipka', sk: 'Prehnutá šípka' },
    size: [300, 190],
    colors: [red],
    mandatory: true,
    draw: (paint) =>
      `<path ${paint(1)} d="${strokes([15, [18, 36], [60, 104], [140, 142], [270, 130]], [14, [216, 84], [248, 112], [280, 130]], [14, [280, 130], [250, 150], [224, 176]])}"/>`,
  },
  {
    id: 'sticker-arrow-loop',
    name: { de: 'Pfeil mit Schlaufe', cs: 'Šipka se smyčkou', sk: 'Šípka so slučkou' },
    size: [320, 210],
    colors: [sea],
    draw: (paint) =>
      `<path ${paint(1)} d="${strokes([13, [16, 150], [80, 168], [150, 142], [184, 82], [158, 36], [118, 54], [122, 110], [180, 146], [292, 124]], [12, [246, 80], [272, 104], [300, 122]], [12, [300, 122], [276, 146], [256, 174]])}"/>`,
  },
  {
    id: 'sticker-arrow-straight',
    name: { de: 'Gerader Pfeil', cs: 'Rovná šipka', sk: 'Rovná šípka' },
    size: [320, 130],
    colors: [green],
    draw: (paint) =>
      `<path ${paint(1)} d="${strokes([15, [14, 70], [110, 62], [210, 70], [296, 64]], [14, [242, 20], [270, 46], [304, 64]], [14, [304, 64], [272, 84], [246, 112]])}"/>`,
  },
  {
    id: 'sticker-arrow-down',
    name: { de: 'Pfeil nach unten', cs: 'Šipka dolů', sk: 'Šípka nadol' },
    size: [170, 260],
    colors: [apricot],
    draw: (paint) =>
      `<path ${paint(1)} d="${strokes([15, [120, 14], [58, 60], [56, 130], [92, 232]], [14, [36, 188], [66, 210], [94, 240]], [14, [94, 240], [110, 206], [140, 178]])}"/>`,
  },
  {
    id: 'sticker-ring',
    name: { de: 'Kringel', cs: 'Kroužek', sk: 'Krúžok' },
    size: [310, 210],
    colors: [red],
    draw: (paint) => `<path ${paint(1)} d="${brush(ring(1.16, [152, 104], [130, 82]), 11)}"/>`,
  },
  {
    id: 'sticker-underline',
    name: { de: 'Unterstreichung', cs: 'Podtržení', sk: 'Podčiarknutie' },
    size: [340, 80],
    colors: [apricot],
    mandatory: true,
    draw: (paint) =>
      `<path ${paint(1)} d="${strokes([14, [12, 34], [110, 20], [220, 18], [326, 24]], [12, [326, 24], [220, 36], [130, 48], [70, 62]], [11, [70, 62], [150, 56], [250, 58]])}"/>`,
  },
  {
    id: 'sticker-wave',
    name: { de: 'Wellenlinie', cs: 'Vlnovka', sk: 'Vlnovka' },
    size: [340, 60],
    colors: [ochre],
    draw: (paint) =>
      `<path ${paint(1)} d="${brush(
        range(13).map((step) => [14 + step * 26, step % 2 === 0 ? 42 : 18] as const),
        12,
        0.7,
      )}"/>`,
  },
  {
    id: 'sticker-rays',
    name: { de: 'Strahlen', cs: 'Paprsky', sk: 'Lúče' },
    size: [220, 150],
    colors: [ochre],
    draw: (paint) =>
      `<path ${paint(1)} d="${strokes([16, [110, 92], [110, 16]], [16, [70, 100], [40, 36]], [16, [150, 100], [180, 36]], [15, [40, 128], [10, 100]], [15, [180, 128], [210, 100]])}"/>`,
  },
  {
    id: 'sticker-speech-bubble',
    name: { de: 'Sprechblase', cs: 'Komiksová bublina', sk: 'Komiksová bublina' },
    size: [300, 230],
    colors: ['#fdfbf7'],
    draw: (paint) =>
      `<path d="M150 10C232 10 290 46 290 98S232 186 150 186C136 186 122 185 110 182 92 204 66 218 36 222 52 206 60 188 60 168 28 152 10 128 10 98 10 46 68 10 150 10Z" fill="#22282b"/><path ${paint(1)} d="M150 17C228 17 283 52 283 98S228 179 150 179C134 179 120 177 107 174 92 194 74 206 54 212 64 198 68 182 67 164 34 148 17 126 17 98 17 52 72 17 150 17Z"/>`,
  },
  {
    id: 'sticker-tape',
    name: { de: 'Klebestreifen', cs: 'Lepicí páska', sk: 'Lepiaca páska' },
    size: [300, 80],
    colors: ['#bfd4da'],
    draw: (paint) => {
      const edge = 'l-7 6 7 6-7 6 7 6-7 6 7 6-7 6 7 6';
      const strip = `M12 14H288${edge}H12l-7-6 7-6-7-6 7-6-7-6 7-6-7-6Z`;
      const stripes = range(12)
        .map((index) => `M${22 + index * 23} 14h10l-12 48h-10Z`)
        .join('');
      return `<path ${paint(1)} opacity=".88" d="${strip}"/>${light(stripes, 0.4)}`;
    },
  },
];
