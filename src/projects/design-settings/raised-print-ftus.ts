import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSupportFlags } from '@/core/user-support';
import { RaisedPrintMoreInfoLinkComponent } from '@/products/add-ons/raised-print-more-info-link';
import { ProductAddOnRaisedPrintQuery } from '@/products/add-ons/temporary-add-ons';
import { IconRaisedPrint } from '@/ui/icons/photo-icons';
import { OneTimeHint } from '@/ui/user-support/one-time-hint';

/** Makes raised print known, where the product is sold with it. */
@Component({
  selector: 'lv-raised-print-ftus',
  imports: [IconRaisedPrint, OneTimeHint, RaisedPrintMoreInfoLinkComponent, TranslatePipe],
  template: `
    @if (isAvailable()) {
      <lv-one-time-hint [flag]="flag">
        <icon-raised-print icon />
        {{ 'RAISED_PRINT.FTUS.DESCRIPTION' | translate }}
        <lv-raised-print-more-info-link color="text" [isPhotoBookProduct]="isPhotoBookProduct()" />
      </lv-one-time-hint>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    lv-one-time-hint {
      border-radius: var(--radius-md);
    }
  `,
})
export class RaisedPrintFtusComponent {
  readonly isPhotoBookProduct = input(false);

  protected readonly isAvailable = toSignal(
    inject(ProductAddOnRaisedPrintQuery).isRaisedPrintAvailable$,
  );
  /** It is seen together with the hint about other formats. */
  protected readonly flag = UserSupportFlags.FORMAT_CHANGE;
}
