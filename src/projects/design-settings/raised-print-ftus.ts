import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSupportFlags } from '@/core/user-support';
import { RaisedPrintMoreInfoLinkComponent } from '@/products/add-ons/raised-print-more-info-link';
import { IconRaisedPrint } from '@/ui/icons/photo-icons';
import { OneTimeHint } from '@/ui/user-support/one-time-hint';

/** Makes raised print known. */
@Component({
  selector: 'lv-raised-print-ftus',
  imports: [IconRaisedPrint, OneTimeHint, RaisedPrintMoreInfoLinkComponent, TranslatePipe],
  template: `
    <lv-one-time-hint [flag]="flag">
      <icon-raised-print icon />
      {{ 'RAISED_PRINT.FTUS.DESCRIPTION' | translate }}
      <lv-raised-print-more-info-link color="white" [isPhotoBookProduct]="isPhotoBookProduct()" />
    </lv-one-time-hint>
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

  /** It is seen together with the hint about other formats. */
  protected readonly flag = UserSupportFlags.FORMAT_CHANGE;
}
