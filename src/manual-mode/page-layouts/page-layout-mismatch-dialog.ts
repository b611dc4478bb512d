import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';

/** Tells why a layout cannot be used, and waits until the customer has read it. */
@Injectable({ providedIn: 'root' })
export class PageLayoutMismatchDialog {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly runner = inject(UserActionRunner);

  async open(mismatch: 'WRONG_PRODUCT' | 'WRONG_TARGET_PAGE'): Promise<void> {
    const textOf = (part: string) =>
      String(this.translateService.instant(`APPLY_PAGE_LAYOUT.${mismatch}.${part}`));
    await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(ErrorConfirmDialogComponent, {
        title: textOf('TITLE'),
        text: textOf('TEXT'),
        confirmLabel: textOf('CONFIRM'),
      }),
    );
  }
}
