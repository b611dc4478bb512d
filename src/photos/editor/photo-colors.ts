import { computed, signal } from '@angular/core';
import type { ColorMatrixFilter, FilterOrigin, ImageFilter } from '@/model/project/image-filter';
import {
  brightnessFilter,
  contrastFilter,
  isColorMatrixFilter,
  saturationFilter,
} from '../filters/image-filters';

type CorrectionId = FilterOrigin['filterId'];

const correctionFilters: Readonly<Record<CorrectionId, (strength: number) => ColorMatrixFilter>> = {
  BRIGHTNESS: brightnessFilter,
  CONTRAST: contrastFilter,
  SATURATION: saturationFilter,
};

/** In the order in which they are applied. */
export const CORRECTIONS: readonly CorrectionId[] = ['BRIGHTNESS', 'CONTRAST', 'SATURATION'];

/** The colours of one photo while they are edited. */
export class PhotoColors {
  /** From -100 to 100, 0 changes nothing. */
  readonly corrections = signal<Readonly<Record<CorrectionId, number>>>({
    BRIGHTNESS: 0,
    CONTRAST: 0,
    SATURATION: 0,
  });
  /** One of the looks that the shop offers. */
  readonly filter = signal<ColorMatrixFilter | undefined>(undefined);

  readonly filters = computed((): readonly ImageFilter[] => {
    const strengths = this.corrections();
    const corrections = CORRECTIONS.filter((id) => strengths[id] !== 0);
    const filter = this.filter();
    return [
      ...corrections.map((id) => correctionFilters[id](strengths[id] / 100)),
      ...(filter ? [filter] : []),
    ];
  });

  constructor(filters: readonly ImageFilter[]) {
    for (const filter of filters.filter(isColorMatrixFilter)) {
      const { filterId, filterStrength = 0 } = filter.frontendMetadata ?? {};
      if (filterId) this.correct(filterId, Math.round(100 * filterStrength));
      else this.filter.set(filter);
    }
  }

  correct(id: CorrectionId, strength: number): void {
    this.corrections.update((corrections) => ({ ...corrections, [id]: strength }));
  }

  reset(): void {
    for (const id of CORRECTIONS) this.correct(id, 0);
    this.filter.set(undefined);
  }
}
