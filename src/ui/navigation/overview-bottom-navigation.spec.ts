import { Component, signal } from '@angular/core';
import { show } from '../testing/show';
import { OverviewBottomNavigation } from './overview-bottom-navigation';

describe('bottom navigation of an overview', () => {
  @Component({
    imports: [OverviewBottomNavigation],
    template: `
      <lv-overview-bottom-navigation
        [isDesignDisabled]="disabled()"
        [isShoppingCartDisabled]="disabled()"
        (organizeClicked)="heard.push('STRUCTURE.NAME')"
        (designClicked)="heard.push('DESIGN.NAME')"
        (manualModeClicked)="heard.push('MANUAL.NAME')"
        (shoppingCartClicked)="heard.push('SHOPPING_CART.ADD_TO')"
      />
    `,
  })
  class Owner {
    readonly disabled = signal(false);
    readonly heard: string[] = [];
  }

  it('tells which way was chosen, as long as it is open', async () => {
    const { owner, element, settle } = await show(Owner);
    const buttons = Array.from(element.querySelectorAll('button'));
    const press = () => buttons.forEach((button) => button.click());
    press();
    expect(owner.heard).toEqual(buttons.map(({ textContent }) => textContent.trim()));
    owner.disabled.set(true);
    await settle();
    press();
    expect(owner.heard.slice(4)).toEqual(['STRUCTURE.NAME', 'MANUAL.NAME']);
  });
});
