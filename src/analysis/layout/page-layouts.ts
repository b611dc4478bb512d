import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { Degree, MM, Radian } from '@/core/geometry/units';
import { assertNonEmpty, groupByToList } from '@/core/util/arrays';
import { listToMapById } from '@/core/util/collections';
import type { PageLayout, PageLayoutItem } from '@/model/project/layout';
import type { LayoutRegionPosition } from '@/products/catalogue/page-geometry';
import type { GeneratedPage } from './generated-page';
import type { PhotobookLayoutInput } from './layout-generator-model';
import type { PackedPlacement } from './layout-image';
import type { LayoutRegionPositionEntry } from './layout-region-positions';
import type { PhotoMap } from './layout-section';

export interface PlacedPage {
  readonly page: GeneratedPage;
  readonly entry: LayoutRegionPositionEntry;
}

/** Joins the pages that are printed as one piece. */
export function toPageLayouts(
  placedPages: readonly PlacedPage[],
  { sections, layoutSettings, images }: PhotobookLayoutInput,
): PageLayout[] {
  const photos: PhotoMap = listToMapById(images);
  const sectionsById = listToMapById(sections);
  const colorOf = ({ sectionId = '' }: GeneratedPage) =>
    (sectionsById.get(sectionId)?.layoutSettings ?? layoutSettings).backgroundColor;
  return groupByToList(placedPages, ({ entry }) => entry.contentAreaIndex).map(({ elements }) => {
    const [first] = assertNonEmpty(elements);
    return {
      id: first.entry.designRegionId,
      resources: elements.flatMap((placed) => itemsOf(placed, photos)),
      layoutRegionSetId: first.entry.layoutRegionSetId,
      backgroundColors: assertNonEmpty(elements.map(({ page }) => colorOf(page))),
    };
  });
}

function itemsOf({ page, entry }: PlacedPage, photos: PhotoMap): PageLayoutItem[] {
  return page.placements.map((placement) =>
    toPageLayoutItem(placement, entry.layoutRegionPosition, photos),
  );
}

function toPageLayoutItem(
  { image, ...box }: PackedPlacement,
  position: LayoutRegionPosition,
  photos: PhotoMap,
): PageLayoutItem {
  const rotation = photos.get(image.id)?.imagePlacement.frameRotation ?? Degree(0);
  // A frame is stored with the size that it has before it is turned.
  const { width, height } = rotatedBoundingSize(box, Radian.fromDegree(rotation));
  return {
    placeableResourceId: image.id,
    placement: {
      width: MM(width),
      height: MM(height),
      centerX: MM(position.x + box.x + box.width / 2),
      centerY: MM(position.y + box.y + box.height / 2),
    },
  };
}
