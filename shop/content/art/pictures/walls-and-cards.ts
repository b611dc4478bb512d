import { rect } from '../../geometry/rect.ts';
import { print, envelope, standingCard } from '../props/paper.ts';
import { lying } from '../props/pose.ts';
import { floor, poster, pillow, plant, sofa } from '../props/room.ts';
import { shadow } from '../props/surfaces.ts';
import { group } from '../svg.ts';
import { categorySize, onSideboard, onTable, onWall, productSize, type Pictures } from './stage.ts';

/** A postcard's back: written lines, address and stamp. */
function postcardBack(x: number, y: number, turn: number, width: number): string {
  const height = width * 0.7;
  const sheet = `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}"`;
  const unit = width / 100;
  const pose = { x, y, turn, tilt: 0.86 };
  const writing = [-22, -14, -6, 2, 10]
    .map(
      (line, index) =>
        `<path d="M${-44 * unit} ${line * unit}q${3 * unit} ${-3 * unit} ${6 * unit} 0t${6 * unit} 0 ${6 * unit} 0 ${6 * unit} 0 ${6 * unit} 0${index === 4 ? '' : ` ${6 * unit} 0`}" fill="none" stroke="#2c5871" stroke-width="${unit * 0.7}"/>`,
    )
    .join('');
  const address = [2, 11, 20]
    .map((line) => `<path d="M${6 * unit} ${line * unit}h${38 * unit}"/>`)
    .join('');
  return [
    shadow(group(lying(pose), `${sheet}/>`), 7, 0.34, 5, 7),
    group(
      lying(pose),
      `${sheet} fill="#fdfbf7"/>${writing}<path d="M0 ${-28 * unit}v${56 * unit}" stroke="#b9b4ac" stroke-width="${unit * 0.4}"/><g stroke="#b9b4ac" stroke-width="${unit * 0.5}">${address}</g><rect x="${31 * unit}" y="${-29 * unit}" width="${14 * unit}" height="${17 * unit}" fill="#e8875b"/><circle cx="${38 * unit}" cy="${-20 * unit}" r="${4.6 * unit}" fill="#fdf3d8"/>`,
    ),
  ].join('');
}

const sofaWithPillows = (x: number, y: number, width: number): string =>
  [
    sofa(x, y, width),
    pillow(x + width * 0.19, y - width * 0.204, width * 0.15, '#e8875b', -8),
    pillow(x + width * 0.793, y - width * 0.197, width * 0.14, '#e9e1d6', 7),
  ].join('');

export const wallAndCardPictures: Pictures = {
  'product-poster-a3': () =>
    onWall(
      productSize,
      floor(960, 530, 600),
      poster('lake', rect(330, 66, 330, 242)),
      sofaWithPillows(230, 570, 530),
      plant(870, 585, 320, 5),
    ),
  'product-poster-a2': () =>
    onWall(
      productSize,
      floor(960, 530, 600),
      poster('oldTown', rect(250, 36, 460, 332)),
      sofa(210, 570, 540, ['#d9c7ae', '#b79f80']),
      pillow(320, 462, 80, '#1d5b52', -7),
      pillow(392, 470, 66, '#bfd4da', 9),
      plant(90, 585, 300, 7),
    ),
  'product-postcard': () =>
    onTable(
      productSize,
      postcardBack(330, 240, -10, 370),
      print({
        pose: { x: 600, y: 370, turn: 6, tilt: 0.86 },
        width: 390,
        height: 274,
        name: 'sailing',
      }),
    ),
  'product-folded-card': () =>
    onSideboard(
      productSize,
      envelope({ x: 290, y: 505, turn: -4, tilt: 0.34 }, 330, 240),
      standingCard({ x: 410, y: 470, width: 370, height: 262, name: 'cake' }),
    ),
  'category-wall-art': () =>
    onWall(
      categorySize,
      floor(1100, 462, 520),
      poster('lake', rect(620, 44, 300, 218)),
      sofaWithPillows(540, 498, 460),
    ),
  'category-posters': () =>
    onWall(
      categorySize,
      poster('sailing', rect(520, 90, 330, 240)),
      poster('forest', rect(880, 70, 168, 122)),
      poster('poppy', rect(880, 222, 168, 122)),
    ),
  'category-cards': () =>
    onSideboard(
      categorySize,
      envelope({ x: 640, y: 440, turn: -5, tilt: 0.36 }, 250, 180),
      standingCard({ x: 700, y: 410, width: 300, height: 212, name: 'cake' }),
    ),
  'category-postcards': () =>
    onTable(
      categorySize,
      postcardBack(650, 210, -9, 310),
      print({
        pose: { x: 880, y: 320, turn: 7, tilt: 0.86 },
        width: 320,
        height: 225,
        name: 'beach',
      }),
    ),
  'category-folded-cards': () =>
    onSideboard(
      categorySize,
      standingCard({ x: 535, y: 392, width: 225, height: 160, name: 'family' }),
      standingCard({ x: 795, y: 428, width: 262, height: 186, name: 'cake' }),
    ),
};
