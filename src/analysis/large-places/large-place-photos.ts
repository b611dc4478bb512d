import { inject, Injectable } from '@angular/core';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ImageAnalysisOperation } from '@/core/platform-services/image-analysis-api';
import { isDefined } from '@/core/values';
import type { PlaceablePhoto } from '@/model/project/library';
import type { LoadedPhoto, PhotoAnalysisData } from '@/model/project/photo';
import { coverPhotosToMeasure, coverPlaceOf } from '@/photos/cover/cover-candidates';
import { pageCountOf } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { AiBridge } from '../run/ai-bridge';

type Measured = Partial<Record<keyof PhotoAnalysisData, ImageAnalysisOperation>>;

const LOOK: Measured = {
  blur: ImageAnalysisOperation.CALCULATE_BLUR,
  exposure: ImageAnalysisOperation.CALCULATE_EXPOSURE,
};
/** The fold must cut no face. */
const LOOK_AND_FACES: Measured = { ...LOOK, face: ImageAnalysisOperation.CLASSIFY_FACE };
/** Nobody waits long for a book of dark photos. */
const MOST_ROUNDS = 5;

/** Measures what may be printed large, where the customer has not let all photos be analysed. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LargePlacePhotos')
export class LargePlacePhotos {
  private readonly aiBridge = inject(AiBridge);
  private readonly logger = inject(Logger);
  /** The end of a run takes the classifiers from all others, and the next one need not look again. */
  private readonly runs = new OneAtATime();

  /** Photos cover spreads only where they are too few for the smallest book. */
  async measuredForSpreads(
    photos: readonly PlaceablePhoto[],
    { productVariants }: ProductData,
  ): Promise<readonly PlaceablePhoto[]> {
    const fillSmallestBook = photos.length >= Math.min(...productVariants.map(pageCountOf));
    return fillSmallestBook ? photos : this.withMeasures(photos, photos, LOOK_AND_FACES);
  }

  async measuredForCovers(
    photos: readonly PlaceablePhoto[],
    product: ProductData,
  ): Promise<readonly PlaceablePhoto[]> {
    const cover = coverPlaceOf(product);
    // What cannot be measured stays unknown.
    const tried = new Set<string>();
    let measured = photos;
    for (let round = 1; round <= MOST_ROUNDS; round++) {
      const unknown = coverPhotosToMeasure(measured, cover, round);
      const next = unknown.filter(({ id }) => !tried.has(id));
      if (next.length === 0) break;
      for (const { id } of next) tried.add(id);
      measured = await this.withMeasures(measured, next, LOOK);
    }
    return measured;
  }

  private async withMeasures(
    photos: readonly PlaceablePhoto[],
    candidates: readonly PlaceablePhoto[],
    measures: Measured,
  ): Promise<readonly PlaceablePhoto[]> {
    const fields = Object.keys(measures) as (keyof PhotoAnalysisData)[];
    const isUnknown = ({ analysisData }: LoadedPhoto) =>
      fields.some((field) => !isDefined(analysisData?.[field]));
    const unknown = candidates.map(({ resource }) => resource).filter(isUnknown);
    if (unknown.length === 0) return photos;
    const analysed = await this.analyse(unknown, Object.values(measures));
    return photos.map((photo) => {
      const analysisData = analysed.get(photo.resource.id) ?? photo.resource.analysisData;
      return { ...photo, resource: { ...photo.resource, analysisData } };
    });
  }

  private async analyse(
    photos: readonly LoadedPhoto[],
    operations: readonly ImageAnalysisOperation[],
  ) {
    const found = new Map<string, LoadedPhoto['analysisData']>();
    try {
      await this.runs.run(() =>
        this.aiBridge
          .analyzeImages$(photos, { operations })
          .forEach(({ id, analysisData }) => found.set(id, analysisData)),
      );
    } catch (error) {
      this.logger.warn(this, 'photos cannot be measured', error);
    }
    return found;
  }
}
