import { Component, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconBasket } from '../../icons/common-icons';

/** Callers listen to the clicks of the element itself. */
@Component({
  selector: 'lv-shopping-cart-button',
  imports: [IconBasket, TranslatePipe],
  template: `
    <button type="button" [disabled]="isShoppingCartDisabled()">
      <span class="text">{{ 'SHOPPING_CART.ADD_TO' | translate }}</span>
      <span class="disc"><icon-basket /></span>
    </button>
  `,
  styleUrl: './shopping-cart-button.css',
})
export class ShoppingCartButton {
  readonly isShoppingCartDisabled = input(false);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    host.addEventListener('click', (event) => this.holdBack(event), { capture: true });
  }

  /** Also a click beside the disabled button must not reach the caller. */
  private holdBack(event: Event): void {
    if (this.isShoppingCartDisabled()) event.stopImmediatePropagation();
  }
}
