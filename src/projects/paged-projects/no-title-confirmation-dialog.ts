import { Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogActionFlat } from '@/ui/dialogs/dialog-action-flat';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface NoTitleConfirmationInput {
  readonly mode: 'photobook' | 'calendar';
  /** Nothing is left to be printed raised. */
  readonly hasRaisedPrintEnabled: boolean;
  /** What is to be paid then, as it is written for the customer; absent where the shop has none. */
  readonly price: string | undefined;
}

export enum NoTitleConfirmation {
  Cancel = 'NoTitleConfirmationCancel',
  Edit = 'NoTitleConfirmationEdit',
  Confirm = 'NoTitleConfirmationConfirm',
}

const translationKeyPrefixes = {
  photobook: 'SHOPPING_CART.NO_BOOK_TITLE',
  calendar: 'SHOPPING_CART.NO_CALENDAR_TITLE',
};

/** Asks whether a project is meant to be printed without a title. */
@Component({
  selector: 'lv-no-title-confirmation-dialog',
  imports: [DialogActionFlat, DialogShell, TranslatePipe],
  template: `
    <lv-dialog-v2>
      <ng-container lv-dialog-title>{{ prefix() + '.TITLE' | translate }}</ng-container>
      <div lv-dialog-content>
        <p>{{ prefix() + '.DESCRIPTION' | translate }}</p>
        @if (overlayInputData.hasRaisedPrintEnabled) {
          <p>
            {{
              prefix() + '.RAISED_PRINT' | translate: { price: overlayInputData.price ?? 'none' }
            }}
          </p>
        }
      </div>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(answer.Cancel)">
        {{ 'COMMON.CANCEL' | translate }}
      </lv-dialog-v2-action-flat>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(answer.Edit)">
        {{ prefix() + '.EDIT' | translate }}
      </lv-dialog-v2-action-flat>
      <lv-dialog-v2-action-flat lv-dialog-actions (dispatch)="close(answer.Confirm)">
        {{ 'COMMON.CONTINUE' | translate }}
      </lv-dialog-v2-action-flat>
    </lv-dialog-v2>
  `,
  styles: `
    p + p {
      margin-top: var(--space-3);
    }
  `,
})
export class NoTitleConfirmationDialog extends PortalOverlay<
  NoTitleConfirmationInput,
  NoTitleConfirmation
> {
  protected readonly answer = NoTitleConfirmation;
  protected readonly prefix = computed(() => translationKeyPrefixes[this.overlayInputData.mode]);

  override onDeviceBack(): void {
    this.close(NoTitleConfirmation.Cancel);
  }
}
