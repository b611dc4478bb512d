import { inject, Injectable, signal } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { PageRegionKind } from '@/products/catalogue/page-geometry';
import type { DndOverEvent, DndStartEvent } from '@/ui/drag-drop/dnd-event';
import type { DndPreview } from '@/ui/drag-drop/dnd-preview';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../document/page-query';
import { MovePagesAction } from './move-pages-action';

const PAGE = 'pageDndData';

/** Lets customers bring a page behind another one. What is bound to a cover stays with it. */
@Injectable()
export class PageMoves {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly runner = inject(UserActionRunner);
  private readonly movePagesAction = inject(MovePagesAction);

  readonly dragged = signal<string | undefined>(undefined);
  /** Behind which the dragged page would come. */
  readonly target = signal<string | undefined>(undefined);

  start(event: DndStartEvent, pageId: string, preview: DndPreview): void {
    if (!this.isMovable(pageId)) {
      event.preventDefault();
      return;
    }
    this.dragged.set(pageId);
    event.setData({ type: PAGE, data: pageId });
    event.setPreview(preview);
  }

  /** Takes the first of the pages behind which the dragged one can come. */
  over(event: DndOverEvent, ...pageIds: readonly (string | undefined)[]): void {
    const source = event.getData<string>(PAGE)?.data;
    const target = pageIds.find(
      (id) => source !== undefined && id !== undefined && this.canComeBehind(source, id),
    );
    event.setDropEffect(target === undefined ? 'none' : 'move');
    this.target.set(target);
    if (target !== undefined) event.preventDefault();
  }

  drop(): void {
    const [source, target] = [this.dragged(), this.target()];
    this.end();
    if (source !== undefined && target !== undefined) this.move(source, target);
  }

  end(): void {
    this.dragged.set(undefined);
    this.target.set(undefined);
  }

  /** For customers without a mouse. */
  moveByKey(event: Event, pageId: string, step: -1 | 1): void {
    event.preventDefault();
    const pages = this.pageQuery.pages();
    const target = pages[pages.indexOf(pageId) + (step === 1 ? 1 : -2)];
    if (target === undefined || !this.isMovable(pageId)) return;
    if (this.canComeBehind(pageId, target)) this.move(pageId, target);
  }

  private move(source: string, target: string): void {
    const event = { source: AnalyticsEventSource.NAVIGATION };
    void this.runner.run(this.movePagesAction, event, { source, target });
  }

  private isMovable(pageId: string): boolean {
    return this.movePagesAction.canExecute() && this.regionOf(pageId) === PageRegionKind.PAGE;
  }

  private canComeBehind(source: string, target: string): boolean {
    const pages = this.pageQuery.pages();
    const next = pages[pages.indexOf(target) + 1];
    return (
      source !== target &&
      this.regionOf(target) !== PageRegionKind.LAST_PAGE &&
      this.regionOf(next) !== PageRegionKind.FIRST_PAGE
    );
  }

  private regionOf(pageId: string | undefined): string | undefined {
    return this.pageQuery.pagesAndAreas().find(({ page }) => page.id === pageId)?.userEditableArea
      .custom.designRegion.id;
  }
}
