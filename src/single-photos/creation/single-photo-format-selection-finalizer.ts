import { inject, Injectable } from '@angular/core';
import { remembersFor } from '@/core/state/memories';
import { hasSingleElement } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { PHOTO_FORMATS, type PhotoFormat } from '@/model/photo-formats';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';
import type { ProductConfigurationFinalizer } from '@/products/selection/product-configuration-finalizer';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { PortalService } from '@/ui/portal/portal-service';
import { PhotoFormatSelectionDialogComponent } from '../format-selection/photo-format-selection-dialog';
import { findProductVariant } from '../model/product-specification';

/** Asks how new prints are cut, where there is a choice. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoFormatSelectionFinalizer implements ProductConfigurationFinalizer {
  private readonly portalService = inject(PortalService);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private chosenFormat: PhotoFormat | undefined;

  constructor() {
    remembersFor('coming-project', () => (this.chosenFormat = undefined));
  }

  async postProductConfiguration(product: ProductData): Promise<boolean> {
    const variant = await this.selectProductVariant(product);
    if (!variant) return false;
    this.selectedProductPersistor.setSelectedProduct(product, variant);
    return true;
  }

  private async selectProductVariant(product: ProductData): Promise<ProductVariant | undefined> {
    const { productVariants } = product;
    if (hasSingleElement(productVariants)) return productVariants[0];
    const format = await this.portalService.openDialog(PhotoFormatSelectionDialogComponent, {
      confirmText: 'PHOTO_FORMAT_SELECTION.CONTINUE_TO_IMAGE_SELECTION',
      product,
      initialSelection: this.chosenFormat,
    });
    if (!format) return undefined;
    this.chosenFormat = PHOTO_FORMATS.find(({ type }) => type === format);
    const variant = findProductVariant(product, format);
    assertDefined(variant);
    return variant;
  }
}
