import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ProductAvailability } from '@/model/project/product';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { ProductSelectableAttributesComponent } from '../attributes/product-selectable-attributes';
import type { SelectableAttributeDisplayOptions } from '../attributes/selectable-attribute-display-options';
import type { ProductGroup } from '../catalogue/catalogue-model';
import { ProductOnShow } from './product-on-show';

const DISPLAY_OPTIONS: SelectableAttributeDisplayOptions = {
  showHeader: true,
  alignment: 'center',
  wrapValues: true,
  makeInactiveUnselectable: false,
  displayInactiveInfoText: true,
};

/** Asks for one product of a group and answers with its key. */
@Component({
  selector: 'lv-generic-product-configurer',
  imports: [DialogShell, ProductSelectableAttributesComponent, TranslatePipe],
  providers: [ProductOnShow],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>
        {{
          'PRODUCTS.CONFIGURATION.TITLE'
            | translate: { displayName: overlayInputData.displayInfo.name }
        }}
      </ng-container>
      <lv-product-selectable-attributes
        lv-dialog-content
        [productSelection]="onShow.selection()"
        [displayOptions]="displayOptions"
        (productSelectionChange)="onShow.show($event)"
      />
      @if (onShow.selection(); as selection) {
        <button
          type="button"
          lv-dialog-actions
          lv-button-primary
          [disabled]="selection.productAvailability !== available"
          (click)="onNavigationConfirm(selection.product.key)"
        >
          {{ 'PRODUCTS.CONFIGURATION.CONFIRM' | translate }}
        </button>
      }
    </lv-dialog-v2>
  `,
})
@NamedLogger('GenericProductConfigurerComponent')
export class GenericProductConfigurerComponent extends PortalOverlay<ProductGroup, string> {
  private readonly logger = inject(Logger);
  protected readonly onShow = inject(ProductOnShow);
  protected readonly displayOptions = DISPLAY_OPTIONS;
  protected readonly available = ProductAvailability.AVAILABLE;

  override onOverlayInit(
    group: ProductGroup,
    close: (productKey: string) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(group, close, reject);
    this.onShow.showGroup(group);
  }

  override onDeviceBack(): void {
    this.reject(undefined);
  }

  protected onNavigationConfirm(productKey: string): void {
    this.logger.info(this, 'Selected product', productKey);
    this.close(productKey);
  }
}
