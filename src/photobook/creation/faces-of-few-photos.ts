import { inject, Injectable } from '@angular/core';
import { AiBridge } from '@/analysis/run/ai-bridge';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ImageAnalysisOperation } from '@/core/platform-services/image-analysis-api';
import type { PlaceablePhoto } from '@/model/project/library';
import type { LoadedPhoto } from '@/model/project/photo';
import { pageCountOf } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

/** Few photos may cover spreads, and the fold must cut no face, whether or not all are analysed. */
@Injectable({ providedIn: 'root' })
@NamedLogger('FacesOfFewPhotos')
export class FacesOfFewPhotos {
  private readonly aiBridge = inject(AiBridge);
  private readonly logger = inject(Logger);

  async withFaces(
    photos: readonly PlaceablePhoto[],
    { productVariants }: ProductData,
  ): Promise<readonly PlaceablePhoto[]> {
    const isUnknown = ({ resource }: PlaceablePhoto) => !resource.analysisData?.face;
    const unknown = photos.filter(isUnknown).map(({ resource }) => resource);
    const fillSmallestBook = photos.length >= Math.min(...productVariants.map(pageCountOf));
    if (fillSmallestBook || unknown.length === 0) return photos;
    const analysed = await this.analyse(unknown);
    return photos.map((photo) => {
      const analysisData = analysed.get(photo.resource.id) ?? photo.resource.analysisData;
      return { ...photo, resource: { ...photo.resource, analysisData } };
    });
  }

  private async analyse(photos: readonly LoadedPhoto[]) {
    const found = new Map<string, LoadedPhoto['analysisData']>();
    const operations = [ImageAnalysisOperation.CLASSIFY_FACE];
    try {
      await this.aiBridge
        .analyzeImages$(photos, { operations })
        .forEach(({ id, analysisData }) => found.set(id, analysisData));
    } catch (error) {
      this.logger.warn(this, 'faces cannot be looked for', error);
    }
    return found;
  }
}
