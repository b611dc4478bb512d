import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageLabels } from '@/products/catalogue/page-labels';

/** Says above each side of a spread which page it is. */
@Component({
  selector: 'lv-overview-page-title',
  imports: [TranslatePipe],
  template: `
    <span>
      @if (title().left; as label) {
        {{ 'PAGE_LABELS.' + label | translate: { page_num: title().leftInnerPageNumber } }}
      }
    </span>
    <span>
      @if (title().center; as label) {
        {{ 'PAGE_LABELS.' + label | translate: { page_num: title().centerInnerPageNumber } }}
      }
    </span>
    <span>
      @if (title().right; as label) {
        {{ 'PAGE_LABELS.' + label | translate: { page_num: title().rightInnerPageNumber } }}
      }
    </span>
  `,
  styles: `
    :host {
      display: grid;
      position: absolute;
      right: 0;
      bottom: 100%;
      left: 0;
      grid-template-columns: repeat(3, 1fr);
      margin-bottom: var(--space-2);
      color: var(--color-ink-soft);
      font-size: var(--text-xs);
    }

    :host(.beside-marker) {
      padding-left: 44px;
    }

    span:nth-child(2) {
      text-align: center;
    }

    span:last-child {
      text-align: right;
    }
  `,
})
export class OverviewPageTitle {
  readonly title = input.required<PageLabels>();
}
