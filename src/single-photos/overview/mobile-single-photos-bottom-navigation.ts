import { Component, DOCUMENT, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ImageSelectorComponent } from '@/photos/choosing/open-project/image-selector';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { IconPlus } from '@/ui/icons/common-icons';
import { IconChangeFormatSinglePhoto } from '@/ui/icons/photo-icons';
import { PortalService } from '@/ui/portal/portal-service';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { AddedPhotos } from './added-photos';
import { ChangeAttributesOverlay } from './change-attributes-overlay';

/** The three next steps on phones and tablets. */
@Component({
  selector: 'lv-mobile-single-photos-bottom-navigation',
  imports: [
    IconChangeFormatSinglePhoto,
    IconPlus,
    ImageSelectorComponent,
    ShoppingCartButton,
    TranslatePipe,
  ],
  template: `
    <nav>
      <lv-image-selector
        [selectedProduct]="selectedProduct()"
        [preselectedPhotos]="uniquePhotos()"
        [additionalDropArea]="page"
        [take]="addedPhotos.take"
        (isLoading)="isLoading.emit($event)"
      >
        <span class="action"><icon-plus />{{ 'IMAGE.ADD.TITLE' | translate }}</span>
      </lv-image-selector>
      <button
        type="button"
        lv-button-unstyled
        class="action"
        data-cy="change-all-photos"
        (click)="changeAll()"
      >
        <icon-change-format-single-photo />{{ 'PHOTO_FORMAT_SELECTION.CHANGE_FORMAT' | translate }}
      </button>
      <lv-shopping-cart-button (click)="order.emit()" />
    </nav>
  `,
  styleUrls: [
    '../../ui/navigation/overview-bottom-navigation.css',
    './mobile-single-photos-bottom-navigation.css',
  ],
})
export class MobileSinglePhotosBottomNavigation {
  private readonly portalService = inject(PortalService);
  protected readonly addedPhotos = inject(AddedPhotos);
  protected readonly selectedProduct = inject(SelectedProductQuery).selectedProduct;
  protected readonly uniquePhotos = inject(SinglePhotoLibraryQuery).uniquePhotos;

  /** Photos may be dropped anywhere. */
  protected readonly page = inject(DOCUMENT).body;

  readonly isLoading = output<boolean>();
  readonly order = output();

  protected async changeAll(): Promise<void> {
    await this.portalService.openDialog(ChangeAttributesOverlay);
  }
}
