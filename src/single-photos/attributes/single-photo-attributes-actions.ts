import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { assertDefined } from '@/core/util/assertions';
import type { PhotoFormatType } from '@/model/photo-formats';
import { attributeValueOf } from '@/model/project/product';
import type { SelectedAttribute } from '@/products/attributes/product-selectable-attribute-repository';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ToastService } from '@/ui/toast/toast-service';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { SinglePhotoLibraryStore } from '../library/single-photo-library-store';
import { placementForNextCut } from '../model/print-geometry';
import {
  findProductVariant,
  PRINT_CUT_TYPE_KEY,
  type ProductSpecification,
  ProductSpecificationFactory,
} from '../model/product-specification';
import { isSelected, type SinglePhotoEntry } from '../model/single-photo';
import { isSelection } from './common-attributes';
import { SinglePhotoAttributesQuery } from './single-photo-attributes-query';
import { SoldOutPrints } from './sold-out-prints';

export interface PrintChanges {
  /** What is not chosen stays as each print has it. */
  readonly attributes?: readonly SelectedAttribute[];
  readonly format?: PhotoFormatType | undefined;
}

/** Moves prints to other products: another size, surface or cut. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoAttributesActions {
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly libraryStore = inject(SinglePhotoLibraryStore);
  private readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly soldOutPrints = inject(SoldOutPrints);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  updateCurrentProjectAttributes(changes: PrintChanges): Promise<boolean> {
    return this.updateAttributes(
      this.libraryQuery.getAll().map(({ id }) => id),
      changes,
    );
  }

  /**
   * Changes all prints or, when one that is ordered would become something that is sold out, none.
   * Others stay what they are then.
   */
  async updateAttributes(ids: readonly string[], changes: PrintChanges): Promise<boolean> {
    const entries = this.libraryQuery.getMany(ids);
    const replacements = new Map<string, ProductSpecification>();
    for (const { productSpecification: present } of entries) {
      if (replacements.has(present.variantKey)) continue;
      const next = await this.getMatchingProductSpecification(present, changes);
      const isSoldOut = next.key !== present.key && this.soldOutPrints.isSoldOut(next);
      const barred = isSoldOut ? entries.filter((entry) => isOrderedAs(entry, present)) : [];
      if (barred.length > 0) {
        this.soldOutPrints.tell(barred.map(() => next));
        return false;
      }
      replacements.set(present.variantKey, isSoldOut ? present : next);
    }
    // They may have been edited while the catalogue was read.
    const changed = this.libraryQuery.getMany(ids).map((entry) => {
      const next = replacements.get(entry.productSpecification.variantKey);
      return next ? withSpecification(entry, next) : entry;
    });
    this.libraryStore.upsert(changed);
    this.tellUnchanged(changed.filter(isSelected), changes);
    return true;
  }

  private async getMatchingProductSpecification(
    present: ProductSpecification,
    { attributes = [], format = present.printFormat }: PrintChanges,
  ): Promise<ProductSpecification> {
    const { key } = this.attributesQuery.matchingProduct(present, attributes);
    const product = await this.productDataRepository.getProduct(key);
    const variant = findProductVariant(product, format);
    assertDefined(
      variant,
      `No product variant with attribute '${PRINT_CUT_TYPE_KEY}' equal to ${format}`,
    );
    return ProductSpecificationFactory.fromProduct(product, variant);
  }

  private tellUnchanged(
    prints: readonly SinglePhotoEntry[],
    { attributes = [] }: PrintChanges,
  ): void {
    const unchanged = prints.filter(({ productSpecification: { key } }) => {
      const product = this.productMetadataRepository.getProductMetadata(key);
      return attributes.some(
        (choice) =>
          isSelection(choice) &&
          attributeValueOf(product, choice.attribute.key) !== choice.selectedValue.value,
      );
    });
    if (unchanged.length === 0) return;
    const values = { nof_images: unchanged.length };
    const message: unknown = this.translateService.instant('SINGLE_PHOTOS.NOT_SOLD_SO', values);
    this.toastService.displayMessage(String(message));
  }
}

function isOrderedAs(entry: SinglePhotoEntry, { variantKey }: ProductSpecification): boolean {
  return isSelected(entry) && entry.productSpecification.variantKey === variantKey;
}

function withSpecification(entry: SinglePhotoEntry, next: ProductSpecification): SinglePhotoEntry {
  const { photo, productSpecification: present } = entry;
  if (next.variantKey === present.variantKey) return entry;
  if (next.printFormat === present.printFormat) return { ...entry, productSpecification: next };
  const imagePlacement = placementForNextCut(photo.imagePlacement, present, photo.resource.exif);
  return { ...entry, productSpecification: next, photo: { ...photo, imagePlacement } };
}
