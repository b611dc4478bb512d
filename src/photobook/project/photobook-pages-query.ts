import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import { keepEqual } from '@/core/util/equality';
import { LibraryQuery } from '@/photos/library/library-query';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import {
  assignPageResourcesToDesignRegions,
  type OverviewPageLayout,
} from '@/rendering/pages/overview-page-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

type Pages = readonly OverviewPageLayout[];

/** The covers and spreads of the open book. Those that look the same stay the same objects. */
@Injectable({ providedIn: 'root' })
export class PhotobookPagesQuery {
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  private readonly latestPages = computed((): Pages => {
    const project = this.projectQuery.project();
    const selected = this.selectedProductQuery.selectedProductAndVariant();
    if (!project?.layout || !selected) return [];
    const { product, productVariant } = selected;
    return assignPageResourcesToDesignRegions(
      project.layout,
      product,
      productVariant?.contentAreas ?? product.contentAreas,
      this.libraryQuery.imagesMap(),
      project.sections,
    );
  });

  readonly pages = linkedSignal<Pages, Pages>({
    source: this.latestPages,
    computation: (latest, previous) => keepEqual(previous?.value, latest),
  }).asReadonly();
}
