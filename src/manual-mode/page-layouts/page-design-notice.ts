import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { losesContent, type LostContent, quoted } from './lost-content';

type Notice =
  | 'APPLY_PAGE_LAYOUT.WRONG_PRODUCT'
  | 'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE'
  | 'CUSTOM_DESIGN.MISSING_RESOURCES';

/** Tells what the design of a page takes away, or why it cannot be used as it is. */
@Injectable({ providedIn: 'root' })
export class PageDesignNotice {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly toastService = inject(ToastService);
  private readonly runner = inject(UserActionRunner);

  /** Waits until it has been read. */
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

  /** Photos are still in the project, all else only in what undo brings back. */
  tellLostContent(lost: LostContent): void {
    if (!losesContent(lost)) return;
    const { photos, texts, stickers } = lost;
    const messages = [
      photos > 0 && this.textOf('PHOTOS_WITHOUT_PLACE', { nof_photos: photos }),
      texts.length > 0 &&
        this.textOf('TEXTS_WITHOUT_PLACE', { nof_texts: texts.length, texts: quoted(texts) }),
      stickers > 0 && this.textOf('STICKERS_WITHOUT_PLACE', { nof_stickers: stickers }),
      texts.length + stickers > 0 && this.textOf('UNDO_BRINGS_BACK'),
    ];
    this.toastService.displayMessage(messages.filter(Boolean).join(' '));
  }

  private textOf(message: string, values?: object): string {
    return String(this.translateService.instant(`MANUAL_MODE.TOAST.${message}`, values));
  }
}
