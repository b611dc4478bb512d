import type { CornerRect, Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';

/** A copy of a photo in one of the sizes that the shop keeps. */
export interface StoredResolution extends Size<PX> {
  readonly url: string;
}

/** How large the whole photo has to be so that its visible part fills the target, never enlarged. */
export function neededPictureSize(
  photo: Size,
  { topLeft, bottomRight }: CornerRect,
  target: Size,
): Size {
  const width = bottomRight.x - topLeft.x;
  const height = bottomRight.y - topLeft.y;
  const scale = Math.min(1, Math.max(target.width / width, target.height / height));
  return { width: photo.width * scale, height: photo.height * scale };
}

/** The smallest copy that suffices, or the largest when none does. */
export function chooseResolution(
  stored: readonly StoredResolution[],
  needed: Size,
): StoredResolution | undefined {
  return stored.reduce<StoredResolution | undefined>((chosen, candidate) => {
    if (!chosen) return candidate;
    const suffices = isLargerThan(candidate, needed);
    const isBetter = suffices
      ? isLargerThan(needed, chosen) || isLargerThan(chosen, candidate)
      : isLargerThan(candidate, chosen);
    return isBetter ? candidate : chosen;
  }, undefined);
}

function isLargerThan(a: Size, b: Size): boolean {
  return a.width > b.width && a.height > b.height;
}
