import type { LayoutImage } from './layout-image';

const AREA_EXPONENT = 1.1;

/** What an image costs an arrangement that gives it this size, its frame included. */
export function imagePenalty(
  image: LayoutImage,
  width: number,
  height: number,
  regionArea: number,
): number {
  // Gaps and frames may leave nothing of an image in a small region.
  if (Math.min(width, height) <= 2 * image.borderSize) return Infinity;
  const deviation = Math.abs(image.targetArea - width * height) ** AREA_EXPONENT;
  const isEnlarged = Math.ceil(width - 2 * image.borderSize) > image.width;
  return isEnlarged ? deviation + regionArea / 2 : deviation;
}

/** What the parts of a region cost that no image covers. */
export function emptinessPenalty(regionArea: number, coveredArea: number): number {
  // Images that fill the region may reach a hair beyond it.
  return Math.max(regionArea - coveredArea, 0) ** AREA_EXPONENT;
}
