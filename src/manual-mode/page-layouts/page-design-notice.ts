import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';

type Notice =
  | 'APPLY_PAGE_LAYOUT.WRONG_PRODUCT'
  | 'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE'
  | 'CUSTOM_DESIGN.MISSING_RESOURCES';

/** Tells why the design of a page cannot be used as it is, and waits until that has been read. */
@Injectable({ providedIn: 'root' })
export class PageDesignNotice {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly runner = inject(UserActionRunner);

  async open(notice: Notice): Promise<void> {
    const textOf = (part: string) => String(this.translateService.instant(`${notice}.${part}`));
    await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(ErrorConfirmDialogComponent, {
        title: textOf('TITLE'),
        text: textOf('TEXT'),
        confirmLabel: textOf('CONFIRM'),
      }),
    );
  }
}
