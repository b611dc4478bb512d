import { Component, computed, inject, input, output, resource } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { AddOnOption } from '@/model/project/project';
import { StaticResourceService } from '@/resources/static-resource-service';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { LvCurrencyPipe } from '@/ui/pipes/currency';
import { AddOnProductPriceService } from '../prices/product-price-service';
import { RaisedPrintMoreInfoLinkComponent } from './raised-print-more-info-link';

const NO_OPTION = '';

interface Offer {
  readonly addOnOption: AddOnOption;
  readonly price: number;
}

/** Chooses how texts are printed raised, or that they are not. */
@Component({
  selector: 'lv-raised-print-selector',
  imports: [LvCurrencyPipe, RaisedPrintMoreInfoLinkComponent, Select, SelectOption, TranslatePipe],
  template: `
    <lv-select
      [title]="'RAISED_PRINT.TITLE' | translate"
      [value]="selectedAddOnOption()?.productKey ?? noOption"
      [labelMapper]="label"
      (valueChange)="choose($event)"
    >
      <lv-select-option [value]="noOption">
        {{ 'RAISED_PRINT.NO_RAISED_PRINT' | translate }}
      </lv-select-option>
      @for (offer of offers(); track offer.addOnOption.productKey) {
        <lv-select-option [value]="offer.addOnOption.productKey">
          {{ offer.addOnOption.localizedName }}
          <span class="price">
            {{ offer.price | lvCurrency: true }}
            @if (isPhotoBookProduct()) {
              {{ 'RAISED_PRINT.PER_COVER' | translate }}
            }
          </span>
        </lv-select-option>
      }
    </lv-select>
    <ng-content />
    @if (picture.value(); as address) {
      <img alt="" [src]="address" />
    }
    <lv-raised-print-more-info-link color="blue" [isPhotoBookProduct]="isPhotoBookProduct()" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
      justify-items: start;
    }

    lv-select {
      width: 100%;
    }

    img {
      display: var(--raised-print-picture, block);
      width: min(100%, 400px);
      border-radius: var(--radius-sm);
    }

    .price {
      margin-left: auto;
      padding-left: var(--space-3);
    }
  `,
})
@NamedLogger('RaisedPrintSelectorComponent')
export class RaisedPrintSelectorComponent {
  private readonly logger = inject(Logger);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly addOnProductPriceService = inject(AddOnProductPriceService);
  private readonly translateService = inject(TranslateService);
  private readonly currency = inject(LvCurrencyPipe);

  readonly isPhotoBookProduct = input(false);
  readonly addOnOptions = input<readonly AddOnOption[]>([]);
  readonly selectedAddOnOption = input<AddOnOption>();
  readonly selectedAddOnOptionChange = output<AddOnOption | undefined>();

  protected readonly picture = resource({
    params: () =>
      this.isPhotoBookProduct() ? 'raised-print-photobook-preview' : 'raised-print-preview',
    loader: ({ params }) => this.staticResourceService.getResourceUrl(params),
  });
  protected readonly noOption = NO_OPTION;
  protected readonly offers = computed(() =>
    this.addOnOptions().flatMap((addOnOption) => this.offerOf(addOnOption)),
  );

  protected readonly label = computed(() => {
    const selected = this.selectedAddOnOption();
    if (!selected) return String(this.translateService.instant('RAISED_PRINT.NO_RAISED_PRINT'));
    const price = this.priceOf(selected);
    if (price === undefined) return selected.localizedName;
    return `${selected.localizedName} (+ ${this.currency.transform(price)})`;
  });

  protected choose(productKey: string): void {
    const option = this.addOnOptions().find((candidate) => candidate.productKey === productKey);
    this.selectedAddOnOptionChange.emit(option);
  }

  /** What has no price today is not for sale; an old project may still have it. */
  private offerOf(addOnOption: AddOnOption): Offer[] {
    const price = this.priceOf(addOnOption);
    return price === undefined ? [] : [{ addOnOption, price }];
  }

  private priceOf(option: AddOnOption): number | undefined {
    try {
      const { price, promotionPrice } = this.addOnProductPriceService.getAddOnProductPrice(option);
      return promotionPrice ?? price;
    } catch (error) {
      this.logger.warn(this, `There is no price for ${option.productKey}`, error);
      return undefined;
    }
  }
}
