import type { PageAndArea } from '@/canvas/document/page-nodes';
import type { CenterRect, Size } from '@/core/geometry/geometry';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';
import type { Degree } from '@/core/geometry/units';
import type { PlacedPageResource } from '../model/mapping/placement-mapping';
import { isNoBackground } from './layout-plan';
import type { LayoutSlot } from './page-layout';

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
  const margin = marginOf(slots, page);
  return slots.map((slot) => ({
    ...slot,
    pageResource: turned(slot.pageResource, page, margin, pageRotation),
  }));
}

/** What the layout leaves free on all sides. It stays as wide as it is. */
function marginOf(slots: readonly LayoutSlot[], { width, height }: Size): number {
  const distances = slots.filter(isNoBackground).flatMap(({ pageResource }) => {
    const { topLeft, bottomRight } = centerRectToCornerRect(pageResource.framePlacement);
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
  const { centerX, centerY, width, height }: CenterRect = pageResource.framePlacement;
  const growth = (page.height - 2 * margin) / (page.width - 2 * margin);
  const fromLeft = margin + (centerX - margin) * growth;
  const fromTop = margin + (centerY - margin) / growth;
  return {
    ...pageResource,
    framePlacement: {
      centerX: fromTop,
      centerY: page.height - fromLeft,
      width: width * growth,
      height: height / growth,
    },
    frameRotation: pageResource.frameRotation - pageRotation,
  };
}
