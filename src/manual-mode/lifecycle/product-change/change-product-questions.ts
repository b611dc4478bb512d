import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DialogResult } from '@/core/enums';
import type { ProductType } from '@/core/project-model/project-kinds';
import { FeatureNotSupportedDialogComponent } from '@/products/features/feature-not-supported-dialog';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';

const REMOVE_PAGES = 'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG';
const CHECK_PRODUCT = 'MANUAL_MODE.CHANGE_PRODUCT.CHECK_PRODUCT_AFTER_CONVERSION';

const TEXTS_OF_REMOVAL: Partial<Record<ProductType, string>> = {
  book: `${REMOVE_PAGES}.BOOK.TEXT`,
  calendar: `${REMOVE_PAGES}.CALENDAR.TEXT`,
};

/** What customers are told and asked when their project changes to another product. */
@Injectable({ providedIn: 'root' })
export class ChangeProductQuestions {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  async mayRemoveSpineText(): Promise<boolean> {
    const dialogContentText = this.textOf('MANUAL_MODE.CHANGE_PRODUCT.NO_SPINE_TEXT.TEXT');
    const answer = await this.portalService.openDialog(FeatureNotSupportedDialogComponent, {
      dialogContentText,
    });
    return answer === DialogResult.Confirm;
  }

  async mayRemovePages(count: number, type: ProductType): Promise<boolean> {
    const values = { nof_pages: count };
    const answer = await this.portalService.openDialog(ConfirmDialogComponent, {
      title: this.textOf(`${REMOVE_PAGES}.TITLE`, values),
      text: this.textOf(TEXTS_OF_REMOVAL[type] ?? `${REMOVE_PAGES}.TEXT`, values),
      confirmLabel: this.textOf('MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.CONFIRM'),
      denyLabel: this.textOf('COMMON.CANCEL'),
    });
    return answer === ConfirmDialogResult.CONFIRMED;
  }

  async askToCheckProduct(): Promise<void> {
    await this.portalService.openDialog(ConfirmDialogComponent, {
      title: this.textOf(`${CHECK_PRODUCT}.TITLE`),
      text: this.textOf(`${CHECK_PRODUCT}.TEXT`),
      confirmLabel: this.textOf('MANUAL_MODE.TEXT.CHECK_PRODUCT_DIALOG.CONFIRM'),
    });
  }

  private textOf(key: string, values = {}): string {
    return String(this.translateService.instant(key, values));
  }
}
