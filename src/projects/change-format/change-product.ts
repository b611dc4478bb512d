import { Location } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { UserSupportFlags } from '@/core/user-support';
import type { ProductData } from '@/products/catalogue/product-data';
import type { SwitchableProductGroup } from '@/products/catalogue/switchable-product-service';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IconAnchorRight, IconArrowDown } from '@/ui/icons/arrow-icons';
import { IconWarningBubble } from '@/ui/icons/common-icons';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { OneTimeHint } from '@/ui/user-support/one-time-hint';
import { OfferedFormat, type PriceInFormat } from './offered-format';

@Component({
  selector: 'lv-list-header',
  template: '<h2>{{ title() }}</h2>',
  styles: `
    h2 {
      padding: var(--space-6) var(--space-5) var(--space-2);
      font-size: 0.875rem;
    }
  `,
})
class ListHeaderComponent {
  readonly title = input('');
}

/** Offers the formats that a project can move to. */
@Component({
  selector: 'lv-change-product',
  imports: [
    IconAnchorRight,
    IconArrowDown,
    IconWarningBubble,
    ListHeaderComponent,
    Navbar,
    OfferedFormat,
    OneTimeHint,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './change-product.html',
  styleUrl: './change-product.css',
})
export class ChangeProductComponent {
  private readonly location = inject(Location);

  readonly currentProduct = input.required<ProductData>();
  readonly convertibleProducts = input.required<readonly SwitchableProductGroup[]>();
  readonly priceIn = input.required<PriceInFormat>();
  /** Else the change can be undone, and nothing has to be said about it. */
  readonly savesBefore = input(true);
  /** The key of the chosen product. */
  readonly convertProduct = output<string>();

  protected readonly navbarMode = NavbarMode.MENU;
  protected readonly hintFlag = UserSupportFlags.FORMAT_CHANGE;

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.goBack());
  }

  protected goBack(): void {
    this.location.back();
  }

  protected titleOf({ productGroup, productCategory }: SwitchableProductGroup): string {
    const { fullName, displayInfo } = productGroup;
    return fullName ?? `${productCategory.displayInfo.name} ${displayInfo.name}`;
  }
}
