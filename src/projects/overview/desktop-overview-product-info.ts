import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProjectWarning } from '@/model/project-warnings';
import { ProductInfoComponent } from '@/products/project-price/product-info';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IconChangeFormat } from '@/ui/icons/photo-icons';
import { GenericBookProjectValidationQuery } from '../paged-projects/validation/generic-book-project-validation-query';
import { ValidationErrorBox } from '../warnings/validation-error-box';
import { OverviewActions } from './overview-actions';
import { OverviewNavigation } from './overview-navigation';
import { GenericBookProjectPriceDetailsQuery } from './project-price-details-query';

/** The bar below the pages on large displays: what is wrong, what it costs, and the way to order. */
@Component({
  selector: 'lv-desktop-overview-product-info',
  imports: [
    IconChangeFormat,
    ProductInfoComponent,
    ShoppingCartButton,
    Tooltip,
    TranslatePipe,
    ValidationErrorBox,
  ],
  template: `
    <lv-validation-error-box
      [warnings]="projectValidationWarnings()"
      [selected]="selectedWarning()"
      [placeOf]="placeOf()"
      (selectedChange)="selectedWarningChange.emit($event)"
    />
    @if (productInfo(); as info) {
      <lv-tooltip [text]="'CHANGE_FORMAT.TITLE' | translate">
        <button type="button" lv-button-unstyled (click)="navigation.openChangeFormat()">
          <icon-change-format />
        </button>
      </lv-tooltip>
      <lv-product-info [productInfo]="info" [projectId]="project()?.id" />
    }
    <lv-shopping-cart-button
      [isShoppingCartDisabled]="isShoppingCartDisabled()"
      (click)="shoppingCartClicked.emit()"
    />
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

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

    lv-tooltip button {
      display: grid;
      place-items: center;
      width: var(--control-height);
      height: var(--control-height);
      border-radius: var(--radius-sm);

      &:hover {
        background: var(--color-hover);
      }
    }
  `,
})
export class DesktopOverviewProductInfo {
  readonly isShoppingCartDisabled = input(false);
  readonly selectedWarning = input<ProjectWarning>();
  readonly placeOf = input.required<(warning: ProjectWarning) => string>();
  readonly selectedWarningChange = output<ProjectWarning>();
  readonly shoppingCartClicked = output();

  protected readonly project = inject(OverviewActions).project;
  protected readonly navigation = inject(OverviewNavigation);
  protected readonly productInfo = inject(GenericBookProjectPriceDetailsQuery).productInfo;
  protected readonly projectValidationWarnings = inject(GenericBookProjectValidationQuery)
    .projectValidationWarnings;
}
