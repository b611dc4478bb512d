import { Component, DOCUMENT, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarDesktop } from '@/dashboard/web-sidebar/navbar-desktop';
import type { PhotoFormat } from '@/model/photo-formats';
import { ImageSelectorComponent } from '@/photos/choosing/open-project/image-selector';
import type { SelectedAttribute } from '@/products/attributes/product-selectable-attribute-repository';
import type { SelectableAttributeValue } from '@/products/catalogue/catalogue-model';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { InputCount } from '@/ui/controls/numbers/input-count';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { IconPlusInBox } from '@/ui/icons/design-icons';
import { DetailNavbarMode } from '@/ui/navigation/navbar-modes';
import { NavbarSaveAsActions } from '@/ui/navigation/navbar-submenu';
import { NavbarSaveAction } from '@/ui/navigation/save-actions';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import {
  type PrintChanges,
  SinglePhotoAttributesActions,
} from '../attributes/single-photo-attributes-actions';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { SinglePhotoSettingsChangeHandler } from '../attributes/single-photo-settings-change-handler';
import { PhotoFormatSelectionDialogComponent } from '../format-selection/photo-format-selection-dialog';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { MAX_QUANTITY } from '../model/single-photo';
import { AddedPhotos } from './added-photos';
import { PrintSaving } from './print-saving';
import { SinglePhotosQuantityDialog } from './quantity-dialog';

/** Adds photos, saves, and changes all prints at once. */
@Component({
  selector: 'lv-desktop-single-photos-toolbar',
  imports: [
    IconPlusInBox,
    ImageSelectorComponent,
    InputCount,
    LoadingScreen,
    NavbarDesktop,
    NavbarSaveAction,
    NavbarSaveAsActions,
    Select,
    SelectOption,
    TranslatePipe,
    VerticalDivider,
  ],
  templateUrl: './desktop-single-photos-toolbar.html',
  styleUrls: ['./print-settings.css', './desktop-single-photos-toolbar.css'],
})
export class DesktopSinglePhotosToolbar {
  private readonly libraryActions = inject(SinglePhotoLibraryActions);
  private readonly attributesActions = inject(SinglePhotoAttributesActions);
  private readonly changeHandler = inject(SinglePhotoSettingsChangeHandler);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  protected readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  protected readonly addedPhotos = inject(AddedPhotos);
  protected readonly saving = inject(PrintSaving);
  protected readonly selectedProduct = this.selectedProductQuery.selectedProduct;

  /** Photos may be dropped anywhere. */
  protected readonly page = inject(DOCUMENT).body;
  protected readonly DetailNavbarMode = DetailNavbarMode;
  protected readonly maxQuantity = MAX_QUANTITY;
  protected readonly isLoading = signal(false);
  protected readonly imagesLoadedCounter = signal(0);
  protected readonly titleOf = ({ title }: SelectableAttributeValue): string => title;

  protected async onCommonQuantityChange(quantity: number): Promise<void> {
    const { isConsistent } = this.attributesQuery.commonQuantity();
    if (!(await this.changeHandler.mayChangeQuantity(isConsistent, quantity))) return;
    this.libraryActions.updateAllPhotosQuantities(quantity);
  }

  protected async onCommonQuantityValueClicked(): Promise<void> {
    const { commonValue } = this.attributesQuery.commonQuantity();
    const quantity = await this.portalService.openDialog(SinglePhotosQuantityDialog, commonValue);
    if (quantity !== undefined) await this.onCommonQuantityChange(quantity);
  }

  /** The last option has no format: it explains them. */
  protected async onCommonFormatChange(format: PhotoFormat | null): Promise<void> {
    const present = this.attributesQuery.selectedPhotoFormat();
    if (!format) await this.explainFormats(present);
    else if (await this.changeHandler.mayChangeFormat(present)) {
      await this.update({ format: format.type });
    }
  }

  protected async onSelectableAttributeChange(
    present: SelectedAttribute,
    selectedValue: SelectableAttributeValue,
  ): Promise<void> {
    if (!(await this.changeHandler.mayChangeAttribute(present))) return;
    await this.update({ attributes: [{ ...present, selectedValue }] });
  }

  private async explainFormats(initialSelection: PhotoFormat | undefined): Promise<void> {
    const product = this.selectedProductQuery.getSelectedProduct();
    const input = { confirmText: 'COMMON.OK', product, initialSelection };
    const format = await this.portalService.openDialog(PhotoFormatSelectionDialogComponent, input);
    if (format) await this.update({ format });
  }

  private async update(changes: PrintChanges): Promise<void> {
    await this.failureNotice.watch(async () => {
      await this.attributesActions.updateCurrentProjectAttributes(changes);
    });
  }
}
