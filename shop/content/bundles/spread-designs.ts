import type { Rect } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { type Side, type SideDesign, sideSlots } from './page-designs.ts';
import { photoSlots, textSlot } from './slots.ts';

interface Composition {
  readonly name: string;
  readonly left: SideDesign;
  readonly right: SideDesign;
}

const wholePage: SideDesign = { photos: 'whole page' };

/** The main photo comes first, and none crosses the fold, for it could be a face. */
const compositions: readonly Composition[] = [
  { name: 'spread-2', left: { photos: 'U' }, right: { photos: 'U' } },
  { name: 'spread-2-calm', left: { photos: 'W' }, right: { photos: 'W' } },
  { name: 'spread-2-text', left: wholePage, right: { photos: 'W', hasText: true } },
  { name: 'spread-3', left: wholePage, right: { photos: 'W/W' } },
  { name: 'spread-3-text', left: wholePage, right: { photos: 'UU', hasText: true } },
  { name: 'story', left: wholePage, right: { photos: 'W/UU' } },
  { name: 'spread-4-text', left: wholePage, right: { photos: 'W/SS', hasText: true } },
  { name: 'spread-5', left: wholePage, right: { photos: 'UU/UU' } },
  { name: 'spread-6', left: { photos: 'W/UU' }, right: { photos: 'UU/W' } },
  { name: 'spread-6-text', left: { photos: 'U', hasText: true }, right: { photos: 'WW/W/WW' } },
  { name: 'spread-7', left: { photos: 'W/UU' }, right: { photos: 'UU/UU' } },
  { name: 'spread-8', left: { photos: 'S/UUU' }, right: { photos: 'UU/UU' } },
  { name: 'spread-9-text', left: { photos: 'U', hasText: true }, right: { photos: 'WW/WW/WW/WW' } },
  { name: 'spread-10', left: { photos: 'S/UUU' }, right: { photos: 'UW/WU/UW' } },
  { name: 'spread-11', left: { photos: 'WW/W/WW' }, right: { photos: 'UW/WU/UW' } },
  { name: 'spread-12', left: { photos: 'S/UUU' }, right: { photos: 'WW/WW/WW/WW' } },
];

const joined = (left: Rect, right: Rect): Rect => ({ ...left, width: left.width + right.width });

interface DesignedSpread {
  readonly name: string;
  readonly slots: readonly LayoutSlot[];
}

/** Only a panorama crosses the fold. */
function singlePhotos(prefix: string, left: Side, right: Side): readonly DesignedSpread[] {
  const [panorama, beside] = [`${prefix}-panorama`, `${prefix}-spread-1-text`];
  const { area } = left;
  const text = { ...area, y: area.y + area.height * 0.75, height: area.height * 0.25 };
  return [
    { name: panorama, slots: photoSlots(panorama, [joined(left.page, right.page)]) },
    {
      name: beside,
      slots: [...photoSlots(beside, [right.page]), textSlot(`${beside}-words`, text)],
    },
  ];
}

/** Designs in which both pages of a spread belong together. */
export function composedSpreads(
  prefix: string,
  left: Side,
  right: Side,
): readonly DesignedSpread[] {
  const composed = compositions.map((composition) => {
    const name = `${prefix}-${composition.name}`;
    const slots = [
      ...sideSlots(`${name}-left`, left, composition.left),
      ...sideSlots(`${name}-right`, right, composition.right),
    ];
    return { name, slots };
  });
  return [...singlePhotos(prefix, left, right), ...composed];
}
