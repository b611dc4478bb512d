import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PortalOverlay } from '../portal/portal-overlay';
import { DialogActionFlat } from './dialog-action-flat';
import { DialogResult } from './dialog-result';
import { DialogShell } from './dialog-shell';

/** The product a project is converted to does not offer some of its add-ons. */
@Component({
  selector: 'lv-missing-add-on-dialog',
  imports: [DialogActionFlat, DialogShell, TranslatePipe],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>{{ 'ADDONS.CONVERT.MISSING.TITLE' | translate }}</ng-container>
      <div lv-dialog-content>
        {{ 'ADDONS.CONVERT.MISSING.DESCRIPTION' | translate }}
        <ul>
          @for (addOn of overlayInputData; track $index) {
            <li>{{ addOn.localizedName }}</li>
          }
        </ul>
      </div>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(result.Deny)">
        {{ 'ADDONS.CONVERT.MISSING.CANCEL' | translate }}
      </lv-dialog-v2-action-flat>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(result.Confirm)">
        {{ 'ADDONS.CONVERT.MISSING.OK' | translate }}
      </lv-dialog-v2-action-flat>
    </lv-dialog-v2>
  `,
  styles: `
    ul {
      margin-top: var(--space-3);
      padding-left: var(--space-5);
      list-style: disc;
    }
  `,
})
export class MissingAddOnDialog extends PortalOverlay<
  readonly { readonly localizedName: string }[],
  DialogResult
> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {
    this.close(DialogResult.Deny);
  }
}

/** A project with photos across both pages changes to a product whose inner edges are trimmed. */
@Component({
  selector: 'lv-inner-bleed-warning-dialog',
  imports: [DialogActionFlat, DialogShell, TranslatePipe],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>
        {{ 'CHANGE_FORMAT.DIALOG.INNER_BLEED_WARNING.TITLE' | translate }}
      </ng-container>
      <ng-container lv-dialog-content>
        {{ 'CHANGE_FORMAT.DIALOG.INNER_BLEED_WARNING.DESCRIPTION' | translate }}
      </ng-container>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(result.Deny)">
        {{ 'COMMON.CANCEL' | translate }}
      </lv-dialog-v2-action-flat>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(result.Confirm)">
        {{ 'CHANGE_FORMAT.DIALOG.INNER_BLEED_WARNING.CONTINUE' | translate }}
      </lv-dialog-v2-action-flat>
    </lv-dialog-v2>
  `,
})
export class InnerBleedWarningDialog extends PortalOverlay<void, DialogResult> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {
    this.close(DialogResult.Deny);
  }
}
