import { inject, Injectable } from '@angular/core';
import { keptList } from '@/core/state/kept-list';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { shownImages } from '@/projects/paged-projects/raised-titles';
import {
  assignPageResourcesToDesignRegions,
  type OverviewPageLayout,
} from '@/rendering/pages/overview-page-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

/** The covers and spreads of the open book. Those that look the same stay the same objects. */
@Injectable({ providedIn: 'root' })
export class PhotobookPagesQuery {
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly images = shownImages(this.projectQuery.project);

  readonly pages = keptList((): readonly OverviewPageLayout[] => {
    const project = this.projectQuery.project();
    const selected = this.selectedProductQuery.selectedProductAndVariant();
    if (!project?.layout || !selected) return [];
    const { product, productVariant } = selected;
    return assignPageResourcesToDesignRegions(
      project.layout,
      product,
      productVariant?.contentAreas ?? product.contentAreas,
      this.images(),
      project.sections,
    );
  });
}
