import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AddOnType, ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { RaisedPrintSelectorComponent } from '@/products/add-ons/raised-print-selector';
import { TemporaryAddOnsActions, TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';

/** Raised print for the project, where its product is sold with it. */
@Component({
  selector: 'lv-raised-print-choice',
  imports: [RaisedPrintSelectorComponent],
  template: `
    @if (options().length > 0) {
      <lv-raised-print-selector
        [addOnOptions]="options()"
        [isPhotoBookProduct]="isPhotoBookProduct()"
        [selectedAddOnOption]="chosen()"
        (selectedAddOnOptionChange)="actions.setSelectedRaisedPrintOption($event)"
      />
    }
  `,
  styles: ':host { display: contents; }',
})
export class RaisedPrintChoice {
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly product = inject(SelectedProductQuery).selectedProduct;

  readonly isPhotoBookProduct = input(false);

  protected readonly actions = inject(TemporaryAddOnsActions);
  protected readonly chosen = toSignal(inject(TemporaryAddOnsQuery).selectedRaisedPrintOption$);
  protected readonly options = computed(() => {
    const product = this.product();
    if (!product) return [];
    const type = AddOnType.RaisedPrintAddOn;
    return this.addOnOptionsQuery.availableAddOnOptionsOfType(product, type);
  });
}
