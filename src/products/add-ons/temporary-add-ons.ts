import { inject, Injectable } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { combineValues$, mapValue, valueOf$ } from '@/core/state/value-observable';
import { deepEqual } from '@/core/util/equality';
import type { AddOnOption } from '@/model/project/project';
import {
  AddOnChange,
  SelectedProductPersistor,
  SelectedProductQuery,
} from '../selection/selected-product-store';
import { AddOnType, ProductAddOnOptionsQuery } from './add-on-option-store';

interface TemporaryAddOnsState {
  /** Absent while the customer has changed nothing. */
  readonly selectedAddOns: readonly AddOnOption[] | undefined;
}

/** Holds a change of add-ons until the customer applies it. */
@Injectable({ providedIn: 'root' })
class TemporaryAddOnsStore extends Store<TemporaryAddOnsState> {
  constructor() {
    super('temporary-add-ons', 'open-project', { selectedAddOns: undefined });
  }
}

@Injectable({ providedIn: 'root' })
export class TemporaryAddOnsPersistor {
  private readonly store = inject(TemporaryAddOnsStore);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);

  setSelectedAddOns(selectedAddOns: readonly AddOnOption[]): void {
    this.store.update({ selectedAddOns });
  }

  persist(selectedAddOns: readonly AddOnOption[]): AddOnChange {
    const change = this.selectedProductPersistor.setSelectedProductAddOns(selectedAddOns);
    if (change === AddOnChange.Changed) this.reset();
    return change;
  }

  reset(): void {
    this.store.reset();
  }
}

@Injectable({ providedIn: 'root' })
export class TemporaryAddOnsQuery extends Query<TemporaryAddOnsState> {
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  constructor() {
    super(inject(TemporaryAddOnsStore));
  }

  readonly changedSelectedAddOns$ = valueOf$(this, 'selectedAddOns');

  readonly selectedAddOns$ = combineValues$([
    this.changedSelectedAddOns$,
    this.selectedProductQuery.selectedAddOns$,
  ]).pipe(mapValue(([changed, stored]) => changed ?? stored));

  readonly selectedRaisedPrintOption$ = combineValues$([
    this.selectedProductQuery.selectedProduct$,
    this.selectedAddOns$,
  ]).pipe(
    mapValue(
      ([product, selected]) =>
        product && this.productAddOnOptionsQuery.raisedPrintOptionOf(product, selected),
    ),
  );

  readonly hasChanges$ = combineValues$([
    this.selectedAddOns$,
    this.selectedProductQuery.selectedAddOns$,
  ]).pipe(mapValue(([shown, stored]) => !deepEqual(shown, stored)));
}

@Injectable({ providedIn: 'root' })
export class TemporaryAddOnsActions {
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  setSelectedRaisedPrintOption(option: AddOnOption | undefined): void {
    const product = this.selectedProductQuery.getSelectedProduct();
    const { selectedAddOns = [] } = this.temporaryAddOnsQuery.getValue();
    const others = selectedAddOns.filter(({ productKey }) => {
      const type = this.productAddOnOptionsQuery.getTypeOf(product, productKey);
      return type !== AddOnType.RaisedPrintAddOn;
    });
    this.temporaryAddOnsPersistor.setSelectedAddOns(option ? [...others, option] : others);
  }
}

@Injectable({ providedIn: 'root' })
export class ProductAddOnRaisedPrintQuery {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  readonly isRaisedPrintAvailable$ = inject(SelectedProductQuery).selectedProduct$.pipe(
    mapValue((product) => {
      const type = AddOnType.RaisedPrintAddOn;
      const offered = product
        ? this.productAddOnOptionsQuery.availableAddOnOptionsOfType(product, type)
        : [];
      return offered.length > 0;
    }),
  );
}
