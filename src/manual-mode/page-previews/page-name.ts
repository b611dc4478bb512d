import { Component, computed, inject, input } from '@angular/core';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import { ManualModeQuery } from '../model/manual-mode-query';
import { PageLabelGeneratorService } from '../pages/page-label-generator-service';

/** What a page is called in a list of pages. On a spread, each half has its own name. */
@Component({
  selector: 'lv-manual-mode-project-navigation-label',
  template: `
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

  protected readonly labels = computed(() => {
    const { selectedProduct, metadata } = this.query;
    const { custom } = this.page();
    return this.labelGenerator.getNavigationPageLabels(selectedProduct(), metadata(), custom);
  });
}
