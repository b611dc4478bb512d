import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { OverviewBottomNavigation } from '../navigation/overview-bottom-navigation';
import { CarouselV2 } from './carousel/carousel';
import { PreselectionDialog } from './bottom-bars/preselection-dialog';
import { ShoppingCartButton } from './buttons/shopping-cart-button';
import { SidebarListElement } from './lists/sidebar-list-element';

const track = vi.fn();

async function show<Owner>(owner: new () => Owner) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: AnalyticsService, useValue: { trackAndLogEvent: track } },
    ],
  });
  const fixture = TestBed.createComponent(owner);
  await fixture.whenStable();
  return {
    owner: fixture.componentInstance,
    element: fixture.nativeElement as HTMLElement,
    settle: () => fixture.whenStable(),
  };
}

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

describe('entry of a menu', () => {
  @Component({
    imports: [SidebarListElement],
    template: `<lv-sidebar-list-element title="Hilfe" (clicked)="heard.push('entry')" />`,
  })
  class Owner {
    readonly heard: string[] = [];
  }

  it('keeps its click to itself', async () => {
    const { owner, element } = await show(Owner);
    element.addEventListener('click', () => owner.heard.push('menu'));
    element.querySelector('button')?.click();
    expect(owner.heard).toEqual(['entry']);
  });
});

describe('carousel', () => {
  @Component({
    imports: [CarouselV2],
    template: `<lv-carousel-v2 [imageUrls]="pictures()" />`,
  })
  class Owner {
    readonly pictures = signal(['#1', '#2', '#3', '#4', '#5']);
  }

  it('moves the selection through its window and the window along the list', async () => {
    const { owner, element, settle } = await show(Owner);
    const selected = () => element.querySelector('.selected img')?.getAttribute('src');
    const press = async (arrow: string) => {
      element.querySelector<HTMLElement>(`[to=${arrow}] button`)?.click();
      await settle();
      return selected();
    };
    const seen: unknown[] = [];
    for (const arrow of ['next', 'previous']) {
      for (let time = 0; time < 5; time++) seen.push(await press(arrow));
    }
    expect(seen).toEqual(['#2', '#3', '#4', '#5', '#5', '#4', '#3', '#2', '#1', '#1']);

    await press('next');
    owner.pictures.set(['#8', '#9']);
    await settle();
    expect(selected()).toBe('#8');
    owner.pictures.set([]);
    await settle();
    expect(element.querySelectorAll('img, button')).toHaveLength(0);
  });
});

describe('preselection', () => {
  @Component({
    imports: [PreselectionDialog],
    template: `
      <lv-preselection-dialog
        [isManualSelection]="isManual()"
        [minNumberOfPreselectedImages]="10"
        [maxNumberOfPreselectedImages]="100"
        [numberOfPreselectedImages]="count()"
        (continueWithAi)="heard.push('with')"
        (continueWithoutAi)="heard.push('without')"
      />
    `,
  })
  class Owner {
    readonly count = signal(10);
    readonly isManual = signal(false);
    readonly heard: string[] = [];
  }

  it('warns outside the recommended range only', async () => {
    const { owner, element, settle } = await show(Owner);
    const warnings = async (count: number, isManual = false) => {
      owner.count.set(count);
      owner.isManual.set(isManual);
      await settle();
      return Array.from(element.querySelectorAll('.warning p'), (text) => text.textContent);
    };
    expect(await warnings(9)).toEqual(['PRE_SELECTION.SELECTION_TOO_LESS']);
    expect(await warnings(10)).toEqual([]);
    expect(await warnings(100, true)).toEqual([]);
    expect(await warnings(101)).toEqual(['PRE_SELECTION.SELECTION_TOO_MUCH']);
    expect(await warnings(101, true)).toHaveLength(2);
  });

  it('counts each way on before it goes on', async () => {
    const { owner, element } = await show(Owner);
    track.mockImplementation((_marker, event) => owner.heard.push(event as string));
    for (const button of element.querySelectorAll('button')) button.click();
    expect(owner.heard).toEqual(['do_not_sort_out', 'without', 'sort_out', 'with']);
  });
});
