import type { Signal } from '@angular/core';
import type { PageSide } from '@/model/page-side';
import type { OverviewPageLayout } from '../pages/overview-page-layout';

export enum PrintPreviewMode {
  PHOTOBOOK,
  CALENDAR,
}

/** What a product brings along to be shown as it will be printed. Its routes provide it. */
export abstract class PrintPreviewProvider {
  /** A book can be looked at one page at a time. */
  abstract readonly mode: PrintPreviewMode;
  abstract readonly pages: Signal<readonly OverviewPageLayout[]>;
  /** The text over a cover or spread, or over one side of it. */
  abstract titleOf(index: number, side: PageSide | undefined): string;
}
