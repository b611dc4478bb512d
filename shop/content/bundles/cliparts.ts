import type { ContentBundle } from '../../content-types.ts';
import { arrowStickers } from '../art/stickers/arrows.ts';
import { celebrationStickers } from '../art/stickers/celebration.ts';
import { childrenStickers } from '../art/stickers/children.ts';
import { natureStickers } from '../art/stickers/nature.ts';
import { seasonStickers } from '../art/stickers/seasons.ts';
import type { Sticker } from '../art/stickers/sticker.ts';
import { travelStickers } from '../art/stickers/travel.ts';
import { wordStickers } from '../art/stickers/words.ts';
import { picture } from '../art/svg.ts';
import { bundle, jsonFile, namesOf, svgFile } from './bundle.ts';

const stickersByCategory: Readonly<Record<string, readonly Sticker[]>> = {
  TRAVEL: travelStickers,
  CHILDREN: childrenStickers,
  CELEBRATION: celebrationStickers,
  SEASONS: seasonStickers,
  NATURE: natureStickers,
  ARROWS: arrowStickers,
  WORDS: wordStickers,
};

const stickers = Object.entries(stickersByCategory).flatMap(([category, list]) =>
  list.map((sticker) => ({ ...sticker, category })),
);

function clipartBundle(sticker: (typeof stickers)[number], index: number): ContentBundle {
  const { id, colors, size, draw, category, mandatory, retired, tenants } = sticker;
  const [width, height] = size;
  const paint = (color: number) => `class="lv-color-${color}" fill="${colors[color - 1]}"`;
  const drawing = picture(width, height, draw(paint));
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
    categories: [category],
    mandatory,
    status: retired ? 'SOFT_DELETED' : 'ACTIVE',
    tenants,
    files: [
      svgFile(`${id}-preview`, 'PreviewImage', drawing),
      svgFile(`${id}-drawing`, 'ClipartSVG', drawing),
      jsonFile(`${id}-metadata`, 'ClipartMetadata', metadata),
    ],
  });
}

export const clipartNames = namesOf(stickers);

export const clipartBundles = stickers.map(clipartBundle);
