import type { Provider, ProviderToken } from '@angular/core';
import { injectWhenCalled } from '@/core/inject-when-called';
import type { ProductData } from '../catalogue/product-data';
import {
  type ProductConfigurationFinalizer,
  type ProductConfigurationFinalizerEntry,
  ProductConfigurationFinalizers,
} from '../selection/product-configuration-finalizer';
import { type ProjectCreator, type ProjectCreatorEntry, ProjectCreators } from './project-creator';

export interface ProjectCreation {
  readonly supportsProduct: (product: ProductData) => boolean;
  readonly loadCreator: () => Promise<ProviderToken<ProjectCreator>>;
  /** Absent where the customer can go on as soon as the product is configured. */
  readonly loadFinalizer?: () => Promise<ProviderToken<ProductConfigurationFinalizer>>;
}

/**
 * Registers how products of one type become projects. It belongs to the providers of the root;
 * the area's own code comes when the customer begins a project:
 *
 * ```ts
 * provideProjectCreation({
 *   supportsProduct: isCalendarProduct,
 *   loadFinalizer: async () => (await import('./start-date-finalizer')).StartDateFinalizer,
 *   loadCreator: async () => (await import('./calendar-creator')).CalendarCreator,
 * })
 * ```
 *
 * Both classes are `providedIn: 'root'`.
 */
export function provideProjectCreation(creation: ProjectCreation): Provider[] {
  return [
    { provide: ProjectCreators, useFactory: () => creatorEntry(creation), multi: true },
    {
      provide: ProductConfigurationFinalizers,
      useFactory: () => finalizerEntry(creation),
      multi: true,
    },
  ];
}

function creatorEntry({ supportsProduct, loadCreator }: ProjectCreation): ProjectCreatorEntry {
  const creator = injectWhenCalled(loadCreator);
  return {
    supportsProduct,
    createProject: async (request) => (await creator()).createProject(request),
    initializeAnalysisDesignSettings: async () =>
      (await creator()).initializeAnalysisDesignSettings(),
  };
}

function finalizerEntry({
  supportsProduct,
  loadFinalizer,
}: ProjectCreation): ProductConfigurationFinalizerEntry {
  if (!loadFinalizer) {
    return { supportsProduct, postProductConfiguration: () => Promise.resolve(true) };
  }
  const finalizer = injectWhenCalled(loadFinalizer);
  return {
    supportsProduct,
    postProductConfiguration: async (product) =>
      (await finalizer()).postProductConfiguration(product),
  };
}
