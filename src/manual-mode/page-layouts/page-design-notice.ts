import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { countWhere } from '@/core/util/collections';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeQuery } from '../document/query';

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
  private readonly query = inject(ManualModeQuery);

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

  tellLostPhotos(before: NodeMap): void {
    const count = countPhotos(before) - countPhotos(this.query.nodes());
    if (count <= 0) return;
    const text = 'MANUAL_MODE.TOAST.PHOTOS_WITHOUT_PLACE';
    const message = this.translateService.instant(text, { nof_photos: count });
    this.toastService.displayMessage(String(message));
  }
}

function countPhotos(nodes: NodeMap): number {
  return countWhere(nodes.values(), isFilledPhotoNode);
}
