import { Component, computed, inject } from '@angular/core';
import { type ProjectWarning, isPlacedResourceWarning } from '@/model/project-warnings';
import { ValidationErrorBox } from '@/projects/warnings/validation-error-box';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';
import { PrintOrdering } from './print-ordering';
import { PrintPrice } from './print-price';

/** The bar below the prints on large displays: what is wrong, what it costs, the way to order. */
@Component({
  selector: 'lv-single-photos-bottom-info',
  imports: [PrintPrice, ShoppingCartButton, ValidationErrorBox],
  template: `
    <lv-validation-error-box
      [warnings]="warnings()"
      [selected]="selectedWarning()"
      [placeOf]="validationQuery.photoNameOf"
      (selectedChange)="select($event)"
    />
    <lv-single-photos-product-price-promotion />
    <lv-shopping-cart-button (click)="order()" />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      min-height: 72px;
      padding: var(--space-2) var(--space-6);
      border-top: 1px solid var(--color-line);
      background: var(--color-surface);
    }

    lv-validation-error-box {
      margin-right: auto;
    }
  `,
})
export class SinglePhotosBottomInfo {
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly libraryActions = inject(SinglePhotoLibraryActions);
  private readonly ordering = inject(PrintOrdering);
  protected readonly validationQuery = inject(SinglePhotoValidationQuery);
  protected readonly warnings = this.validationQuery.validationErrors;
  protected readonly selectedWarning = computed(() => {
    const photoId = this.libraryQuery.activeWarningPhotoId();
    return this.warnings().find(({ placeableResourceId }) => placeableResourceId === photoId);
  });

  protected async order(): Promise<void> {
    const warning = await this.ordering.openShoppingCart();
    if (warning) this.select(warning);
  }

  protected select(warning: ProjectWarning): void {
    if (!isPlacedResourceWarning(warning)) return;
    this.libraryActions.setActiveWarningPhotoId(warning.placeableResourceId);
  }
}
