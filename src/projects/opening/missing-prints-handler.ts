import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { partition } from 'es-toolkit';
import {
  assertNonEmpty,
  hasMinLength,
  mostCommonValue,
  type NonEmptyArray,
} from '@/core/util/arrays';
import { minBy } from '@/core/util/collections';
import { markAsChangedByOpening } from '@/model/project/changed-by-opening';
import { ProductAvailability } from '@/model/project/product';
import { isPrinted } from '@/model/project/project-guards';
import type { PhotosProjectModel, StoredPrint } from '@/model/project/stored-project';
import type { PrintArea } from '@/products/catalogue/page-geometry';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { MissingProductDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

type PrintProduct = Pick<StoredPrint, 'productKey' | 'productVariantKey'>;
type SoldPrint = PrintProduct & { readonly area: PrintArea };

/** Prints can be made as something else, so a product that is gone keeps no order closed. */
@Injectable({ providedIn: 'root' })
export class MissingPrintsHandler {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  /** Answers nothing where the order has to stay closed, or shall. */
  async replaceMissingProducts(order: PhotosProjectModel): Promise<PhotosProjectModel | undefined> {
    const { lost, replacements } = await this.findLost(order);
    if (lost.length === 0) return order;
    if (replacements.size < lost.length || lost.some((print) => this.isUnreadable(print))) {
      await this.portalService.openDialog(MissingProductDialog);
      return undefined;
    }
    const photos = order.photos.map((print) => ({ ...print, ...replacements.get(print) }));
    const changed = { ...order, productKey: mostCommonProductKey(photos), photos };
    const ordered = lost.filter(isPrinted);
    // What nobody orders can change at each opening, and is itself again once its product is back.
    if (ordered.length === 0) return changed;
    const isAgreed = await this.confirm(ordered.flatMap((print) => replacements.get(print) ?? []));
    return isAgreed ? markAsChangedByOpening(changed) : undefined;
  }

  /** Whether it can be opened, if need be with other products or once the line is back. */
  async canBeMade(order: PhotosProjectModel): Promise<boolean> {
    const { lost, replacements } = await this.findLost(order);
    return replacements.size === lost.length || lost.some((print) => this.isUnreadable(print));
  }

  private async findLost({ photos }: PhotosProjectModel) {
    const keys = new Set(photos.map(({ productKey }) => productKey));
    await this.productDataRepository.preloadProducts([...keys]);
    const [kept, lost] = partition(photos, (print) => this.isMade(print));
    const replacements = lost.length > 0 ? await this.replacementsFor(lost, kept) : new Map();
    return { lost, replacements };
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

  /** Paper of the same size, else what most others of the order are. */
  private async replacementsFor(
    lost: readonly StoredPrint[],
    kept: readonly StoredPrint[],
  ): Promise<ReadonlyMap<StoredPrint, PrintProduct>> {
    const sold = await this.soldPrints();
    const other = this.findReplacement(kept);
    return new Map(
      lost.flatMap((print) => {
        const sameSize = sold.filter(({ area }) => isSizeOf(area, print));
        // The paper that follows the photo prints what was cut just as well.
        const closest = minBy(sameSize, ({ area: { width } }) => width.from - width.to);
        const replacement = closest ?? other;
        if (!replacement) return [];
        const { productKey, productVariantKey } = replacement;
        return [[print, { productKey, productVariantKey }] as const];
      }),
    );
  }

  private async soldPrints(): Promise<readonly SoldPrint[]> {
    const keys = this.productMetadataRepository
      .getAllProductKeys()
      .filter((key) => this.isPrintOnSale(key));
    await this.productDataRepository.preloadProducts(keys);
    return keys.flatMap((productKey) => {
      const product = this.productDataRepository.getCachedProduct(productKey);
      return (product?.productVariants ?? []).flatMap(({ key: productVariantKey, contentArea }) => {
        const area = contentArea ?? product?.contentArea;
        return area ? [{ productKey, productVariantKey, area }] : [];
      });
    });
  }

  private isPrintOnSale(productKey: string): boolean {
    const { type, status } = this.productMetadataRepository.getProductMetadata(productKey);
    return type === 'photos' && status === 'Active';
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

  private async confirm(replacements: readonly PrintProduct[]): Promise<boolean> {
    const textOf = (key: string, values?: object): string =>
      this.translateService.instant(key, values);
    const names = replacements.map(
      ({ productKey }) =>
        this.productMetadataRepository.getProductMetadata(productKey).displayInfo.name,
    );
    const values = { count: replacements.length, product: [...new Set(names)].join(', ') };
    const answer = await this.portalService.openDialog(ConfirmDialogComponent, {
      title: textOf('PROJECTS.PRINT_FORMAT_MISSING.TITLE'),
      text: textOf('PROJECTS.PRINT_FORMAT_MISSING.INFO', values),
      cancelLabel: textOf('COMMON.CANCEL'),
      confirmLabel: textOf('COMMON.CONTINUE'),
    });
    return answer === ConfirmDialogResult.CONFIRMED;
  }
}

/** Orders note the longest paper that a print can have, lying or standing. */
function isSizeOf({ width, height }: PrintArea, { bounds }: StoredPrint): boolean {
  const sides = [bounds.width, bounds.height].toSorted((a, b) => b - a);
  return [width.to, height].every((length, index) => Math.abs(length - (sides[index] ?? 0)) < 0.5);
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
