import type { LayoutImage } from '@/analysis/layout/layout-image';
import { packImages } from '@/analysis/layout/pack-images';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import type { XywhRect } from '@/core/geometry/geometry';
import { insetRect, xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { Degree, MM } from '@/core/geometry/units';
import { listToMapById } from '@/core/util/collections';
import { type SpaceBetweenImages, whitespaceOf } from '@/model/design-settings';
import { borderWidthOf } from '@/model/image-placement';

const EQUAL_WEIGHT = 50;

/** Fills a region with photos in their order and shapes, upright and evenly spaced. */
export function arrangePhotos(
  photos: readonly PhotoNode[],
  region: XywhRect<MM>,
  spacing: SpaceBetweenImages,
): PhotoNode[] {
  const space = MM(whitespaceOf(spacing).inner);
  const inner = insetRect(region, space);
  const targetArea = (inner.width * inner.height) / photos.length;
  const images = photos.map((photo) => layoutImageOf(photo, targetArea));
  const rules = { minimumCount: photos.length, imageMargin: space };
  const nodes = listToMapById(photos);
  return packImages(inner, images, rules).placements.flatMap(({ image, ...box }) => {
    const photo = nodes.get(image.id);
    return photo ? [placed(photo, box)] : [];
  });
}

/** A photo wants to be as large as it is now, so that it grows only where no other has to shrink. */
function layoutImageOf({ id, common, custom }: PhotoNode, targetArea: number): LayoutImage {
  const borderSize = borderWidthOf(custom.borderStyle);
  const width = common.position.width - 2 * borderSize;
  const height = common.position.height - 2 * borderSize;
  return { id, width, height, borderSize, targetArea, weight: EQUAL_WEIGHT };
}

function placed(photo: PhotoNode, { x, y, width, height }: XywhRect): PhotoNode {
  const box = { x: MM(x), y: MM(y), width: MM(width), height: MM(height) };
  const common = { ...photo.common, position: xywhRectToCenterRect(box), rotation: Degree(0) };
  return { ...photo, common };
}
