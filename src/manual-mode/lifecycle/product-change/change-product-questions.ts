import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ProductType } from '@/model/project/project-kinds';
import {
  ConfirmDialogComponent,
  type ConfirmDialogInput,
  ConfirmDialogResult,
} from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import type { ProductChange } from './product-change-query';

const REMOVE_PAGES = 'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG';
const NEW_LENGTH = 'MANUAL_MODE.CHANGE_PRODUCT.NEW_LENGTH_DIALOG';
const RAISED_PRINT = 'MANUAL_MODE.CHANGE_PRODUCT.RAISED_PRINT_DIALOG';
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

  async mayChange(type: ProductType, change: ProductChange): Promise<boolean> {
    const question = this.questionAbout(type, change);
    if (!question) return true;
    const answer = await this.portalService.openDialog(ConfirmDialogComponent, {
      ...question,
      denyLabel: this.textOf('COMMON.CANCEL'),
    });
    return answer === ConfirmDialogResult.CONFIRMED;
  }

  /** Pages that look as before need no check. */
  async askToCheckProduct({ isNewFormat, missingRaisedPrint }: ProductChange): Promise<void> {
    if (!isNewFormat && missingRaisedPrint === undefined) return;
    const values = { is_new_format: isNewFormat, raised_print: missingRaisedPrint ?? 'none' };
    await this.portalService.openDialog(ConfirmDialogComponent, {
      title: this.textOf(`${isNewFormat ? CHECK_PRODUCT : RAISED_PRINT}.TITLE`),
      text: this.textOf(`${CHECK_PRODUCT}.TEXT`, values),
      confirmLabel: this.textOf('MANUAL_MODE.TEXT.CHECK_PRODUCT_DIALOG.CONFIRM'),
    });
  }

  private questionAbout(type: ProductType, change: ProductChange): ConfirmDialogInput | undefined {
    if (change.lost > 0) return this.removalOf(type, change);
    if (change.pageCount !== change.pageCountBefore) return this.newLengthOf(change);
    return change.newRaisedPrint === undefined ? undefined : this.newRaisedPrintOf(change);
  }

  private removalOf(type: ProductType, change: ProductChange): ConfirmDialogInput {
    return {
      title: this.textOf(`${REMOVE_PAGES}.TITLE`),
      text: this.withRaisedPrint(TEXTS_OF_REMOVAL[type] ?? `${REMOVE_PAGES}.TEXT`, change),
      confirmLabel: this.textOf('MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.CONFIRM'),
    };
  }

  private newLengthOf(change: ProductChange): ConfirmDialogInput {
    return {
      title: this.textOf(`${NEW_LENGTH}.TITLE`, valuesOf(change)),
      text: this.withRaisedPrint(`${NEW_LENGTH}.TEXT`, change),
      confirmLabel: this.textOf(change.isNewFormat ? 'CHANGE_FORMAT.TITLE' : 'COMMON.CONTINUE'),
    };
  }

  private newRaisedPrintOf(change: ProductChange): ConfirmDialogInput {
    return {
      title: this.textOf(`${RAISED_PRINT}.TITLE`),
      text: this.withRaisedPrint(`${RAISED_PRINT}.PRICE`, change),
      confirmLabel: this.textOf(change.isNewFormat ? 'CHANGE_FORMAT.TITLE' : 'COMMON.CONTINUE'),
    };
  }

  private withRaisedPrint(key: string, change: ProductChange): string {
    const keys = change.newRaisedPrint === undefined ? [key] : [key, `${RAISED_PRINT}.TEXT`];
    return keys.map((each) => this.textOf(each, valuesOf(change))).join(' ');
  }

  private textOf(key: string, values = {}): string {
    return String(this.translateService.instant(key, values));
  }
}

function valuesOf(change: ProductChange) {
  const { lost, pageCount, pageCountBefore, newRaisedPrint, price = 'none' } = change;
  return {
    nof_pages: lost,
    page_count: pageCount,
    page_count_before: pageCountBefore,
    raised_print: newRaisedPrint,
    price,
  };
}
