import type { Provider } from '@angular/core';
import { provideAnalysis } from '@/analysis/provide-analysis';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ImageAnalysisApi } from '@/core/platform-services/image-analysis-api';
import type { LoadedPhoto } from '@/model/project/photo';
import { newPhoto } from '@/photos/testing/photo-fixture';
import type { ProductSelectionModel } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { ProjectDevice } from './project-device';

const noBorders = { geocodelist: [] };
const pointDefinition = {
  maxGroupTimeDistance: 0,
  distanceForSmallerTimeDistance: 0,
  groupThresholdSmallerTimeDistance: 0,
  groupThresholdLargerTimeDistance: 0,
  pointThreshold: 0,
  rules: [],
  qualityComponents: [],
};

class NothingFound extends ImageAnalysisApi {
  override analyzeImage = async () => ({});
}

interface PagedProducts {
  readonly products: readonly ProductData[];
  readonly catalogue?: ProductSelectionModel;
  readonly otherResources: Readonly<Record<string, unknown>>;
  readonly providers: readonly Provider[];
}

/** A device on which books or calendars can be made of photos. */
export function newPagedProjectDevice(designed: PagedProducts): ProjectDevice {
  return new ProjectDevice({
    products: designed.products,
    catalogue: designed.catalogue,
    otherResources: {
      'geocode-list-world': noBorders,
      'geocode-list-lv': noBorders,
      'ai-point-definition': pointDefinition,
      ...designed.otherResources,
    },
    providers: [
      ...designed.providers,
      provideAnalysis(),
      { provide: ImageAnalysisApi, useClass: NothingFound },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: vi.fn() } },
      { provide: FontMetadataQuery, useValue: { waitForLoadingToFinish: async () => undefined } },
    ],
  });
}

const DAY = 24 * 60 * 60 * 1000;

/** Taken on days that lie far apart, seven on each. */
export function newPhotos(count: number): LoadedPhoto[] {
  return Array.from({ length: count }, (_, index) => {
    const dateTaken = Date.UTC(2026, 0, 1) + Math.floor(index / 7) * 40 * DAY + index * 60_000;
    return newPhoto(`gallery-${index}`, { exif: { dateTaken } });
  });
}
