import { regionOf } from '../geometry/content-layout.ts';
import type { ContentLayout, Rect } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { allEdges, inset } from '../geometry/rect.ts';
import { filled } from './photo-rows.ts';
import { photoSlots, plainText, textSlot, type TextLook } from './slots.ts';

/** White around the front's photo, measured from the untrimmed edge. */
const margin = 24;

const titleLook: TextLook = { ...plainText, size: 56, align: 'center' };

interface FrontParts {
  readonly photo: Rect;
  readonly title: Rect;
}

function partsOf(front: Rect): FrontParts {
  const area = inset(front, allEdges(margin));
  const height = area.height * 0.74;
  // A photo is never wider than ordinary ones are.
  const width = Math.min(area.width, height * 1.5);
  return {
    photo: { x: area.x + (area.width - width) / 2, y: area.y, width, height },
    title: { ...area, y: area.y + area.height * 0.8, height: area.height * 0.14 },
  };
}

/** Something small in the middle of the back. */
function middleOf({ x, y, width, height }: Rect): Rect {
  const size = Math.min(width, height) * 0.36;
  return { x: x + (width - size) / 2, y: y + (height - size) / 2, width: size, height: size };
}

/** Calendars have a front alone. */
export function coverDesigns(layout: ContentLayout) {
  const [front, back] = [regionOf(layout, 'Right') ?? layout.bounds, regionOf(layout, 'Left')];
  const { photo, title } = partsOf(front);
  const design = (look: string, photos: readonly Rect[], titles: readonly Rect[] = []) => {
    const name = `${layout.id}-${look}`;
    const texts = titles.map((area) => textSlot(`${name}-title`, area, titleLook));
    const slots: readonly LayoutSlot[] = [...photoSlots(name, photos), ...texts];
    return { name, slots };
  };
  return [
    design('framed', [photo], [title]),
    design('full', [front]),
    design('trio', filled(photo, 'W/SS'), [title]),
    ...(back ? [design('both', [front, middleOf(back)])] : []),
  ];
}
