import { deepEqual } from '@/core/util/equality';
import type {
  ColorMatrix,
  ColorMatrixFilter,
  FilterOrigin,
  ImageFilter,
  OpacityFilter,
} from '@/model/project/image-filter';

/** Corrections take a strength from -1 to 1; 0 changes nothing. */
export function brightnessFilter(strength: number): ColorMatrixFilter {
  return correction('BRIGHTNESS', strength, grade({ own: 0.8 * strength + 1 }));
}

export function contrastFilter(strength: number): ColorMatrixFilter {
  const offset = (-128 * strength) / 255;
  return correction('CONTRAST', strength, grade({ own: 0.7 * strength + 1, offset }));
}

export function saturationFilter(strength: number): ColorMatrixFilter {
  const own = (2 * strength) / 3 + 1;
  return correction('SATURATION', strength, grade({ own, others: -0.5 * (own - 1) }));
}

/** @public */
export function opacityFilter(opacity: number): OpacityFilter {
  return { type: 'Opacity', opacity };
}

export function isColorMatrixFilter(filter: ImageFilter): filter is ColorMatrixFilter {
  return filter.type === 'ColorMatrix';
}

function isOpacityFilter(filter: ImageFilter): filter is OpacityFilter {
  return filter.type === 'Opacity';
}

/** Whether both do the same to a picture, whichever slider they come from. */
export function filtersEqual(a: ImageFilter, b: ImageFilter): boolean {
  if (isColorMatrixFilter(a)) return isColorMatrixFilter(b) && deepEqual(a.matrix, b.matrix);
  return isOpacityFilter(b) && a.opacity === b.opacity;
}

function correction(
  filterId: FilterOrigin['filterId'],
  filterStrength: number,
  matrix: ColorMatrix,
): ColorMatrixFilter {
  return { type: 'ColorMatrix', matrix, frontendMetadata: { filterId, filterStrength } };
}

/** Treats the three colours alike: how much each keeps, and takes of the others. */
function grade({ own = 1, others = 0, offset = 0 }): ColorMatrix {
  return [
    [own, others, others, offset],
    [others, own, others, offset],
    [others, others, own, offset],
  ];
}
