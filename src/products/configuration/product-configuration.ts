import { Component, computed, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import { DeviceBackService } from '@/core/dom/device-back';
import { isDefined } from '@/core/values';
import { StaysInPlace } from '@/ui/directives/stays-in-place';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { IconArrowRight, IconBack } from '@/ui/icons/arrow-icons';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';
import { PortalService } from '@/ui/portal/portal-service';
import { ProductSelectableAttributesComponent } from '../attributes/product-selectable-attributes';
import type { SelectableAttributeDisplayOptions } from '../attributes/selectable-attribute-display-options';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';
import { ProductPictures } from '../catalogue/product-pictures';
import { BackButton } from '../categories/back-button';
import { canBeDesigned } from '../design-mode/offered-edit-modes-query';
import { Carousel } from '../presentation/carousel';
import { NotAvailableFlag } from '../presentation/not-available-flag';
import { ProductDescription } from '../presentation/product-description';
import { ProductPreviewImage } from '../presentation/product-preview-image';
import type { ProductSelection } from '../selection/product-selection';
import { ConfigurationAddress } from './configuration-address';
import { DesignNow } from './design-now';
import { DesignNowAction } from './design-now-action';
import { ProductConfigurationAddOn } from './product-configuration-add-on';
import { ProductOnShow } from './product-on-show';

const DISPLAY_OPTIONS: SelectableAttributeDisplayOptions = {
  showHeader: false,
  showDelimiter: true,
  alignment: 'left',
  wrapValues: false,
  makeInactiveUnselectable: false,
  displayInactiveInfoText: true,
};

/** One product of a group: its pictures, its prices and all that can be chosen. */
@Component({
  selector: 'lv-product-configuration',
  imports: [
    BackButton,
    Carousel,
    DesignNow,
    IconArrowRight,
    IconBack,
    IsDisplay,
    NavbarActionV2,
    NavbarTitle,
    NavbarV2,
    NotAvailableFlag,
    ProductConfigurationAddOn,
    ProductDescription,
    ProductPreviewImage,
    ProductSelectableAttributesComponent,
    StaysInPlace,
    TranslatePipe,
  ],
  providers: [ConfigurationAddress, DesignNowAction, ProductOnShow],
  templateUrl: './product-configuration.html',
  styleUrl: './product-configuration.css',
  hostDirectives: [TakesLostFocus],
  host: { '[class.still]': 'designNowAction.modeSelectDrawerIsVisible()' },
})
export class ProductConfigurationComponent {
  private readonly address = inject(ConfigurationAddress);
  private readonly portalService = inject(PortalService);
  private readonly productPictures = inject(ProductPictures);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  protected readonly designNowAction = inject(DesignNowAction);
  protected readonly onShow = inject(ProductOnShow);

  protected readonly displayOptions = DISPLAY_OPTIONS;
  private readonly isRead = signal(false);
  /** Waits for the price, which would push everything below it down. */
  protected readonly selection = computed(() =>
    this.isRead() ? this.onShow.selection() : undefined,
  );
  protected readonly canBeDesigned = canBeDesigned(computed(() => this.onShow.product()?.key));
  protected readonly previewImages = computed(() => {
    const ids = this.onShow.product()?.displayInfo.previewImages ?? [];
    const addresses = ids.map((id) => this.productPictures.addressOf(id)).filter(isDefined);
    return addresses.map((image) => ({ image }));
  });

  protected readonly onDesignNow = singleFlight((productKey: string) =>
    this.designNowAction.designNow(productKey, this.onShow.addOns()),
  );

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.address.leave());
    effect(() => void this.read(this.onShow.selection()));
  }

  protected async onNavigationBack(): Promise<void> {
    this.portalService.closeCard();
    await this.address.leave();
  }

  private async read(selection: ProductSelection | undefined): Promise<void> {
    if (!selection) return;
    await this.productDataRepository.preloadProducts([selection.product.key]);
    this.isRead.set(true);
    await this.readAhead(selection.productGroup.products);
  }

  /** A change of size or paper then shows its picture and price at once. */
  private async readAhead(productKeys: readonly string[]): Promise<void> {
    const pictures = productKeys.flatMap(
      (key) =>
        this.productMetadataRepository.getProductMetadataOptional(key)?.displayInfo.previewImages ??
        [],
    );
    await Promise.all([
      this.productDataRepository.preloadProducts(productKeys),
      this.productPictures.preload(pictures),
    ]);
  }
}
