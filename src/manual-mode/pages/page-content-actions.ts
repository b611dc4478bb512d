import { computed, inject, Injectable, signal } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isDoublePageArea, type PageOrHalf, regionForPosition } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { EditingAction } from '../actions/editing-action';
import { ManualModeFeatureDataPersistor } from '../document/features';
import { withNodes } from '../document/node-changes';
import { withPageBackgrounds } from '../document/page-backgrounds/fit-page-backgrounds';
import { PageBackgroundContextQuery } from '../document/page-backgrounds/page-background-context-query';
import {
  type PageBackgroundData,
  whiteBackgroundCustom,
} from '../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { ManualModeSmartLayoutQuery } from '../smart-layout/manual-mode-smart-layout-query';
import { SmartLayoutPages } from '../smart-layout/smart-layout-pages';
import { swappedBackgrounds, swappedContent, withoutContent } from './page-content';
import { PointedSideQuery } from './pointed-side-query';

/** Lets the halves of a spread change places. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SwapPageContentAction')
export class SwapPageContentAction extends EditingAction {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly backgroundContextQuery = inject(PageBackgroundContextQuery);
  private readonly smartLayoutQuery = inject(ManualModeSmartLayoutQuery);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly smartLayoutPages = inject(SmartLayoutPages);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);

  protected readonly analyticsEvent = AnalyticsEvent.SWAP_PAGE_CONTENT;
  readonly canExecute = computed(() => {
    const { page, userEditableArea } = this.pageQuery.selectedPageAndArea();
    if (!isDoublePageArea(userEditableArea)) return false;
    const backgrounds = swappedBackgrounds(this.query.nodes(), page.id);
    return this.swappedContent().length > 0 || areDifferent(backgrounds);
  });

  protected override async edit(): Promise<void> {
    const { page } = this.pageQuery.selectedPageAndArea();
    const backgrounds = swappedBackgrounds(this.query.nodes(), page.id);
    const context = await this.backgroundContextQuery.contextForAllowed(backgrounds, page.id);
    const swapped = withNodes(this.query.nodes(), this.swappedContent());
    const settings = this.smartLayoutQuery.smartLayoutState()[page.id] ?? [];
    this.history.step(() => {
      this.persistor.setNodes(
        context ? withPageBackgrounds(swapped, page.id, backgrounds, context) : swapped,
      );
      for (const setting of settings) {
        const isLeft = setting.regionDistinctionType === 'Left';
        const regionDistinctionType = isLeft ? 'Right' : 'Left';
        const other = { ...setting, regionDistinctionType } as const;
        this.featureDataPersistor.setSmartLayoutState(page.id, other);
      }
    });
    this.smartLayout.smartLayoutExecuted();
  }

  private swappedContent(): ManualModeNode[] {
    const { userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    const regions = this.smartLayoutPages.regionsInBook(area);
    return regions ? swappedContent(this.query.nodes(), area, regions) : [];
  }
}

/** Empties the shown page or one half of it, which is white then. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RemovePageContentAction')
export class RemovePageContentAction extends EditingAction<PageOrHalf | 'under-context-menu'> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly pointedSide = inject(PointedSideQuery).pointedSide;
  private readonly backgroundContextQuery = inject(PageBackgroundContextQuery);

  protected readonly analyticsEvent = AnalyticsEvent.REMOVE_PAGE_CONTENT;
  readonly canExecute = signal(true);
  readonly canExecuteLeft = computed(() => this.isAvailable('Left'));
  readonly canExecuteRight = computed(() => this.isAvailable('Right'));

  protected override async edit(wanted: PageOrHalf | 'under-context-menu'): Promise<void> {
    const chosen = wanted === 'under-context-menu' ? this.pointedSide() : wanted;
    if (!chosen) return;
    const side = this.isAvailable(chosen) ? chosen : 'Full';
    const pageId = this.pageQuery.selectedPageId();
    const white = [whiteBackgroundCustom(side)];
    const context = await this.backgroundContextQuery.contextForAllowed(white, pageId);
    const emptied = withoutContent(this.query.nodes(), pageId, side);
    this.history.step(() =>
      this.persistor.setNodes(
        context ? withPageBackgrounds(emptied, pageId, white, context) : emptied,
      ),
    );
  }

  private isAvailable(side: PageOrHalf): boolean {
    const { userEditableArea } = this.pageQuery.selectedPageAndArea();
    const isThere = regionForPosition(side, userEditableArea) !== undefined;
    return isThere && !this.pageQuery.isSelectedPageCover();
  }
}

function areDifferent([one, other]: readonly PageBackgroundData[]): boolean {
  if (!one || !other) return false;
  const areColors =
    one.type === 'background-color-resource' && other.type === 'background-color-resource';
  return !areColors || one.color !== other.color;
}
