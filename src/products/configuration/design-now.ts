import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProductMetadata } from '../catalogue/catalogue-model';
import { canBeDesigned } from '../design-mode/offered-edit-modes-query';

/** The way from a product into its design, or the reason why there is none today. */
@Component({
  selector: 'lv-design-now',
  imports: [TranslatePipe],
  template: `
    @if (isInactive()) {
      <p>{{ 'PRODUCTS.AVAILABLE_SOON' | translate }}</p>
    }
    @if (canBeDesigned()) {
      <button type="button" lv-button-primary [disabled]="isInactive()" (click)="designNow.emit()">
        {{ 'DASHBOARD.DESIGN_NOW' | translate }}
      </button>
    } @else if (canBeDesigned() === false && !isInactive()) {
      <p>{{ 'PRODUCTS.DESIGN_OPENS_SOON' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: flex-end;
      min-height: 48px;
    }

    @media (width < 800px) {
      button {
        flex: 1;
      }
    }

    p {
      text-align: end;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);

      &:only-child {
        flex: 1;
        text-align: center;
      }
    }
  `,
})
export class DesignNow {
  readonly product = input.required<Pick<ProductMetadata, 'key' | 'status'>>();
  readonly designNow = output();

  protected readonly isInactive = computed(() => this.product().status === 'Inactive');
  protected readonly canBeDesigned = canBeDesigned(computed(() => this.product().key));
}
