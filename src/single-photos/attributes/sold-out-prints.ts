import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ProductAvailability } from '@/model/project/product';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ToastService } from '@/ui/toast/toast-service';
import type { ProductSpecification } from '../model/product-specification';

/** Prints that the shop can't make for a while: it would refuse the whole order, and name none. */
@Injectable({ providedIn: 'root' })
export class SoldOutPrints {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  isSoldOut({ key }: ProductSpecification): boolean {
    const availability = this.productMetadataRepository.getProductAvailability(key);
    return availability !== ProductAvailability.AVAILABLE;
  }

  tell(prints: readonly ProductSpecification[]): void {
    const names = prints.map(({ key }) => {
      const product = this.productMetadataRepository.getProductMetadataOptional(key);
      return [product?.displayInfo.name, product?.displayInfo.subName].filter(Boolean).join(', ');
    });
    const values = { product: [...new Set(names)].join(', '), nof_images: prints.length };
    const message: unknown = this.translateService.instant('SINGLE_PHOTOS.SOLD_OUT', values);
    this.toastService.displayMessage(String(message));
  }
}
