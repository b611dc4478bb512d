import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ProductType } from '@/model/project/project-kinds';
import { FeatureNotSupportedDialogComponent } from '@/products/features/feature-not-supported-dialog';
import {
  ConfirmDialogComponent,
  type ConfirmDialogInput,
  ConfirmDialogResult,
} from '@/ui/dialogs/confirm-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';

const REMOVE_PAGES = 'MANUAL_MODE.CHANGE_PRODUCT.REMOVE_PAGES_DIALOG';
const NEW_LENGTH = 'MANUAL_MODE.CHANGE_PRODUCT.NEW_LENGTH_DIALOG';
const CHECK_PRODUCT = 'MANUAL_MODE.CHANGE_PRODUCT.CHECK_PRODUCT_AFTER_CONVERSION';

const TEXTS_OF_REMOVAL: Partial<Record<ProductType, string>> = {
  book: `${REMOVE_PAGES}.BOOK.TEXT`,
  calendar: `${REMOVE_PAGES}.CALENDAR.TEXT`,
};

/** What becomes of the pages of a project. */
export interface PageChange {
  /** How many designed pages have no room in the new product. */
  readonly lost: number;
  /** Absent where the product has no variants. */
  readonly pageCount: number | undefined;
  readonly pageCountBefore: number | undefined;
  /** Absent where the shop has none. */
  readonly price: string | undefined;
}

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

  async mayChangePages(type: ProductType, change: PageChange): Promise<boolean> {
    const answer = await this.portalService.openDialog(ConfirmDialogComponent, {
      ...(change.lost > 0 ? this.removalOf(type, change) : this.newLengthOf(change)),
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

  private removalOf(type: ProductType, change: PageChange): ConfirmDialogInput {
    return {
      title: this.textOf(`${REMOVE_PAGES}.TITLE`),
      text: this.textOf(TEXTS_OF_REMOVAL[type] ?? `${REMOVE_PAGES}.TEXT`, valuesOf(change)),
      confirmLabel: this.textOf('MANUAL_MODE.TEXT.REMOVE_PAGES_DIALOG.CONFIRM'),
    };
  }

  private newLengthOf(change: PageChange): ConfirmDialogInput {
    return {
      title: this.textOf(`${NEW_LENGTH}.TITLE`, valuesOf(change)),
      text: this.textOf(`${NEW_LENGTH}.TEXT`, valuesOf(change)),
      confirmLabel: this.textOf('CHANGE_FORMAT.TITLE'),
    };
  }

  private textOf(key: string, values = {}): string {
    return String(this.translateService.instant(key, values));
  }
}

function valuesOf({ lost, pageCount, pageCountBefore, price = 'none' }: PageChange) {
  return { nof_pages: lost, page_count: pageCount, page_count_before: pageCountBefore, price };
}
