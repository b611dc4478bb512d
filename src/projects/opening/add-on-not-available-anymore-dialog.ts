import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AddOnOption } from '@/model/project/project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** Some add-ons of a project are not offered any more; without them it can go on. */
@Component({
  selector: 'lv-add-on-not-available-anymore-dialog',
  imports: [DialogShell, TranslatePipe],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>{{ 'ADDONS.DISABLED.TITLE' | translate }}</ng-container>
      <div lv-dialog-content>
        {{ 'ADDONS.DISABLED.DESCRIPTION' | translate }}
        <ul>
          @for (addOn of overlayInputData; track $index) {
            <li>{{ addOn.localizedName }}</li>
          }
        </ul>
      </div>
      <div lv-dialog-actions lv-button-row class="actions">
        <button lv-button-secondary type="button" (click)="close(result.Cancel)">
          {{ 'ADDONS.DISABLED.CANCEL' | translate }}
        </button>
        <button lv-button-primary type="button" (click)="close(result.Confirm)">
          {{ 'ADDONS.DISABLED.OK' | translate }}
        </button>
      </div>
    </lv-dialog-v2>
  `,
  styles: `
    ul {
      margin-top: var(--space-3);
      padding-left: var(--space-5);
      list-style: disc;
    }

    .actions {
      flex: 1;
    }
  `,
})
export class AddOnNotAvailableAnymoreDialogComponent extends PortalOverlay<
  readonly AddOnOption[],
  DialogResult
> {
  protected readonly result = DialogResult;

  override onDeviceBack(): void {
    this.close(DialogResult.Confirm);
  }

  onEscape(): void {
    this.close(DialogResult.Cancel);
  }
}
