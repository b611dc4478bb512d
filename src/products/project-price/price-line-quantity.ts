import { Pipe, type PipeTransform } from '@angular/core';
import { ProductQuantityKind, productQuantityKindOf } from '@/model/project/product';
import type { ProjectPriceLine } from './project-price-details-service';

/** How many there are, unless there could only be one. */
@Pipe({ name: 'lvPriceLineQuantity' })
export class LvPriceLineQuantity implements PipeTransform {
  transform(line: ProjectPriceLine): string | undefined {
    const isSingle =
      line.type === 'product' &&
      productQuantityKindOf(line.productType) === ProductQuantityKind.SINGLE;
    return isSingle && line.quantity === 1 ? undefined : `${line.quantity} x`;
  }
}
