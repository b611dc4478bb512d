import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { partition } from 'es-toolkit';
import {
  assertNonEmpty,
  hasMinLength,
  mostCommonValue,
  type NonEmptyArray,
} from '@/core/util/arrays';
import { markAsChangedByOpening } from '@/model/project/changed-by-opening';
import { ProductAvailability } from '@/model/project/product';
import { isPrinted } from '@/model/project/project-guards';
import type { PhotosProjectModel, StoredPrint } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { MissingProductDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

type PrintProduct = Pick<StoredPrint, 'productKey' | 'productVariantKey'>;

/** Prints can be made as something else, so a product that is gone keeps no order closed. */
@Injectable({ providedIn: 'root' })
export class MissingPrintsHandler {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  /** Answers nothing where the order has to stay closed, or shall. */
  async replaceMissingProducts(order: PhotosProjectModel): Promise<PhotosProjectModel | undefined> {
    const keys = new Set(order.photos.map(({ productKey }) => productKey));
    await this.productDataRepository.preloadProducts([...keys]);
    const [kept, lost] = partition(order.photos, (print) => this.isMade(print));
    if (lost.length === 0) return order;
    const replacement = this.findReplacement(kept);
    if (!replacement || lost.some((print) => this.isUnreadable(print))) {
      await this.portalService.openDialog(MissingProductDialog);
      return undefined;
    }
    const photos = order.photos.map((print) =>
      this.isMade(print) ? print : { ...print, ...replacement },
    );
    const changed = { ...order, productKey: mostCommonProductKey(photos), photos };
    const orderedCount = lost.filter(isPrinted).length;
    // What nobody orders can change at each opening, and is itself again once its product is back.
    if (orderedCount === 0) return changed;
    const isAgreed = await this.confirm(orderedCount, replacement);
    return isAgreed ? markAsChangedByOpening(changed) : undefined;
  }

  private isMade({ productKey, productVariantKey }: PrintProduct): boolean {
    const product = this.productDataRepository.getCachedProduct(productKey);
    return product?.productVariants.some(({ key }) => key === productVariantKey) ?? false;
  }

  /** Whether it is still made, only its description could not be loaded. */
  private isUnreadable({ productKey }: PrintProduct): boolean {
    return (
      !this.productDataRepository.getCachedProduct(productKey) &&
      this.productMetadataRepository.getProductMetadataOptional(productKey) !== undefined
    );
  }

  /** What is out for a while could not be ordered, so it comes last. */
  private findReplacement(prints: readonly StoredPrint[]): PrintProduct | undefined {
    const [available, others] = partition(prints, ({ productKey }) => {
      const availability = this.productMetadataRepository.getProductAvailability(productKey);
      return availability === ProductAvailability.AVAILABLE;
    });
    if (hasMinLength(available)) return mostFrequentProduct(available);
    return hasMinLength(others) ? mostFrequentProduct(others) : undefined;
  }

  private async confirm(count: number, { productKey }: PrintProduct): Promise<boolean> {
    const textOf = (key: string, values?: object): string =>
      this.translateService.instant(key, values);
    const { displayInfo } = this.productMetadataRepository.getProductMetadata(productKey);
    const answer = await this.portalService.openDialog(ConfirmDialogComponent, {
      title: textOf('PROJECTS.PRINT_FORMAT_MISSING.TITLE'),
      text: textOf('PROJECTS.PRINT_FORMAT_MISSING.INFO', { count, product: displayInfo.name }),
      cancelLabel: textOf('COMMON.CANCEL'),
      confirmLabel: textOf('COMMON.CONTINUE'),
    });
    return answer === ConfirmDialogResult.CONFIRMED;
  }
}

/** The cuts of a product count together. */
function mostFrequentProduct(prints: NonEmptyArray<StoredPrint>): PrintProduct {
  const productKey = mostCommonProductKey(prints);
  const variantKeys = prints
    .filter((print) => print.productKey === productKey)
    .map(({ productVariantKey }) => productVariantKey);
  return {
    productKey,
    productVariantKey: mostCommonValue(assertNonEmpty(variantKeys)).commonValue,
  };
}

function mostCommonProductKey(prints: readonly StoredPrint[]): string {
  return mostCommonValue(assertNonEmpty(prints.map(({ productKey }) => productKey))).commonValue;
}
