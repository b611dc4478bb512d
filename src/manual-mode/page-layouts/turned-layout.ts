import type { PageAndArea } from '@/canvas/document/page-nodes';
import type { CenterRect, Size } from '@/core/geometry/geometry';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';
import type { Degree } from '@/core/geometry/units';
import type { PlacedPageResource } from '../document/mapping/placement-mapping';
import { isNoBackground } from './layout-plan';
import type { LayoutSlot } from './page-design';

/**
 * Layouts are made for pages that lie as their product has them. On a page that the customer has
 * turned they would lie on their side, so their places are spread over its new shape.
 */
export function slotsForTurnedPage(
  slots: readonly LayoutSlot[],
  { userEditableArea }: PageAndArea,
  pageRotation: Degree,
): readonly LayoutSlot[] {
  const isMadeForIt = slots.some(
    ({ pageResource }) => (pageResource.frameRotation + pageRotation) % 360 === 0,
  );
  if (pageRotation !== 90 || isMadeForIt) return slots;
  const page = userEditableArea.common.position;
  const places = slots
    .filter(isNoBackground)
    .map(({ pageResource }) => pageResource.framePlacement);
  const margin = marginOf(places, page);
  return slots.map((slot) => ({
    ...slot,
    pageResource: turned(slot.pageResource, page, margin, pageRotation),
  }));
}

/** What the places leave free on all sides. */
export function marginOf(places: readonly CenterRect[], { width, height }: Size): number {
  const distances = places.flatMap((place) => {
    const { topLeft, bottomRight } = centerRectToCornerRect(place);
    return [topLeft.x, topLeft.y, width - bottomRight.x, height - bottomRight.y];
  });
  return Math.max(0, Math.min(...distances));
}

function turned(
  pageResource: PlacedPageResource,
  page: Size,
  margin: number,
  pageRotation: Degree,
): PlacedPageResource {
  const place = spreadOver(pageResource.framePlacement, { from: page, to: lying(page), margin });
  return {
    ...pageResource,
    framePlacement: { ...place, centerX: place.centerY, centerY: page.height - place.centerX },
    frameRotation: pageResource.frameRotation - pageRotation,
  };
}

export const lying = ({ width, height }: Size): Size => ({ width: height, height: width });

interface PageChange {
  readonly from: Size;
  readonly to: Size;
  readonly margin: number;
}

/** The same place on a page of another shape, whose margin stays as wide as it is. */
export function spreadOver(place: CenterRect, { from, to, margin }: PageChange): CenterRect {
  const wider = (to.width - 2 * margin) / (from.width - 2 * margin);
  const higher = (to.height - 2 * margin) / (from.height - 2 * margin);
  return {
    centerX: margin + (place.centerX - margin) * wider,
    centerY: margin + (place.centerY - margin) * higher,
    width: place.width * wider,
    height: place.height * higher,
  };
}
