import { sumBy } from 'es-toolkit';
import type { Size } from '@/core/geometry/geometry';
import type { PackedPlacement } from './layout-image';

const AREA_EXPONENT = 1.1;
/** Keeps an image of exactly its own width from counting as enlarged. */
const ROUNDING_NOISE = 1e-6;

/** How far an arrangement is from what was wished for; lower is better. */
export function layoutScore(region: Size, placements: readonly PackedPlacement[]): number {
  const uncovered = areaOf(region) - sumBy(placements, areaOf);
  // Images that cover the whole region may reach a hair beyond it.
  return penaltyOf(region, placements) + Math.max(uncovered, 0) ** AREA_EXPONENT;
}

/** The part of the score that the images bring about by themselves. */
export function penaltyOf(region: Size, placements: readonly PackedPlacement[]): number {
  const forEnlarging = areaOf(region) / 2;
  return sumBy(placements, (placement) => {
    const deviation = Math.abs(placement.image.targetArea - areaOf(placement));
    return deviation ** AREA_EXPONENT + (isEnlarged(placement) ? forEnlarging : 0);
  });
}

/** Whether the image is printed larger than its pixels allow. */
function isEnlarged({ width, image }: PackedPlacement): boolean {
  return Math.ceil(width - 2 * image.borderSize - ROUNDING_NOISE) > image.width;
}

function areaOf({ width, height }: Size): number {
  return width * height;
}
