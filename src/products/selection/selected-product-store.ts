import { computed, inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { mapValue, valueOf$ } from '@/core/state/value-observable';
import { assertDefined } from '@/core/util/assertions';
import { deepEqual } from '@/core/util/equality';
import type { AddOnOption } from '@/model/project/project';
import type { ProductData, ProductVariant } from '../catalogue/product-data';

interface SelectedProductState {
  readonly product: ProductData | undefined;
  readonly productVariant: ProductVariant | undefined;
  readonly productAddOns: readonly AddOnOption[];
}

export interface SelectedProductAndVariant {
  readonly product: ProductData;
  readonly productVariant: ProductVariant | undefined;
}

export enum AddOnChange {
  Changed = 0,
  Equal = 1,
}

@Injectable({ providedIn: 'root' })
export class SelectedProductStore extends Store<SelectedProductState> {
  constructor() {
    super('selectedProduct', 'open-project', {
      product: undefined,
      productVariant: undefined,
      productAddOns: [],
    });
  }

  /** Keeps the product, which the screens go on asking for until they are gone. */
  override reset(): void {
    this.update({ productAddOns: [] });
  }
}

@Injectable({ providedIn: 'root' })
export class SelectedProductPersistor {
  private readonly store = inject(SelectedProductStore);

  /** Leaves the add-ons as they are. */
  setSelectedProduct(product: ProductData | undefined, productVariant?: ProductVariant): void {
    this.store.update({ product, productVariant: product && productVariant });
  }

  setSelectedProductAddOns(productAddOns: readonly AddOnOption[]): AddOnChange {
    if (deepEqual(this.store.getValue().productAddOns, productAddOns)) return AddOnChange.Equal;
    this.store.update({ productAddOns });
    return AddOnChange.Changed;
  }
}

/** The product that is being configured or designed. */
@Injectable({ providedIn: 'root' })
export class SelectedProductQuery extends Query<SelectedProductState> {
  constructor() {
    super(inject(SelectedProductStore));
  }

  readonly selectedProduct$ = valueOf$(this, 'product');
  readonly selectedProduct = selectSignal(this, ({ product }) => product);

  readonly requireSelectedProduct = computed(() => {
    const product = this.selectedProduct();
    assertDefined(product, 'Tried to query selected product but none is selected');
    return product;
  });

  readonly selectedProductAndVariant$ = valueOf$(this, ['product', 'productVariant']).pipe(
    mapValue(productAndVariant),
  );
  readonly selectedProductAndVariant = selectSignal(this, productAndVariant);

  readonly selectedAddOns$ = valueOf$(this, 'productAddOns');
  readonly selectedAddOns = selectSignal(this, ({ productAddOns }) => productAddOns);

  getSelectedProduct(): ProductData {
    const { product } = this.getValue();
    assertDefined(product);
    return product;
  }
}

function productAndVariant({
  product,
  productVariant,
}: Pick<SelectedProductState, 'product' | 'productVariant'>):
  SelectedProductAndVariant | undefined {
  return product && { product, productVariant };
}
