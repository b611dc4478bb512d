import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PortalOverlay } from '../portal/portal-overlay';
import { DialogShell } from './dialog-shell';

/** The product of a project is not in the catalogue any more, so it cannot be opened. */
@Component({
  selector: 'lv-missing-product-dialog',
  imports: [DialogShell, TranslatePipe],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>
        {{ 'PROJECTS.PRODUCT_NOT_FOUND.TITLE' | translate }}
      </ng-container>
      <ng-container lv-dialog-content>
        {{ 'PROJECTS.PRODUCT_NOT_FOUND.INFO' | translate }}
      </ng-container>
      <button lv-dialog-actions lv-button-primary type="button" (click)="close()">
        {{ 'COMMON.CANCEL' | translate }}
      </button>
    </lv-dialog-v2>
  `,
  styles: `
    button {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingProductDialog extends PortalOverlay {
  override onDeviceBack(): void {
    this.close();
  }
}
