import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import { ManualModeQuery } from '../document/query';

/** What a page is called in a list of pages. On a spread, each half has its own name. */
@Component({
  selector: 'lv-manual-mode-project-navigation-label',
  imports: [TranslatePipe],
  template: `
    @if (isNumbered()) {
      <span class="visually-hidden">
        {{ 'MANUAL_MODE.PAGES.NUMBERED' | translate: { count: labels().length } }}
      </span>
    }
    @for (label of labels(); track label.placement) {
      <span>{{ label.content }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      height: 22px;
      align-items: center;
      color: var(--color-ink-soft);
      font-size: var(--text-xs);
    }

    span {
      flex: 1;
      text-align: center;
    }
  `,
})
export class PageName {
  private readonly query = inject(ManualModeQuery);
  private readonly labelGenerator = inject(PageLabelGeneratorService);

  readonly page = input.required<PageNode>();

  /** Numbers alone say nothing to those who only hear them. */
  protected readonly isNumbered = computed(() =>
    this.labels().every(({ content }) => /^\d+$/.test(content)),
  );
  protected readonly labels = computed(() => {
    const { selectedProduct, metadata } = this.query;
    const { custom } = this.page();
    return this.labelGenerator.getNavigationPageLabels(selectedProduct(), metadata(), custom);
  });
}
