import { Location } from '@angular/common';
import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { DeviceBackService } from '@/core/dom/device-back';
import { NavbarMode } from '@/core/enums';
import { CacheApi } from '@/core/platform-services/cache-api';
import { UserSupportFlags } from '@/core/user-support';
import type { ProductData } from '@/products/catalogue/product-data';
import type { SwitchableProductGroup } from '@/products/catalogue/switchable-product-service';
import { ListElement } from '@/ui/controls/lists/list';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IconArrowDown } from '@/ui/icons/arrow-icons';
import { IconWarningBubble } from '@/ui/icons/common-icons';
import { Banner } from '@/ui/menus/banner';
import { Navbar } from '@/ui/navigation/navbar';

const { APP_INFO } = CacheDomain;
const { FORMAT_CHANGE } = UserSupportFlags;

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
export class ListHeaderComponent {
  readonly title = input('');
}

/** Offers the formats that a project can move to. */
@Component({
  selector: 'lv-change-product',
  imports: [
    Banner,
    IconArrowDown,
    IconWarningBubble,
    ListElement,
    ListHeaderComponent,
    Navbar,
    TranslatePipe,
  ],
  templateUrl: './change-product.html',
  styleUrl: './change-product.css',
  hostDirectives: [TakesLostFocus],
})
export class ChangeProductComponent {
  private readonly location = inject(Location);
  private readonly cacheApi = inject(CacheApi, { optional: true });

  readonly currentProduct = input.required<ProductData>();
  readonly convertibleProducts = input.required<readonly SwitchableProductGroup[]>();
  /** The key of the chosen product. */
  readonly convertProduct = output<string>();

  protected readonly navbarMode = NavbarMode.MENU;
  protected readonly isHintShown = signal(false);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.goBack());
    void this.showHintIfNew();
  }

  protected goBack(): void {
    this.location.back();
  }

  protected async dismissHint(): Promise<void> {
    this.isHintShown.set(false);
    await this.cacheApi?.setValue(APP_INFO, FORMAT_CHANGE, 'true');
  }

  protected titleOf({ productGroup, productCategory }: SwitchableProductGroup): string {
    const { fullName, displayInfo } = productGroup;
    return fullName ?? `${productCategory.displayInfo.name} ${displayInfo.name}`;
  }

  private async showHintIfNew(): Promise<void> {
    if (!this.cacheApi) return;
    this.isHintShown.set((await this.cacheApi.getValue(APP_INFO, FORMAT_CHANGE)) !== 'true');
  }
}
