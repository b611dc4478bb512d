import { Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import {
  IDEAL_PHOTO_FORMAT,
  PHOTO_FORMATS,
  type PhotoFormat,
  type PhotoFormatType,
} from '@/model/photo-formats';
import type { ProductData } from '@/products/catalogue/product-data';
import { InputRadio, RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { findProductVariant } from '../model/product-specification';
import { PhotoFormatInfo } from './photo-format-info';

export interface PhotoFormatSelectionInput {
  /** A translation key. */
  readonly confirmText: string;
  readonly product: ProductData;
  readonly initialSelection?: PhotoFormat | undefined;
}

/** Explains how prints are cut, and asks which way it shall be. */
@Component({
  selector: 'lv-photo-format-selection-dialog',
  imports: [DialogShell, InputRadio, PhotoFormatInfo, RadioButton, RadioButtonGroup, TranslatePipe],
  templateUrl: './photo-format-selection-dialog.html',
  styleUrls: ['./photo-format-selection-dialog.css', './recommendation.css'],
})
export class PhotoFormatSelectionDialogComponent extends PortalOverlay<
  PhotoFormatSelectionInput,
  PhotoFormatType | undefined
> {
  private readonly navigationService = inject(NavigationService);
  private readonly translateService = inject(TranslateService);

  protected readonly selected = signal(IDEAL_PHOTO_FORMAT);

  protected get formats(): readonly PhotoFormat[] {
    const { product } = this.overlayInputData;
    return PHOTO_FORMATS.filter(({ type }) => findProductVariant(product, type));
  }

  override onOverlayInit(
    input: PhotoFormatSelectionInput,
    close: (format: PhotoFormatType | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.selected.set(input.initialSelection ?? this.formats[0] ?? IDEAL_PHOTO_FORMAT);
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }

  protected async navigateToFormatInfoLink(): Promise<void> {
    const address: string = this.translateService.instant('PHOTO_FORMAT_SELECTION.MORE_INFO_LINK');
    await this.navigationService.redirectToExternalUrl(address);
  }
}
