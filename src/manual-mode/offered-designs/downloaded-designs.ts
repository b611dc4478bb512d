import { computed, inject, type Signal, signal } from '@angular/core';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import { OnDemandCategoriesService } from '@/resources/on-demand/on-demand-categories-service';

interface Design {
  readonly bundleId: string;
  readonly categories: readonly string[];
}

interface DesignOptions<Bundle> {
  /** Those of one kind, as the query of all bundles has them. */
  readonly bundles: {
    readonly downloadedBundles: (
      category: Signal<ResourceCategoryFilter | undefined>,
      productKey: Signal<string | undefined>,
    ) => Signal<readonly Bundle[]>;
  };
  /** To be asked where signals are followed. */
  readonly isOffered?: (bundle: Bundle) => boolean;
  /** How often the project shows each one. */
  readonly usageCounts: () => ReadonlyMap<string, number>;
}

const EVERYTHING = signal(undefined).asReadonly();

/** What a gallery offers of the designs on the device. To be made in an injection context. */
export class DownloadedDesigns<Bundle extends Design> {
  private readonly categoriesService = inject(OnDemandCategoriesService);

  readonly all: Signal<readonly Bundle[]>;
  readonly categories = computed(() => this.categoriesService.sortedCategories(this.all()));
  private readonly sorted = computed(() =>
    this.categoriesService.sortBundlesByCategories(this.all()),
  );

  constructor(private readonly options: DesignOptions<Bundle>) {
    this.all = this.offered(EVERYTHING);
  }

  ofCategory(category: Signal<ResourceCategoryFilter>): Signal<readonly Bundle[]> {
    const bundlesOfCategory = this.offered(category);
    return computed(() => {
      if (category() === 'ALL') return this.sorted();
      if (category() === 'USED') {
        return this.sorted().filter(({ bundleId }) => this.isUsed(bundleId));
      }
      return bundlesOfCategory();
    });
  }

  private isUsed(bundleId: string): boolean {
    return this.options.usageCounts().has(bundleId);
  }

  private offered(category: Signal<ResourceCategoryFilter | undefined>) {
    const { bundles, isOffered = () => true } = this.options;
    const downloaded = bundles.downloadedBundles(category, EVERYTHING);
    return computed(() => downloaded().filter(isOffered));
  }
}
