import { Component, computed, inject, input } from '@angular/core';
import { isRaisedTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { raisedPrintMarkReach } from '@/canvas/tools/raised-print-tool';
import type { XywhRect } from '@/core/geometry/geometry';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { getSmartLayoutPlacements } from '../../smart-layout/smart-layout-settings';
import { SmartLayoutButtons } from './smart-layout-buttons';

/** Stands right above the page, wherever that is moved. */
@Component({
  selector: 'lv-smart-layout-row',
  imports: [SmartLayoutButtons],
  template: `
    @for (side of sides(); track side.regionDistinctionId) {
      <lv-manual-mode-smart-layout-buttons [side]="side" />
    }
  `,
  styles: `
    :host {
      display: flex;
      position: absolute;
      bottom: 100%;
      left: 0;
      padding-bottom: var(--space-1);
      pointer-events: none;
      container-type: inline-size;
    }

    /* Above small pages they reach to the names of those. */
    @container (width < 540px) {
      lv-manual-mode-smart-layout-buttons {
        margin-bottom: var(--space-3);
      }
    }
  `,
  host: {
    '[style.width.px]': 'pageFrame().width',
    '[style.padding-right.px]': 'markReach()',
    '[style.translate]': 'place()',
  },
})
export class SmartLayoutRow {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly isFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isSmartLayoutFeatureActive;

  /** On the canvas. */
  readonly pageFrame = input.required<XywhRect>();

  protected readonly place = computed(() => `${this.pageFrame().x}px ${this.pageFrame().y}px`);
  /** The mark of raised texts has its place at the right, whether they are laid out or not. */
  protected readonly markReach = computed(() => {
    const { page } = this.pageQuery.selectedPageAndArea();
    const hasRaisedText = pageChildren(this.query.nodes(), page.id).some(isRaisedTextNode);
    const pixelsPerMm = this.pageFrame().width / page.common.position.width;
    return hasRaisedText ? raisedPrintMarkReach(pixelsPerMm) : 0;
  });
  protected readonly sides = computed(() => {
    if (!this.isFeatureActive()) return [];
    const { page, userEditableArea } = this.pageQuery.selectedPageAndArea();
    const { regionDistinctions } = userEditableArea.custom.designRegion;
    return getSmartLayoutPlacements(this.query.selectedProduct(), page, regionDistinctions);
  });
}
