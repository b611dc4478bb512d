import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export enum ScreenTooSmallDialogResult {
  CONFIRMED,
  EXTEND_CLOUD_PROJECT_EXPIRATION,
}

/** A freely designed project needs more room than this display has. Given whether it expires meanwhile. */
@Component({
  selector: 'lv-screen-too-small-dialog',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'PROJECTS.SCREEN_TOO_SMALL_DIALOG.TITLE' | translate"
      [confirmLabel]="'PROJECTS.SCREEN_TOO_SMALL_DIALOG.CONFIRM' | translate"
      (confirmed)="close(result.CONFIRMED)"
    >
      {{ 'PROJECTS.SCREEN_TOO_SMALL_DIALOG.INFO' | translate }}
      @if (overlayInputData) {
        <p>
          {{ 'PROJECTS.SCREEN_TOO_SMALL_DIALOG.DETAILS' | translate }}
          <button
            type="button"
            lv-button-unstyled
            (click)="close(result.EXTEND_CLOUD_PROJECT_EXPIRATION)"
          >
            {{ 'PROJECTS.SCREEN_TOO_SMALL_DIALOG.PROLONG_DELETION_DEADLINE' | translate }}
          </button>
        </p>
      }
    </lv-modal>
  `,
  styles: `
    p {
      margin-top: var(--space-3);
    }

    button {
      color: var(--color-primary);
      text-decoration: underline;
    }
  `,
})
export class ScreenTooSmallDialogComponent extends PortalOverlay<
  boolean,
  ScreenTooSmallDialogResult
> {
  protected readonly result = ScreenTooSmallDialogResult;

  override onDeviceBack(): void {
    this.close(ScreenTooSmallDialogResult.CONFIRMED);
  }
}
