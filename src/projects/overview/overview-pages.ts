import { Directive, inject, input, TemplateRef } from '@angular/core';
import type { OverviewPageLayout } from '@/rendering/pages/overview-page-layout';

interface OverviewPageContext<Page> {
  readonly $implicit: Page;
  readonly index: number;
}

/** Gives an overview its pages, and with its template what stands beside the photos of each. */
@Directive({ selector: '[lvOverviewPages]' })
export class OverviewPages<Page extends OverviewPageLayout> {
  readonly template = inject<TemplateRef<OverviewPageContext<Page>>>(TemplateRef);

  readonly lvOverviewPagesOf = input.required<readonly Page[]>();
  /** What customers call a page. */
  readonly lvOverviewPagesNameOf = input.required<(page: Page) => string>();

  static ngTemplateContextGuard<Page extends OverviewPageLayout>(
    _: OverviewPages<Page>,
    _context: unknown,
  ): _context is OverviewPageContext<Page> {
    return true;
  }
}
