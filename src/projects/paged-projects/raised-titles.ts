import { computed, inject, type Signal } from '@angular/core';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { rememberByObject } from '@/core/util/remember';
import type { PlaceableResource } from '@/model/project/library';
import type { FrontendProject } from '@/model/project/project';
import { LibraryQuery } from '@/photos/library/library-query';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';

/** What the pages of the open project show. To be called in an injection context. */
export function shownImages(project: Signal<FrontendProject | undefined>) {
  const libraryQuery = inject(LibraryQuery);
  const selectedProductQuery = inject(SelectedProductQuery);
  const addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  const color = computed(() => {
    const product = selectedProductQuery.selectedProduct();
    const addOns = project()?.selectedAddOns ?? [];
    return product && addOnOptionsQuery.raisedPrintOptionOf(product, addOns)?.color;
  });
  const asPrinted = computed(() => inRaisedPrint(color()));
  return computed(() => {
    const show = asPrinted();
    return new Map([...libraryQuery.imagesMap()].map(([id, entry]) => [id, show(entry)]));
  });
}

/** Shows raised titles in the colour of their print. The shop gets them as they were written. */
export const inRaisedPrint = (fontColor: string | undefined) =>
  rememberByObject((entry: PlaceableResource): PlaceableResource => {
    const { resource } = entry;
    const isRaised = isSimpleTextResource(resource) && resource.isRaisedPrint;
    return isRaised && fontColor ? { ...entry, resource: { ...resource, fontColor } } : entry;
  });
