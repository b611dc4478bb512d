import { inject, Injectable } from '@angular/core';
import { endMemoriesOf, resetProjectState } from '@/core/state/memories';
import { Store } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import type { AddOnOption } from '@/model/project/project';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import type { ProductData } from '../catalogue/product-data';
import { SelectedProductPersistor, SelectedProductQuery } from './selected-product-store';

interface ComingProductState {
  /** Absent until the customer begins with the design. */
  readonly designedKey: string | undefined;
  /** Whether the customer has been in the catalogue since, and not only stepped back. */
  readonly isChosenAnew: boolean;
  /** What was chosen on the pages of products, by their keys, and not taken into the design yet. */
  readonly configured: Readonly<Record<string, readonly AddOnOption[]>>;
}

@Injectable({ providedIn: 'root' })
class ComingProductStore extends Store<ComingProductState> {
  constructor() {
    super('coming-product', 'coming-project', {
      designedKey: undefined,
      isChosenAnew: false,
      configured: {},
    });
  }
}

/** The product that the next project is made of. What was chosen last holds, none included. */
@Injectable({ providedIn: 'root' })
export class ComingProduct {
  private readonly store = inject(ComingProductStore);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly productGroupRepository = inject(ProductGroupRepository);

  addOnsFor(productKey: string): readonly AddOnOption[] {
    const configured = this.store.state().configured[productKey];
    if (configured) return configured;
    const isDesigned = this.selectedProductQuery.selectedProduct()?.key === productKey;
    return isDesigned ? this.selectedProductQuery.selectedAddOns() : [];
  }

  configure(productKey: string, addOns: readonly AddOnOption[]): void {
    const { configured } = this.store.getValue();
    this.store.update({ configured: { ...configured, [productKey]: addOns } });
  }

  chooseAnew(): void {
    this.store.update({ isChosenAnew: true });
  }

  /** For another product all begins anew, for the same one only its design. */
  design(product: ProductData, addOns: readonly AddOnOption[]): void {
    const { designedKey, isChosenAnew } = this.store.getValue();
    const isAnother = !designedKey || this.groupOf(designedKey) !== this.groupOf(product.key);
    transaction(() => {
      if (isAnother) endMemoriesOf('coming-project');
      // What was designed while photos were analysed lies where open projects have their design.
      if (isAnother || isChosenAnew) resetProjectState();
      this.selectedProductPersistor.setSelectedProduct(product);
      this.selectedProductPersistor.setSelectedProductAddOns(addOns);
      this.store.update({
        designedKey: product.key,
        isChosenAnew: false,
        configured: {},
      });
    });
  }

  private groupOf(productKey: string): string {
    const group = this.productGroupRepository.getProductGroupByProductOptional(productKey);
    return group?.productGroupId ?? productKey;
  }
}
