import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { inDrawingOrder } from '@/canvas/document/drawing-order';
import { pageChildren } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { SwapImagesAction } from '../actions/photos/swap-images-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { CanvasAnnouncer } from '../view/canvas-announcer';
import { canBeSelected, ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapQuery } from '../view/swap';
import { SELECTED_KINDS } from './page-content-kinds';
import { selectionChange } from './selecting';

/**
 * To keyboards and screen readers a canvas is nothing. This lies over it and leads with two keys from
 * one thing on the page to the next; all that can be done with it works as with a mouse then.
 */
@Component({
  selector: 'lv-page-objects',
  imports: [TranslatePipe],
  template: `
    <div
      tabindex="0"
      role="application"
      [attr.aria-label]="pageName()"
      [attr.aria-description]="
        (swapNodeId() ? 'MANUAL_MODE.OBJECTS.SWAP_HINT' : 'MANUAL_MODE.OBJECTS.HINT') | translate
      "
      (keydown.pagedown)="reach($event, 1)"
      (keydown.pageup)="reach($event, -1)"
      (keydown.enter)="swapWithReached()"
    ></div>
  `,
  styles: `
    :host,
    div {
      position: absolute;
      inset: 0;
      pointer-events: none;
    }

    div:focus-visible {
      outline-offset: -3px;
    }
  `,
})
export class PageObjects {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly selectedIds = inject(ManualModeSelectionQuery).selectedNodeIds;
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly announcer = inject(CanvasAnnouncer);
  private readonly locale = inject(appLocale);
  private readonly runner = inject(UserActionRunner);
  private readonly swapAction = inject(SwapImagesAction);
  protected readonly swapNodeId = inject(ManualModeSwapQuery).swapNodeId;
  private readonly select = selectionChange(AnalyticsEventSource.SHORTCUTS);

  protected readonly pageName = computed(() => {
    const { custom } = this.pageQuery.selectedPageNode();
    const { selectedProduct, metadata } = this.query;
    const names = this.labelGenerator.getPageNames(selectedProduct(), metadata(), custom);
    const list = new Intl.ListFormat(pageLanguageOf(this.locale()));
    return list.format(names.map(({ content }) => content));
  });
  /** From the back to the front. */
  private readonly objects = computed(() =>
    inDrawingOrder(pageChildren(this.query.nodes(), this.pageQuery.selectedPageId()))
      .filter((node) => canBeSelected(node) && SELECTED_KINDS.includes(node.custom.type))
      .toSorted((a, b) => a.common.zIndex - b.common.zIndex),
  );

  protected reach(event: Event, step: 1 | -1): void {
    event.preventDefault();
    const objects = this.objects();
    const last = this.selectedIds().at(-1);
    const present = objects.findIndex(({ id }) => id === last);
    const start = step === 1 ? -1 : 0;
    const next = objects.at(((present < 0 ? start : present) + step) % objects.length);
    if (!next) return this.announcer.tell('NOTHING');
    this.select({ type: 'set', selectedNodes: [next.id] });
    this.announcer.tellReached(objects, next);
  }

  /** What a click on the other photo does. */
  protected async swapWithReached(): Promise<void> {
    const sourceNodeId = this.swapNodeId();
    const targetNodeId = this.selectedIds().at(-1);
    if (!sourceNodeId || !targetNodeId || sourceNodeId === targetNodeId) return;
    const event = { source: AnalyticsEventSource.SHORTCUTS };
    await this.runner.run(this.swapAction, event, { sourceNodeId, targetNodeId });
    const reached = this.objects().find(({ id }) => id === targetNodeId);
    if (reached) this.announcer.tellReached(this.objects(), reached);
  }
}
