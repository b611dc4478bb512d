import { inject, Injectable } from '@angular/core';
import type { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ProjectPriceDetails } from '@/products/project-price/project-price-details-service';
import { ProductConverter, type ProductFormatConverter } from '../contracts/product-converter';
import { ServiceLoader } from '../entries/service-loader';

/** Moves the open project to another format of its product. */
@Injectable({ providedIn: 'root' })
export class ChangeFormatService {
  private readonly entries = inject(ProductConverter, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async showWarnings(target: ProductData): Promise<AddOnDialogResult> {
    return (await this.converterTo(target)).showWarnings(target);
  }

  async priceIn(target: ProductData): Promise<ProjectPriceDetails | undefined> {
    return (await this.converterTo(target)).priceIn(target);
  }

  async convertProjectTo(target: ProductData): Promise<void> {
    await (await this.converterTo(target)).convertProjectTo(target);
  }

  private converterTo(target: ProductData): Promise<ProductFormatConverter> {
    return this.loader.loadFor(
      this.entries,
      target,
      `No product format converter found for product with key ${target.key}`,
    );
  }
}
