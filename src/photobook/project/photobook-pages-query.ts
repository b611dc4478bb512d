import { computed, inject, Injectable } from '@angular/core';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { keptList } from '@/core/state/kept-list';
import { rememberByObject } from '@/core/util/remember';
import type { PlaceableResource } from '@/model/project/library';
import { LibraryQuery } from '@/photos/library/library-query';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import {
  assignPageResourcesToDesignRegions,
  type OverviewPageLayout,
} from '@/rendering/pages/overview-page-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

/** The covers and spreads of the open book. Those that look the same stay the same objects. */
@Injectable({ providedIn: 'root' })
export class PhotobookPagesQuery {
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  private readonly raisedPrintColor = computed(() => {
    const product = this.selectedProductQuery.selectedProduct();
    const addOns = this.projectQuery.project()?.selectedAddOns ?? [];
    return product && this.addOnOptionsQuery.raisedPrintOptionOf(product, addOns)?.color;
  });
  private readonly asPrinted = computed(() => inRaisedPrint(this.raisedPrintColor()));
  private readonly images = computed(() => {
    const asPrinted = this.asPrinted();
    return new Map([...this.libraryQuery.imagesMap()].map(([id, entry]) => [id, asPrinted(entry)]));
  });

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

/** Shows raised titles in the colour of their print. The shop gets them as they were written. */
const inRaisedPrint = (fontColor: string | undefined) =>
  rememberByObject((entry: PlaceableResource): PlaceableResource => {
    const { resource } = entry;
    const isRaised = isSimpleTextResource(resource) && resource.isRaisedPrint;
    return isRaised && fontColor ? { ...entry, resource: { ...resource, fontColor } } : entry;
  });
