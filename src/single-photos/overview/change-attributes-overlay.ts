import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PhotoFormat } from '@/model/photo-formats';
import { ProductSelectableAttributeComponent } from '@/products/attributes/product-selectable-attribute';
import type { SelectedAttribute } from '@/products/attributes/product-selectable-attribute-repository';
import type { SelectableAttributeValue } from '@/products/catalogue/catalogue-model';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { InputCount } from '@/ui/controls/numbers/input-count';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { NavbarTransaction } from '@/ui/navigation/navbar-bars';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { SinglePhotoAttributesActions } from '../attributes/single-photo-attributes-actions';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { SinglePhotoSettingsChangeHandler } from '../attributes/single-photo-settings-change-handler';
import { PhotoFormatChoice } from '../format-selection/photo-format-choice';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { MAX_QUANTITY } from '../model/single-photo';
import { SinglePhotosQuantityDialog } from './quantity-dialog';

/** Changes all prints at once on phones and tablets, as soon as the customer has confirmed. */
@Component({
  selector: 'lv-mobile-single-photos-change-attributes-overlay',
  imports: [
    InputCount,
    NavbarTransaction,
    PhotoFormatChoice,
    ProductSelectableAttributeComponent,
    TranslatePipe,
  ],
  templateUrl: './change-attributes-overlay.html',
  styleUrl: './change-attributes-overlay.css',
  hostDirectives: [TakesLostFocus],
  host: { role: 'dialog', 'aria-modal': 'true', 'aria-labelledby': 'change-attributes-title' },
})
export class ChangeAttributesOverlay extends PortalOverlay {
  private readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  private readonly attributesActions = inject(SinglePhotoAttributesActions);
  private readonly libraryActions = inject(SinglePhotoLibraryActions);
  private readonly changeHandler = inject(SinglePhotoSettingsChangeHandler);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);

  protected readonly selectedProduct = inject(SelectedProductQuery).selectedProduct;
  protected readonly maxQuantity = MAX_QUANTITY;
  protected readonly photoFormats = this.attributesQuery.selectablePhotoFormats;
  protected readonly selectableAttributes = signal(this.attributesQuery.selectableAttributes());
  protected readonly selectedPhotoFormat = signal(this.attributesQuery.selectedPhotoFormat());
  protected readonly commonQuantity = signal(this.attributesQuery.commonQuantity());

  /** What the customer has not touched stays as each print has it. */
  private readonly isProductChanged = signal(false);
  private readonly isQuantityChanged = signal(false);

  override onDeviceBack(): void {
    void this.cancel();
  }

  protected async selectAttribute(
    present: SelectedAttribute,
    selectedValue: SelectableAttributeValue,
  ): Promise<void> {
    if (!(await this.changeHandler.mayChangeAttribute(present))) return;
    const chosen = this.selectableAttributes().map((entry) =>
      entry === present ? { ...entry, selectedValue } : entry,
    );
    this.selectableAttributes.set(this.attributesQuery.selectableAttributesAfter(chosen));
    this.isProductChanged.set(true);
  }

  protected async selectFormat(format: PhotoFormat): Promise<void> {
    if (!(await this.changeHandler.mayChangeFormat(this.selectedPhotoFormat()))) return;
    this.selectedPhotoFormat.set(format);
    this.isProductChanged.set(true);
  }

  protected async selectQuantity(commonValue: number): Promise<void> {
    const { isConsistent } = this.commonQuantity();
    if (!(await this.changeHandler.mayChangeQuantity(isConsistent, commonValue))) return;
    this.commonQuantity.set({ commonValue, isConsistent: true });
    this.isQuantityChanged.set(true);
  }

  protected async askForQuantity(): Promise<void> {
    const { commonValue } = this.commonQuantity();
    const answer = await this.portalService.openDialog(SinglePhotosQuantityDialog, commonValue);
    if (answer !== undefined) await this.selectQuantity(answer);
  }

  protected async cancel(): Promise<void> {
    if (!this.isProductChanged() && !this.isQuantityChanged()) return this.close();
    const answer = await this.portalService.openDialog(ApplyChangesDialog);
    if (answer === DialogResult.Confirm) await this.save();
    if (answer === DialogResult.Deny) this.close();
  }

  protected async save(): Promise<void> {
    await this.failureNotice.watch(async () => {
      if (this.isProductChanged() && !(await this.saveProducts())) return;
      if (this.isQuantityChanged()) {
        this.libraryActions.updateAllPhotosQuantities(this.commonQuantity().commonValue);
      }
      this.close();
    });
  }

  private saveProducts(): Promise<boolean> {
    return this.attributesActions.updateCurrentProjectAttributes({
      attributes: this.selectableAttributes(),
      format: this.selectedPhotoFormat()?.type,
    });
  }
}
