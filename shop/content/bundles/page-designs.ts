import type { Rect } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { asUpright, calmPart, filledUpright, type PhotoRows } from './photo-rows.ts';
import { photoSlots, plainText, textSlot } from './slots.ts';

/** A page, or one side of a spread: all of it, and what its margins leave. */
export interface Side {
  readonly page: Rect;
  readonly area: Rect;
  readonly textSize: number;
}

export interface SideDesign {
  /** One photo can also cover the page to its edges. */
  readonly photos: PhotoRows | 'whole page';
  readonly hasText?: boolean;
}

interface PageDesign extends SideDesign {
  readonly name: string;
  readonly count: number;
}

const pageDesigns: readonly PageDesign[] = [
  { name: '1', count: 1, photos: 'U' },
  { name: '1-full', count: 1, photos: 'whole page' },
  { name: '1-calm', count: 1, photos: 'W' },
  { name: 'text', count: 1, photos: 'U', hasText: true },
  { name: '1-text', count: 1, photos: 'W', hasText: true },
  { name: '2', count: 2, photos: 'W/W' },
  { name: '2-text', count: 2, photos: 'UU', hasText: true },
  { name: '3', count: 3, photos: 'W/UU' },
  { name: '3-text', count: 3, photos: 'W/SS', hasText: true },
  { name: '4', count: 4, photos: 'UU/UU' },
  { name: '4-text', count: 4, photos: 'W/UUU', hasText: true },
  { name: '5', count: 5, photos: 'WW/W/WW' },
  { name: '6', count: 6, photos: 'UW/WU/UW' },
  { name: '6-text', count: 6, photos: 'UUU/UUU', hasText: true },
  { name: '7', count: 7, photos: 'UW/UUU/WU' },
  { name: '8', count: 8, photos: 'WW/WW/WW/WW' },
  { name: '9', count: 9, photos: 'UUU/UUU/UUU' },
  { name: '12', count: 12, photos: 'SSS/SSS/SSS/SSS' },
];

/** Text stands under the photos of an upright page and beside those of a wide one. */
export function sideSlots(
  id: string,
  { page, area, textSize }: Side,
  { photos: rows, hasText }: SideDesign,
): readonly LayoutSlot[] {
  if (rows === 'whole page') return photoSlots(id, [page]);
  const textShare = area.width > area.height ? 0.28 : 0.18;
  const [text = area, ...photos] = asUpright(area, (upright) => {
    const height = hasText ? upright.height * textShare : 0;
    const part = calmPart({ ...upright, height: upright.height - height }, rows);
    const below = { ...part, y: part.y + part.height + height * 0.15, height: height * 0.85 };
    return [below, ...filledUpright(part, rows)];
  });
  const words = textSlot(`${id}-text`, text, { ...plainText, size: textSize });
  return [...photoSlots(id, photos), ...(hasText ? [words] : [])];
}

/** Designs for a page by itself, whatever its shape. */
export function singlePages(prefix: string, side: Side, maxCount: number) {
  return pageDesigns
    .filter(({ count }) => count <= maxCount)
    .map((design) => {
      const name = `${prefix}-${design.name}`;
      return { name, slots: sideSlots(name, side, design) };
    });
}
