import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { vi } from 'vitest';
import { AppVersion } from '@/core/app-version';
import { VersionApi } from '@/core/platform-services/version-api';
import { setAppTenantAndLocale } from '@/core/tenant';
import type { ProductPrice } from '@/model/valid-prices';
import { DesignerOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { ProductSelectionModel } from '../catalogue/catalogue-model';
import type { ProductData } from '../catalogue/product-data';
import { provideProducts } from '../provide-products';

interface Shop {
  readonly catalogue: ProductSelectionModel;
  readonly productData?: readonly ProductData[];
  readonly prices?: readonly ProductPrice[];
  /** Whatever else the shop delivers, by its id. */
  readonly otherResources?: Readonly<Record<string, unknown>> | undefined;
  readonly providers?: readonly (Provider | EnvironmentProviders)[];
}

/** The products as the application has them after a download from the given shop. */
export async function startProducts({
  catalogue,
  productData = [],
  prices = [],
  otherResources = {},
  providers = [],
}: Shop) {
  const resources = new Map<string, unknown>([
    ['products-selection-json-1.15-de_AT', catalogue],
    ['prices-1.15', { products: prices }],
    ['predefined-styles', []],
    ['predefined-color-combinations', []],
    ...productData.map((data): [string, unknown] => [`product-data-${data.key}-1.15-de_AT`, data]),
    ...Object.entries(otherResources),
  ]);
  const getJsonResourceContent = vi.fn((id: string) =>
    resources.has(id)
      ? Promise.resolve(JSON.parse(JSON.stringify(resources.get(id))) as unknown)
      : Promise.reject(new Error(`There is no resource ${id}`)),
  );
  setAppTenantAndLocale('AT', 'de_AT');
  TestBed.configureTestingModule({
    providers: [
      provideProducts(),
      provideTranslateService(),
      { provide: VersionApi, useValue: { appVersion: new AppVersion('1.15.2') } },
      {
        provide: StaticResourceService,
        useValue: {
          getJsonResourceContent,
          getResourceVersion: () => 7,
          getResourceUrl: (id: string) => Promise.resolve(`/${id}.svg`),
        },
      },
      ...providers,
    ],
  });
  const loadResources = async () => {
    const loaders = TestBed.inject(DesignerOnPostResourceDownload);
    await Promise.all(loaders.map((loader) => loader.onPostResourceDownload()));
  };
  await loadResources();
  return { getJsonResourceContent, resources, loadResources };
}
