import { Component, signal } from '@angular/core';
import { show } from '../../testing/show';
import { ShoppingCartButton } from './shopping-cart-button';

describe('shopping cart button', () => {
  @Component({
    imports: [ShoppingCartButton],
    template: `
      <lv-shopping-cart-button [isShoppingCartDisabled]="disabled()" (click)="clicks.push(1)" />
    `,
  })
  class Owner {
    readonly disabled = signal(true);
    readonly clicks: number[] = [];
  }

  it('lets no click through while it is disabled, also not beside the button', async () => {
    const { owner, element, settle } = await show(Owner);
    const host = element.querySelector('lv-shopping-cart-button') as HTMLElement;
    const text = host.querySelector('.text') as HTMLElement;
    host.click();
    text.click();
    expect(owner.clicks).toEqual([]);
    owner.disabled.set(false);
    await settle();
    text.click();
    expect(owner.clicks).toHaveLength(1);
  });
});
