import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { PhotoFormat } from '@/model/photo-formats';
import type { SelectedAttribute } from '@/products/attributes/product-selectable-attribute-repository';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { SinglePhotosNotCommonDialog } from '../checkout/print-order-dialogs';
import { isSelection } from './common-attributes';

/** Asks before one choice for all prints replaces different ones. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoSettingsChangeHandler {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  async mayChangeAttribute(present: SelectedAttribute): Promise<boolean> {
    return isSelection(present) || this.ask(present.attribute.key);
  }

  async mayChangeFormat(present: PhotoFormat | undefined): Promise<boolean> {
    return present !== undefined || this.ask('printFormat');
  }

  async mayChangeQuantity(isConsistent: boolean, quantity: number): Promise<boolean> {
    if (isConsistent) return true;
    const answer = await this.portalService.openDialog(SinglePhotosNotCommonDialog, quantity);
    return answer === DialogResult.Confirm;
  }

  private async ask(attributeKey: string): Promise<boolean> {
    const textOf = (part: string): string =>
      this.translateService.instant(
        `SINGLE_PHOTO_SELECTABLE_ATTRIBUTE_DIALOG.${attributeKey}.${part}`,
      );
    const answer = await this.portalService.openDialog(ConfirmDialogComponent, {
      title: textOf('TITLE'),
      text: textOf('TEXT'),
      denyLabel: textOf('DENY'),
      confirmLabel: textOf('CONFIRM'),
    });
    return answer === ConfirmDialogResult.CONFIRMED;
  }
}
