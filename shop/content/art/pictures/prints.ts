import type { PhotoName } from '../photographs/photographs.ts';
import { print } from '../props/paper.ts';
import { shadow } from '../props/surfaces.ts';
import { group } from '../svg.ts';
import {
  categorySize,
  onPaper,
  onSideboard,
  onTable,
  onWall,
  productSize,
  type Pictures,
} from './stage.ts';

type Place = readonly [x: number, y: number, turn: number, name: PhotoName];

interface Look {
  readonly size: readonly [width: number, height: number];
  readonly border?: number;
  readonly glossy?: boolean;
}

const scattered = ({ size: [width, height], border, glossy }: Look, places: readonly Place[]) =>
  places
    .map(([x, y, turn, name]) =>
      print({ pose: { x, y, turn, tilt: 0.86 }, width, height, name, border, glossy }),
    )
    .join('');

/** A kraft box with prints standing in it like a card index. */
function printBox(x: number, y: number): string {
  const cards: readonly PhotoName[] = ['fjord', 'beach', 'cosmea', 'friends'];
  const standing = cards
    .map((name, index) =>
      print({
        pose: { x: x + 160 + index * 3, y: y - 78 + index * 17, turn: 0, tilt: 1 },
        width: 270,
        height: 180,
        name,
        border: 8,
      }),
    )
    .join('');
  const front = `<path d="M${x} ${y}h330v118h-330Z"/>`;
  return [
    shadow(`<path d="M${x - 4} ${y + 100}h342v24h-342Z"/>`, 10, 0.5, 8, 4),
    `<path d="M${x + 10} ${y - 62}h310l10 62H${x}Z" fill="#9c7a55"/>`,
    standing,
    `<g fill="#c9a67c">${front}</g>`,
    `<path d="M${x} ${y}h330v5h-330Z" fill="#e0c29d"/>`,
    `<rect x="${x + 112}" y="${y + 34}" width="106" height="46" rx="3" fill="#fdfbf7"/>`,
    `<text x="${x + 165}" y="${y + 64}" font-family="Georgia, serif" font-size="20" text-anchor="middle" fill="#1d5b52">Album</text>`,
  ].join('');
}

/** Square prints on a string with wooden pegs. */
function clothesline(width: number, y: number, names: readonly PhotoName[], size: number): string {
  const step = width / names.length;
  const sag = (x: number) => y + 34 * (1 - ((2 * x) / width - 1) ** 2);
  const hanging = names
    .map((name, index) => {
      const x = step * (index + 0.5);
      const turn = index % 2 === 0 ? -2.5 : 2;
      const sheet = print({
        pose: { x: 0, y: size / 2 - 4, turn: 0, tilt: 1 },
        width: size,
        height: size,
        name,
        border: Math.round(size * 0.06),
      });
      const peg =
        '<rect x="-4" y="-14" width="8" height="28" rx="2" fill="#d2a873"/><path d="M-4-1h8" stroke="#8f6d48"/>';
      return group(`translate(${x.toFixed(1)} ${sag(x).toFixed(1)}) rotate(${turn})`, sheet + peg);
    })
    .join('');
  return `<path d="M-10 ${y}Q${width / 2} ${y + 68} ${width + 10} ${y}" fill="none" stroke="#a58c6e" stroke-width="2"/>${hanging}`;
}

export const printPictures: Pictures = {
  'product-prints-gloss': () =>
    onTable(
      productSize,
      scattered({ size: [330, 220], glossy: true }, [
        [250, 210, -11, 'beach'],
        [610, 190, 7, 'oldTown'],
        [360, 430, 5, 'family'],
        [730, 415, -8, 'winter'],
      ]),
    ),
  'product-prints-matt': () =>
    onPaper(
      productSize,
      ['#e7eff1', '#bcd0d7'],
      scattered({ size: [330, 220], border: 13 }, [
        [270, 220, -8, 'lake'],
        [650, 200, 9, 'cosmea'],
        [420, 430, -3, 'shore'],
        [770, 420, 6, 'forest'],
      ]),
    ),
  'product-prints-square': () =>
    onWall(productSize, clothesline(960, 110, ['beach', 'family', 'oldTown', 'poppy'], 200)),
  'product-prints-box': () =>
    onSideboard(
      productSize,
      printBox(290, 398),
      print({
        pose: { x: 770, y: 508, turn: 8, tilt: 0.38 },
        width: 250,
        height: 168,
        name: 'poppy',
        border: 9,
      }),
    ),
  'category-photos': () =>
    onTable(
      categorySize,
      scattered({ size: [270, 180], border: 9 }, [
        [590, 180, -9, 'beach'],
        [900, 160, 8, 'family'],
        [700, 370, 6, 'lake'],
        [970, 370, -7, 'poppy'],
      ]),
    ),
  'category-prints': () =>
    onPaper(
      categorySize,
      ['#e7eff1', '#bcd0d7'],
      scattered({ size: [300, 200], glossy: true }, [
        [640, 190, -7, 'sailing'],
        [930, 230, 9, 'oldTown'],
        [740, 370, 3, 'family'],
      ]),
    ),
  'category-prints-square': () =>
    onWall(
      categorySize,
      group('translate(548 0)', clothesline(540, 130, ['shore', 'cosmea', 'friends'], 158)),
    ),
};
