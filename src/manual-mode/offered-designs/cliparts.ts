import { computed, inject, Injectable, type Signal } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { DownloadedDesigns } from './downloaded-designs';
import { GallerySelection, type SelectionDirection } from './gallery-selection';
import { ManualModeUsageCountQuery } from './usage-counts';

interface ClipartGalleryState {
  /** By their ids, in the order in which they were selected. */
  readonly selectedClipartBundles: readonly string[];
}

@Injectable({ providedIn: 'root' })
class ManualModeClipartGalleryStore extends Store<ClipartGalleryState> {
  constructor() {
    super('manual-mode-clipart-gallery', 'open-page-based', { selectedClipartBundles: [] });
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeClipartGalleryQuery extends Query<ClipartGalleryState> {
  private readonly usageCounts = inject(ManualModeUsageCountQuery).usageCounts;
  private readonly designs = new DownloadedDesigns({
    bundles: inject(OnDemandBundlesQuery).clipartSignal,
    usageCounts: () => this.usageCounts().clipartBundleIds,
  });

  constructor() {
    super(inject(ManualModeClipartGalleryStore));
  }

  readonly availableCategories = this.designs.categories;
  readonly selectedClipartBundleIds = computed(() => this.state().selectedClipartBundles);
  readonly selectedCliparts = computed(() =>
    this.designs.all().filter(({ bundleId }) => this.selectedClipartBundleIds().includes(bundleId)),
  );

  clipartsOfCategory(
    category: Signal<ResourceCategoryFilter>,
  ): Signal<readonly OnDemandClipartBundle[]> {
    return this.designs.ofCategory(category);
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeClipartGalleryActions {
  private readonly store = inject(ManualModeClipartGalleryStore);
  private readonly selection = new GallerySelection({
    selectedIds: () => this.store.getValue().selectedClipartBundles,
    setSelectedIds: (selectedClipartBundles) => this.store.update({ selectedClipartBundles }),
    limitMessage: {
      key: 'MANUAL_MODE.TOAST.CLIPART_GALLERY_SELECTED_LIMIT',
      countName: 'nof_cliparts',
    },
  });

  setSelectedCliparts(ids: readonly string[], direction?: SelectionDirection): void {
    this.selection.set(ids, direction);
  }

  addSelectedCliparts(ids: readonly string[]): void {
    this.selection.add(ids);
  }

  removeSelectedCliparts(ids: readonly string[]): void {
    this.selection.remove(ids);
  }

  clearSelectedCliparts(): void {
    this.selection.set([]);
  }
}
