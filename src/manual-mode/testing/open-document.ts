import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { vi } from 'vitest';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductPriceCalculators } from '@/products/prices/product-price-calculator';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { StaticResourceService } from '@/resources/static-resource-service';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import { ProjectPhotosStore } from '../document/project-photos';
import type { ManualModeData } from '../document/state';
import { ManualModePersistor } from '../document/store';
import { book, calendar, poster, singlePageBook } from './hand-made-products';

const products = new Map(
  [book, singlePageBook, calendar, poster].map((product) => [product.key, product]),
);

/** The photos of the sample documents, of 4000 × 3000 pixels each. */
export const galleryPhotos = ['lake', 'boat', 'hill'].map((id) =>
  photoResourceMapper.toBackend(newPhotoResource(id)),
);

/** Answers with what the analytics service is told. */
export function openDocument(
  document: ManualModeData,
  providers: readonly (Provider | EnvironmentProviders)[] = [],
) {
  const trackAndLogEvent = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AnalyticsService, useValue: { trackAndLogEvent } },
      {
        provide: PlatformInformationService,
        useValue: {
          isDesktopNative: () => false,
          isMobileNative: () => false,
          isSafariMobile: () => false,
        },
      },
      {
        provide: ProductDataRepository,
        useValue: {
          getCachedProduct: (key: string) => products.get(key),
          getProduct: (key: string) => Promise.resolve(products.get(key)),
          getProductOptional: (key: string) => Promise.resolve(products.get(key)),
        },
      },
      { provide: StaticResourceService, useValue: {} },
      { provide: VersionApi, useValue: {} },
      { provide: ProductPriceCalculators, useValue: [] },
      { provide: LvCurrencyPipe, useValue: { transform: String } },
      provideTranslateService(),
      ...providers,
    ],
  });
  TestBed.inject(ProjectPhotosStore).set(galleryPhotos);
  TestBed.inject(ManualModePersistor).setState(document);
  return { trackAndLogEvent };
}
