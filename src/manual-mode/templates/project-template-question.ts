import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { pageCountOfVariantKey } from '@/products/catalogue/product-variants';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeProductInfoQuery } from '../document/product-info-query';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { type LostContent, quoted } from '../page-layouts/lost-content';

/** Asks whether a project may have the design of a template, with all that this takes and costs. */
@Injectable({ providedIn: 'root' })
export class ProjectTemplateQuestion {
  private readonly query = inject(ManualModeQuery);
  private readonly productInfoQuery = inject(ManualModeProductInfoQuery);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly runner = inject(UserActionRunner);

  async mayApply(
    designed: ManualModeDocument,
    { photos, texts, stickers }: LostContent,
  ): Promise<boolean> {
    const values = {
      nof_photos: photos,
      nof_texts: texts.length,
      texts: quoted(texts),
      nof_stickers: stickers,
      ...(await this.newLengthOf(designed)),
    };
    const textOf = (part: string) =>
      String(this.translateService.instant(`MANUAL_MODE.TEMPLATES.QUESTION.${part}`, values));
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(ConfirmDialogComponent, {
        title: textOf('TITLE'),
        text: textOf('TEXT'),
        confirmLabel: textOf('CONFIRM'),
        denyLabel: String(this.translateService.instant('COMMON.CANCEL')),
      }),
    );
    return answer === ConfirmDialogResult.CONFIRMED;
  }

  private async newLengthOf(designed: ManualModeDocument) {
    const isLonger = designed.app.pages.length > this.query.persistedData().app.pages.length;
    if (!isLonger) return { page_count: 'none', price: 'none' };
    const { productVariantKey } = designed.app.metadata;
    const price = await this.productInfoQuery.priceOf(designed);
    return {
      page_count: pageCountOfVariantKey(this.query.selectedProduct(), productVariantKey),
      price: price ?? 'none',
    };
  }
}
